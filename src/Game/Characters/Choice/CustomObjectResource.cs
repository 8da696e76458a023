using System.Collections;
using Engine;

namespace LanternBeat.Characters;

/// <summary>Cosmetic that players can choose for their plays. Health bars use this class itself.</summary>
public class CustomObjectResource : CharacterResource
{
    /// <summary>Loads the template as a scene object, since cosmetics have no <see cref="Character"/>.</summary>
    public override IEnumerator Load(Component owner) => LoadTemplate<SceneObject>(owner);
}

/// <summary>Look of notes and drums.</summary>
public sealed class NoteThemeDataResource : CustomObjectResource;

/// <summary>Effect that flies up where a note is hit.</summary>
public sealed class TouchEffectResource : CustomObjectResource;

public sealed class ComboTextResource : CustomObjectResource;

public sealed class CountDownStartGameResource : CustomObjectResource;

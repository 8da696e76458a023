using System.Collections;
using Engine;

namespace LanternBeat.Characters;

/// <summary>Something that decorates a play and can be chosen. Health bars are just that.</summary>
public class CustomObjectResource : CharacterResource
{
    /// <summary>Gives the template itself.</summary>
    public override IEnumerator Load(Component owner) => LoadTemplate<SceneObject>(owner);
}

/// <summary>How notes and drums look.</summary>
public sealed class NoteThemeDataResource : CustomObjectResource;

/// <summary>What flies up when a note is hit.</summary>
public sealed class TouchEffectResource : CustomObjectResource;

public sealed class ComboTextResource : CustomObjectResource;

public sealed class CountDownStartGameResource : CustomObjectResource;

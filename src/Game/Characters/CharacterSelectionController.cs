using Engine;

namespace LanternBeat.Characters;

/// <summary>Carries names of characters for a scene.</summary>
public sealed class CharacterSelectionController : Component
{
    public string[] charcterList = [];
}

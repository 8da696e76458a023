using Engine;

namespace LanternBeat.Characters;

/// <summary>Marks who speaks in a dialogue.</summary>
public sealed class CharacterDialog : Component
{
    /// <summary>Where the speaker stands beside the box.</summary>
    public string dialogue_pos = "";
}

using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Options of a stage's animation, and whether it has been played.</summary>
[ForStages]
public sealed class InGameAnimationControl : Component
{
    /// <summary>Whether the player can skip it.</summary>
    public bool canIgnore = true;

    /// <summary>Whether it belongs to the story, and is left out in other modes.</summary>
    public bool isStoryOnly;

    public bool isPlayed { get; set; }
}

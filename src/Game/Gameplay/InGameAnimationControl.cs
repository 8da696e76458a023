using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Remembers that an animation of a stage has been seen.</summary>
[ForStages]
public sealed class InGameAnimationControl : Component
{
    /// <summary>The player may skip it.</summary>
    public bool canIgnore = true;

    public bool isPlayed { get; set; }
}

using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Remembers that an animation of a stage has been seen.</summary>
[ForStages]
public sealed class InGameAnimationControl : Component
{
    /// <summary>The player may skip it.</summary>
    public bool canIgnore = true;

    /// <summary>Left out wherever the song isn't a part of the story.</summary>
    public bool isStoryOnly;

    public bool isPlayed { get; set; }
}

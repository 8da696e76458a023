namespace LanternBeat.Gameplay;

/// <summary>How well a note was hit.</summary>
public enum TouchGrade
{
    PERFECT,
    GOOD,
    COOL,

    /// <summary>Far off, but still a hit.</summary>
    BAD,
}

namespace LanternBeat.Gameplay;

/// <summary>What took the last health.</summary>
public enum GameOverReason
{
    NONE,
    MISS_NOTE,
    WRONG_NOTE,
    OP_DAMAGE,

    /// <summary>A note that one had better not touch.</summary>
    HURT_NOTE,
}

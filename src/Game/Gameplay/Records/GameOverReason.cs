namespace LanternBeat.Gameplay;

/// <summary>What cost the player the last health.</summary>
public enum GameOverReason
{
    NONE,
    MISS_NOTE,
    WRONG_NOTE,
    OP_DAMAGE,

    /// <summary>A note that should have been left alone.</summary>
    HURT_NOTE,
}

namespace LanternBeat.Progression;

/// <summary>How a play ended.</summary>
public enum PlayOutcome
{
    WIN = 0,
    LOSE = 1,

    /// <summary>A condition of a challenge was broken.</summary>
    CHALLENGE_BROKEN = 2,
}

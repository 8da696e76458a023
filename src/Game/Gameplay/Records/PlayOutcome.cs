namespace LanternBeat.Gameplay;

/// <summary>How a play ended, for the result screen.</summary>
public enum PlayOutcome
{
    WIN,
    LOSE,
    CHALLENGE_BROKEN,
}

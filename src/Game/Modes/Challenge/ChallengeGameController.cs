using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>Plays a challenge with falling or rising notes.</summary>
public sealed class ChallengeGameController : GameController
{
    public ChallengeGameController() => challenge = new(this);
}

/// <summary>Plays a challenge with falling or rising notes in landscape.</summary>
public sealed class LandscapeChallengeGameController : LandscapeGameController
{
    public LandscapeChallengeGameController() => challenge = new(this);
}

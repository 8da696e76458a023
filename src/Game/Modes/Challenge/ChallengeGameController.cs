using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>A challenge with falling or rising notes.</summary>
public sealed class ChallengeGameController : GameController
{
    public ChallengeGameController() => challenge = new(this);
}

/// <summary>The same in landscape.</summary>
public sealed class LandscapeChallengeGameController : LandscapeGameController
{
    public LandscapeChallengeGameController() => challenge = new(this);
}

namespace LanternBeat.Modes;

/// <summary>A challenge at the range.</summary>
public sealed class ShootingChallengeGameController : ShottingGameController
{
    public ShootingChallengeGameController() => challenge = new(this);
}

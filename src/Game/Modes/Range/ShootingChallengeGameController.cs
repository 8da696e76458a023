namespace LanternBeat.Modes;

/// <summary>Plays a challenge at the range.</summary>
public sealed class ShootingChallengeGameController : ShottingGameController
{
    public ShootingChallengeGameController() => challenge = new(this);
}

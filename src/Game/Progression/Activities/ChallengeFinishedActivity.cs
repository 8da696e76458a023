using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>How a challenge run stands, after every judgement.</summary>
public sealed class ChallengeFinishedActivity(PlayResultRecord record) : GameActivity
{
    public PlayResultRecord Record => record;

    public override IAchievementContext CreateContext() => new ChallengeRunContext(record);
}

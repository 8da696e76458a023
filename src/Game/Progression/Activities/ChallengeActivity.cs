using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A run has broken its challenge.</summary>
public sealed class ChallengeActivity(IChallenge challenge, PlayResultRecord record) : GameActivity
{
    public IChallenge Challenge => challenge;

    public PlayResultRecord Record => record;

    public override IAchievementContext CreateContext() => new ChallengeAchievementContext(record, challenge);
}

using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Reports that a play can't pass its challenge any more.</summary>
public sealed class ChallengeActivity(IChallenge challenge, PlayResultRecord record) : GameActivity
{
    public IChallenge Challenge => challenge;

    public PlayResultRecord Record => record;

    public override IAchievementContext CreateContext() => new ChallengeAchievementContext(record, challenge);
}

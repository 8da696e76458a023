using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A play together with the challenge that it was started for.</summary>
public sealed class ChallengeAchievementContext(PlayResultRecord record, IChallenge challenge) : IAchievementContext
{
    public PlayResultRecord Record => record;

    public IChallenge Challenge => challenge;
}

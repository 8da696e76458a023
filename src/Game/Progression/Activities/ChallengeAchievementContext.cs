using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A play and the challenge it was meant for.</summary>
public sealed class ChallengeAchievementContext(PlayResultRecord record, IChallenge challenge) : IAchievementContext
{
    public PlayResultRecord Record => record;

    public IChallenge Challenge => challenge;
}

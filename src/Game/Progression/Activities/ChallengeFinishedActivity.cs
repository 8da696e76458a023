using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Reports the current state of a challenge play. Sent while the song plays, after notes were judged.</summary>
public sealed class ChallengeFinishedActivity(PlayResultRecord record) : GameActivity
{
    public PlayResultRecord Record => record;

    public override IAchievementContext CreateContext() => new ChallengeRunContext(record);
}

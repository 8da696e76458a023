using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Reports that a song was played to its end.</summary>
public sealed class FinishedSongActivity(PlayResultRecord record) : GameActivity
{
    public PlayResultRecord Record => record;

    public override IAchievementContext CreateContext() => new AchievementContext(record);
}

using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A finished play, for conditions to check.</summary>
public sealed class AchievementContext(PlayResultRecord record) : IAchievementContext
{
    public PlayResultRecord Record => record;
}

using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A play that conditions are judged on.</summary>
public sealed class AchievementContext(PlayResultRecord record) : IAchievementContext
{
    public PlayResultRecord Record => record;
}

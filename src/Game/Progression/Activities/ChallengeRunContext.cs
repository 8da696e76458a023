using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A challenge run that goes on.</summary>
public sealed class ChallengeRunContext(PlayResultRecord record) : IAchievementContext
{
    public PlayResultRecord Record => record;

    /// <summary>Before the first note.</summary>
    public static ChallengeRunContext CreateEmpty() => new(new() { Accuracy = 100 });
}

using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>The state of a challenge play that is still running.</summary>
public sealed class ChallengeRunContext(PlayResultRecord record) : IAchievementContext
{
    public PlayResultRecord Record => record;

    /// <summary>The state before the first note.</summary>
    public static ChallengeRunContext CreateEmpty() => new(new() { Accuracy = 100 });
}

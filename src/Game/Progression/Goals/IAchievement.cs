using Engine;

namespace LanternBeat.Progression;

/// <summary>A goal that is reached once and for good.</summary>
public interface IAchievement
{
    string Id { get; }

    Picture? Icon { get; }

    /// <summary>Who sings the song or week that a condition names. To be asked only if <see cref="UseAvatarAchievementFilter"/>.</summary>
    Picture? SecondaryIcon { get; }

    string Title { get; }

    string Content { get; }

    bool Collected { get; }

    /// <summary>Judges what has happened. True once: it is collected then.</summary>
    bool Check(IGameActivity? activity);

    AchievementProgress Progress { get; }

    bool UseAvatarAchievementFilter { get; }

    IReadOnlyList<IReward> Rewards { get; }
}

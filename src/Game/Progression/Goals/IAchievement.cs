using Engine;
using LanternBeat.Content;

namespace LanternBeat.Progression;

/// <summary>A goal that can be reached once.</summary>
public interface IAchievement
{
    string Id { get; }

    Picture? Icon { get; }

    /// <summary>
    /// Icon of the singer whose song or week a condition names. Only available if <see cref="UseAvatarAchievementFilter"/> is true.
    /// </summary>
    Picture? SecondaryIcon { get; }

    string Title { get; }

    string Content { get; }

    bool Collected { get; }

    /// <summary>Returns whether the activity has reached the goal.</summary>
    bool Check(IGameActivity? activity);

    AchievementProgress Progress { get; }

    bool UseAvatarAchievementFilter { get; }

    IReadOnlyList<IReward> Rewards { get; }
}

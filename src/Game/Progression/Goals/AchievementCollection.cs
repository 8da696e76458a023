using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>All goals of the game, including those that announce unlocked modes.</summary>
public sealed class AchievementCollection
{
    public const string Path = "Progression/AchievementCollection";

    public BaseAchievement[] allAchievements = [];

    [JsonIgnore]
    public BaseAchievement[] BaseAchievementsData
    {
        get => allAchievements;
        set => allAchievements = value;
    }

    /// <summary>All goals except those for weeks that the catalogue doesn't have.</summary>
    [JsonIgnore]
    public List<BaseAchievement> AllAchievements => [.. OfModes().Concat(allAchievements).Where(IsAvailable)];

    [JsonIgnore]
    public List<BaseAchievement> UncollectedAchievements => AllAchievements.FindAll(a => !a.Collected);

    /// <summary>Returns the goals that this activity has reached. If one goal is faulty, the others are still checked.</summary>
    public List<BaseAchievement> CollectAchievements(IGameActivity activity) => UncollectedAchievements.FindAll(achievement =>
    {
        try
        {
            return achievement.Check(activity);
        }
        catch (Exception wrong) when (wrong is InvalidOperationException or NotSupportedException)
        {
            Log.Error($"Achievement {achievement.Id} can't be judged: {wrong.Message}");
            return false;
        }
    });

    /// <summary>Creates the goals that announce modes. Their weeks depend on settings and catalogue, which may have arrived only now.</summary>
    private static IEnumerable<BaseAchievement> OfModes() =>
    [
        .. Of(GameMode.TwoDornel, GeneralAchievement.TwoDornelModeAchievement), .. Of(GameMode.FreePlayShottingGame, GeneralAchievement.ShottingModeAchievement),
        .. Of(GameMode.PlinkrowFreePlay, GeneralAchievement.PlinkrowModeAchievement), .. Of(GameMode.Challenge, GeneralAchievement.ChallengeAchievement),
        .. Of(GameMode.FreePlayNoteUp, GeneralAchievement.NodeUpModeAchievement),
    ];

    /// <summary>Returns the goal that announces a mode, or nothing if the mode isn't offered.</summary>
    private static BaseAchievement[] Of(GameMode mode, BaseAchievement tellsOfIt) => ModeInfo.Of(mode).IsOffered ? [tellsOfIt] : [];

    private static bool IsAvailable(BaseAchievement achievement) =>
        achievement.filters.OfType<StoryModeWeekFilter>().FirstOrDefault() is not { } story || story.weekFilter.GetFirstSong() is not null;
}

/*
 * Fills one row of the goal list and, on a tap, chooses the screen where that goal can be pursued.
 * Show has to run first, because it remembers the goal that OnClick reads. OnClick flattens the
 * goal's conditions, derives one game mode from them and hands over to the mode menu; for the
 * story, OpenWeek selects a week beforehand.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>A goal in the list. A tap on one that isn't reached yet opens the mode in which it can be reached.</summary>
public sealed class AchievementItemController : Component
{
    private const float FadedCharm = 0.38f;

    // Background of a goal that is reached, and of one that isn't.
    public Picture won;
    public Picture open;

    public Image plate;
    public Text txtTitle;
    public Text txtContent;
    public Image icon;
    public Image secondaryIcon;
    public SceneObject locked;
    public SceneObject done;

    /// <summary>The required number, which tells goals with the same icon apart.</summary>
    public Text txtNumber;
    public SceneObject progressContainer;
    public Image progress;
    public Text txtProgressDetail;
    public SceneObject rewardContainer;
    public Text txtReward;

    private IAchievement shown;

    /// <summary>
    /// The list reuses rows for other goals, so each state has to be set for reached and unreached
    /// goals alike, or the previous goal's look would remain.
    /// </summary>
    public void Show(IAchievement achievement)
    {
        shown = achievement;
        bool isWon = achievement.Collected;
        txtTitle.Set(achievement.Title);
        txtContent.Set(achievement.Content);
        plate.picture = isWon ? won : open;
        plate.Object.Need<Button>().Enabled = !isWon;
        icon.picture = achievement.Icon;
        icon.Object.Alpha = isWon ? 1 : FadedCharm;
        locked.SetActive(!isWon);
        done.SetActive(isWon);

        var (current, required) = achievement.Progress;
        progressContainer.SetActive(!isWon && required > 0);
        // A required number of 0 means there is nothing to count and would divide by zero. 3 of 10
        // fills 0.3, and 12 of 10 stays at 1.
        progress.fill = required > 0 ? Math.Clamp((float)current / required, 0, 1) : 0;
        txtProgressDetail.Set($"{current} / {required}");
        secondaryIcon.SetActive(achievement.UseAvatarAchievementFilter);
        // BaseAchievement throws when SecondaryIcon is read without this flag.
        if (achievement.UseAvatarAchievementFilter)
            secondaryIcon.picture = achievement.SecondaryIcon;
        txtNumber.Set(required > 0 && !achievement.UseAvatarAchievementFilter ? $"{required}" : "");

        string rewards = DescribeRewards(achievement);
        rewardContainer.SetActive(rewards.Length > 0);
        txtReward.Set(rewards);
        SetActive(true);
    }

    public void OnClick()
    {
        if (shown is not BaseAchievement { Filters: var filters })
            return;
        var conditions = filters.SelectMany(WithTargets).ToList();
        var story = conditions.OfType<StoryModeWeekFilter>().FirstOrDefault();
        var modes = conditions.OfType<GameModeFilter>().ToList();
        // The first named mode that can be opened wins, else the first named one, and it becomes
        // free play unless PlayedInMode is set. Only without a mode condition do the snack event
        // and then the story week decide.
        var mode = (modes.Find(static m => ModeSelectController.ins?.CanOpen($"{m.GameMode}") == true) ?? modes.FirstOrDefault()) is { } played
            ? played.PlayedInMode ? played.GameMode : GameMode.FreePlay
            : conditions.Exists(static c => c is ActionEventFilter { eventId: "snack-eaten" }) ? GameMode.Food
            : story is null ? GameMode.FreePlay : GameMode.StoryMode;
        if (mode == GameMode.FreePlay)
            ModeSelectController.ins?.OpenSubScreen(conditions.OfType<SongFilter>().FirstOrDefault()?.GetSong() is { } song ? "search_" + song.songName : "FreePlay");
        else if (mode == GameMode.StoryMode)
            OpenWeek((story?.weekFilter ?? conditions.OfType<WeekFilter>().FirstOrDefault())?.Week);
        else if (mode == GameMode.EventMode)
            ModeSelectController.ins?.OnClickRegularEvent();
        else
            ModeSelectController.ins?.OpenMode(mode.ToString());
    }

    /// <summary>
    /// A TargetFilter is replaced by its targets, at any depth, so the type searches in OnClick
    /// also find nested conditions.
    /// </summary>
    private static IEnumerable<BaseAchievementFilter> WithTargets(BaseAchievementFilter filter) =>
        filter is TargetFilter { Targets: var targets } ? targets.SelectMany(WithTargets) : [filter];

    private static void OpenWeek(int? week)
    {
        LevelController.ins.SetGameMode(GameMode.StoryMode);   // the story with rising notes has a chosen week of its own
        // A null week fails this comparison too, so the week selected before is kept.
        if (week >= 0)
            LevelController.ins.currentWeek = week.Value;
        ModeSelectController.ins?.OpenSubScreen("StoryMode");
    }

    /// <summary>Returns a line for each reward. Rewards that can't be used at the moment are left out.</summary>
    private static string DescribeRewards(IAchievement achievement)
    {
        // The empty text also makes Show hide the reward container.
        if (GameConfig.IS_REWARD_ACHIEVEMENT_ENABLED < 1)
            return "";
        int stages = GameConfig.CUSTOM_MAP_OR_SONG_ENABLE;
        var lines = achievement.Rewards
            .Where(r => stages != GameConfig.DISABLE_ALL || r.RewardType is not (RewardType.UNLOCK_BACKGROUND or RewardType.UNLOCK_MUSIC_SONG))
            .Select(r => r.Description);
        string all = string.Join('\n', lines);
        // The descriptions are already translated, so the word to replace has to be translated as
        // well.
        return stages == GameConfig.CUSTOM_SONG_ENABLE
            ? all.Replace(TextTranslator.Translate("Background"), TextTranslator.Translate("custom music of song"), StringComparison.Ordinal) : all;
    }
}

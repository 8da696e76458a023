using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>
/// Met when a week of the story is finished and each of its songs was played within a limit of misses. The songs may be played in
/// several runs. A song that goes over the limit has to be played again.
/// </summary>
public sealed class StoryModeWeekFilter : BaseAchievementFilter, IIconFilter, IKeywordFilter
{
    public WeekFilter weekFilter = new();
    public MissFilter missFilter = MissFilter.UnlimitMissFilter;

    [JsonIgnore]
    public Picture? Icon => weekFilter.Icon;

    [JsonIgnore]
    public override string Description => TextTranslator.Translate("{0} and unlock it in the Story Mode", weekFilter.Description);

    // The conditions that unlock the modes.
    public static StoryModeWeekFilter UnlockTwoDornelFilter => new() { weekFilter = WeekFilter.TwoDornelWeekFilter };

    public static StoryModeWeekFilter UnlockShottingModeFilter => new() { weekFilter = WeekFilter.ShootingWeekFilter };

    public static StoryModeWeekFilter UnlockPlinkrowModeFilter => new() { weekFilter = WeekFilter.PlinkrowWeekFilter };

    public static StoryModeWeekFilter UnlockChallengeModeFilter => new() { weekFilter = WeekFilter.ChallengeWeekFilter };

    public static StoryModeWeekFilter UnlockNoteUpModeFilter => new() { weekFilter = WeekFilter.NoteUpWeekFilter };

    public override bool Check(IAchievementContext? context)
    {
        if (context is not AchievementContext { Record: var record } || record.GameMode != GameMode.StoryMode || record.IsTryWeek || !weekFilter.Check(context))
            return false;
        var store = DataStores.Instance.AchievementStore;
        if (!missFilter.Check(context))
        {
            store.RemoveNoMissedSong(achievementId, record.WeekId, record.SongId);
            return false;
        }

        var finished = store.AddNoMissedSong(achievementId, record.WeekId, record.SongId);
        return record.IsClearWeek && weekFilter.GetSongs().TrueForAll(s => finished.Contains(s.id));
    }

    public string ReplaceKeywords(string text) => weekFilter.ReplaceKeywords(text);
}

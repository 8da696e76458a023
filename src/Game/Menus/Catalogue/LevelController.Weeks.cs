using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

// Story weeks: which follow each other, and which are unlocked.
public sealed partial class LevelController
{
    /// <summary>All weeks, sorted by number.</summary>
    public List<WeekInfo> weeksInfo => weeks.Weeks;

    private static WeekMap weeks => SongCatalogue.Current.WeekMap;

    /// <summary>Returns the weeks that follow this one on the map.</summary>
    public static List<int> GetNextWeeks(int week) => weeks.Follow(week, r => r.nextWeeksId);

    /// <summary>Returns the weeks that are unlocked by clearing this one.</summary>
    public static List<int> GetNextWeeksCanUnlock(int week) => weeks.Follow(week, r => r.nextWeeksIdCanUnlock);

    /// <summary>Returns the highest unlocked week of the story or event. Falling and rising notes are counted separately.</summary>
    public static int GetCurrentWeekUnlock() => ins.gameMode == GameMode.StoryModeNoteUp
        ? DataStores.Instance.ProfileStore.CurrentWeekUnlockNoteUp
        : DataStores.Instance.ProfileStore.CurrentWeekUnlock;

    public static void SetCurrentWeekUnlock(int week)
    {
        if (ins.gameMode == GameMode.StoryModeNoteUp)
            DataStores.Instance.ProfileStore.SetCurrentWeekUnlockNoteUp(week);
        else
            DataStores.Instance.ProfileStore.SetCurrentWeekUnlock(week);
    }

    /// <summary>Unlocks the weeks that follow a cleared one, and makes the first song of the next week current.</summary>
    public static void CheckAndUnlockNextWeek(int week)
    {
        UnlockNextWeeks(week);
        if (GetNextWeeksCanUnlock(week) is [var first, ..])
            ins.GoToFirstSong(ins.index.OfWeek(first));
    }

    public string GetWeekIdByWeek(int week) => weeks.IdOf(week);

    /// <summary>Whether all songs of the week are downloaded.</summary>
    public bool IsWeekDownloaded(string weekId) => index.OfWeek(weekId).All(AssetDeliveryDownload.Instance.IsDownloaded);

    /// <summary>Whether the week can be played. The first week of a pack with enough weeks always can.</summary>
    public bool IsWeekUnlocked(GameMode mode, int week)
    {
        if (weeks.Find(week) is not { } info)
            return false;
        if (GameConfig.MIN_WEEK_IN_MOD_TO_UNLOCK_FIRST_WEEK > 0)
        {
            var mod = weeksInfo.FindAll(w => w.modId == info.modId);
            if (mod.Count >= GameConfig.MIN_WEEK_IN_MOD_TO_UNLOCK_FIRST_WEEK && mod[0] == info)
                return true;
        }

        return PlayerProgressStore.IsWeekUnlocked(mode, info.weekId);
    }

    /// <summary>Returns the last week that the player has unlocked. Weeks that are open to everybody don't count.</summary>
    public int GetMaxWeekUnlocked(GameMode mode) => weeksInfo.FindLast(w => PlayerProgressStore.IsWeekUnlocked(mode, w.weekId))?.week ?? 0;

    public bool IsWeekCompleted(GameMode mode, int week) =>
        weeks.Find(week) is { } info && PlayerProgressStore.IsWeekComplete(mode, info.weekId);

    public void SetWeekUnlockStatus(GameMode mode, int week, int value)
    {
        if (weeks.Find(week) is { } info)
            PlayerProgressStore.SetWeekUnlock(mode, info.weekId, value);
    }

    public void SetWeekCompleteStatus(GameMode mode, int week, int value)
    {
        if (weeks.Find(week) is { } info)
            PlayerProgressStore.SetWeekComplete(mode, info.weekId, value);
    }

    public void UnlockWeek(int week, GameMode mode) => SetWeekUnlockStatus(mode, week, 1);

    public void UnlockFirstWeek()
    {
        if (listSong.Count == 0)
            return;
        PlayerProgressStore.SetWeekUnlock(GameMode.StoryMode, listSong[0].weekId, 1);
        PlayerProgressStore.SetWeekUnlock(GameMode.StoryModeNoteUp, listSong[0].weekId, 1);
    }

    private static void UnlockNextWeeks(int week)
    {
        if (weeks.RelationshipOf(week) is { } relationship)
        {
            foreach (string next in relationship.nextWeeksIdCanUnlock)
                PlayerProgressStore.SetWeekUnlock(ins.gameMode, next, 1);
            return;
        }

        SetCurrentWeekUnlock(week + 1);
        ins.UnlockWeek(week + 1, ins.gameMode);
    }

    private void GoToFirstSong(IEnumerable<Song> week)
    {
        // The list of this mode may leave out some weeks of the catalogue.
        if (week.FirstOrDefault() is { } first)
            currentSongId = listSong.IndexOf(first);
    }
}

using LanternBeat.Online;

namespace LanternBeat.Core;

/// <inheritdoc cref="IAchievementStorage"/>
public sealed class AchievementStorage : PrefsStorage, IAchievementStorage
{
    public IReadOnlyList<string> GetNoMissedSongs(string achievementId, int week) =>
        GetValue(SongsKey(week), "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    public IReadOnlyList<string> AddNoMissedSong(string achievementId, int week, string songId)
    {
        var songs = GetNoMissedSongs(achievementId, week);
        return songId.Length == 0 ? songs : Keep(week, songs.Append(songId).Distinct());
    }

    public void RemoveNoMissedSong(string achievementId, int week, string songId)
    {
        if (songId.Length > 0)
            Keep(week, GetNoMissedSongs(achievementId, week).Where(id => id != songId));
    }

    public int GetAchievementCounter(string id) => GetValue(CounterKey(id), 0);

    public void IncreaseAchievementCounter(string id) => SetValue(CounterKey(id), GetAchievementCounter(id) + 1);

    public void SetAchievementCollected(string id)
    {
        SetValue(CollectedKey(id), 1);
        EventReporterHub.Instance.Game.ReportAchievementCollected(id);
    }

    public bool IsAchievementCollected(string id) => GetValue(CollectedKey(id), 0) == 1;

    private string[] Keep(int week, IEnumerable<string> songs)
    {
        string[] kept = [.. songs];
        SetValue(SongsKey(week), string.Join(',', kept));
        return kept;
    }

    private static string SongsKey(int week) => $"NoMissedSongsInWeekKey_{week}";

    private static string CounterKey(string id) => $"AchievementCounterKey_{id}";

    private static string CollectedKey(string id) => $"AchievementStorage_Collected_{id}";
}

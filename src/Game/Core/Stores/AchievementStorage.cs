/*
 * Keeps achievement progress in preferences: songs without a miss per achievement and week, a
 * counter, and a collected mark. The song methods read the whole list, change it and write it back
 * through Keep. Nothing is cached in fields, so each call reads the stored state.
 */
namespace LanternBeat.Core;

/// <inheritdoc cref="IAchievementStorage"/>
public sealed class AchievementStorage : PrefsStorage, IAchievementStorage
{
    /// <summary>
    /// The ids are stored as one text joined by commas, so an id must not contain a comma. Without
    /// a stored value the list is empty.
    /// </summary>
    public IReadOnlyList<string> GetNoMissedSongs(string achievementId, string weekId) =>
        GetValue(SongsKey(achievementId, weekId), "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    public IReadOnlyList<string> AddNoMissedSong(string achievementId, string weekId, string songId)
    {
        var songs = GetNoMissedSongs(achievementId, weekId);
        // Distinct keeps the first occurrence: adding b to a,b leaves a,b. An empty id writes
        // nothing.
        return songId.Length == 0 ? songs : Keep(achievementId, weekId, songs.Append(songId).Distinct());
    }

    public void RemoveNoMissedSong(string achievementId, string weekId, string songId)
    {
        if (songId.Length > 0)
            Keep(achievementId, weekId, GetNoMissedSongs(achievementId, weekId).Where(id => id != songId));
    }

    public int GetAchievementCounter(string id) => GetValue(CounterKey(id), 0);

    public void IncreaseAchievementCounter(string id) => SetValue(CounterKey(id), GetAchievementCounter(id) + 1);

    public void SetAchievementCollected(string id) => SetValue(CollectedKey(id), 1);

    public bool IsAchievementCollected(string id) => GetValue(CollectedKey(id), 0) == 1;

    private string[] Keep(string achievementId, string weekId, IEnumerable<string> songs)
    {
        // Runs the lazy query once, so the stored text and the returned list agree.
        string[] kept = [.. songs];
        SetValue(SongsKey(achievementId, weekId), string.Join(',', kept));
        return kept;
    }

    /// <summary>
    /// The key prefixes must stay as they are, or progress already stored is no longer found.
    /// </summary>
    private static string SongsKey(string achievementId, string weekId) => $"NoMissedSongsInWeekKey_{weekId}_{achievementId}";

    private static string CounterKey(string id) => $"AchievementCounterKey_{id}";

    private static string CollectedKey(string id) => $"AchievementStorage_Collected_{id}";
}

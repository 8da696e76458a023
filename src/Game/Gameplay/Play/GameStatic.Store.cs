/*
 * Reads and writes small values of the player's progress in Preferences, under fixed keys or one
 * key per song id. The list of last unlocked songs is a single string of ids joined by commas,
 * oldest first, which GetList splits again.
 */
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

public sealed partial class GameStatic
{
    public static int getTotalNumberSongUnlock() => Preferences.GetInt("total_number_song_unlock");

    public static void setTotalNumberSongUnlock(int count) => Preferences.SetInt("total_number_song_unlock", count);

    public static void countTotalNumberSongUnlock() => setTotalNumberSongUnlock(getTotalNumberSongUnlock() + 1);

    public static List<string> getListLastSongsUnlock() => GetList("last_songs_unlock");

    public static void setListLastSongsUnlock(IEnumerable<string> songIds) => Preferences.SetString("last_songs_unlock", string.Join(',', songIds));

    /// <summary>Adds a song that was just unlocked. If the list is full, the oldest one is removed.</summary>
    public static void setLastSongsUnlock(string songId)
    {
        var songs = getListLastSongsUnlock();
        // The count check keeps RemoveAt off an empty list when the limit is 0 or less. With a
        // limit of 3, a,b,c and a new d become b,c,d.
        if (songs.Count > 0 && songs.Count >= GameConfig.NUMBER_SONG_LAST_UNLOCK)
            songs.RemoveAt(0);
        setListLastSongsUnlock([.. songs, songId]);
    }

    public static int getHighScoreStar(string songId) => Preferences.GetInt($"high_score_star_{songId}");

    public static void setHighScoreStar(string songId, int star) => Preferences.SetInt($"high_score_star_{songId}", star);

    public static bool isRemoveAds() => Preferences.GetInt("remove_ads") > 0;

    private static List<string> GetList(string key) => [.. Preferences.GetString(key).Split(',', StringSplitOptions.RemoveEmptyEntries)];
}

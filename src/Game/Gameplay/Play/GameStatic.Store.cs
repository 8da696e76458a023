using System.Text.Json.Nodes;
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

    /// <summary>Adds a song that was just unlocked. The oldest one leaves a full list.</summary>
    public static void setLastSongsUnlock(string songId)
    {
        var songs = getListLastSongsUnlock();
        if (songs.Count > 0 && songs.Count >= GameConfig.NUMBER_SONG_LAST_UNLOCK)
            songs.RemoveAt(0);
        setListLastSongsUnlock([.. songs, songId]);
    }

    public static int getHighScoreStar(string songId) => Preferences.GetInt($"high_score_star_{songId}");

    public static void setHighScoreStar(string songId, int star) => Preferences.SetInt($"high_score_star_{songId}", star);

    public static bool isRemoveAds() => Preferences.GetInt("remove_ads") > 0;

    public static void setRemoveAdsFlag(int value) => Preferences.SetInt("remove_ads", value);

    public static bool isBanned() => Preferences.GetInt("is_banned") == 1;

    public static void setBannedStatus(int value) => Preferences.SetInt("is_banned", value);

    public static JsonObject? getSongInfo(string songId) => Parse($"song_info_{songId}") as JsonObject;

    public static void setSongInfo(string songId, string json) => Preferences.SetString($"song_info_{songId}", json);

    public static string getSingerName(string songId) => Preferences.GetString($"singer_name_{songId}");

    public static void setSingerName(string songId, string name) => Preferences.SetString($"singer_name_{songId}", name);

    public static string getSongName(string songId) => Preferences.GetString($"song_name_{songId}");

    public static void setSongName(string songId, string name) => Preferences.SetString($"song_name_{songId}", name);

    public static string getLastSongID() => Preferences.GetString("last_song_id", GameConfig.MAIN_GAME_ID);

    public static void setLastSongID(string songId) => Preferences.SetString("last_song_id", songId);

    public static bool isClickAdsID(int ad) => Preferences.GetInt($"click_ads_{ad}") != 0;

    public static void setClickAdsID(int ad, int value) => Preferences.SetInt($"click_ads_{ad}", value);

    public static List<string> getListSongsExtra() => GetList("list_song_extra_id");

    public static void setListSongsExtra(IEnumerable<string> songIds) => Preferences.SetString("list_song_extra_id", string.Join(',', songIds));

    public static void addSongExtra(string songId)
    {
        setListSongsExtra([.. getListSongsExtra(), songId]);
        SetRecentAddNewSongsFlag(1);
    }

    public static void SetRecentAddNewSongsFlag(int value) => Preferences.SetInt("recent_add_new_songs", value);

    public static bool isSetupStatusListSong(int version) => Preferences.GetInt("setup_song_data_version") >= version;

    public static void setupStatusListSong(int version) => Preferences.SetInt("setup_song_data_version", version);

    public static JsonArray getLogBuyCoinData() => Parse("log_buy_coin_data") as JsonArray ?? [];

    public static void logBuyCoin(string packId, int coinsAdded, int playerCoins, string transactionId, int unused)
    {
        var log = getLogBuyCoinData();
        log.Add(new JsonObject { ["pack_id"] = packId, ["coin_add"] = coinsAdded, ["player_coin"] = playerCoins, ["transaction_id"] = transactionId });
        Preferences.SetString("log_buy_coin_data", log.ToJsonString());
    }

    public static void clearLogBuyCoinData() => Preferences.Delete("log_buy_coin_data");

    public static void openStore() => Application.OpenLink(GameConfig.GAME_URL);

    private static List<string> GetList(string key) => [.. Preferences.GetString(key).Split(',', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Null if nothing is stored, or nothing that can be read.</summary>
    private static JsonNode? Parse(string key) => GameUtils.FromJson<JsonNode>(Preferences.GetString(key), key);
}

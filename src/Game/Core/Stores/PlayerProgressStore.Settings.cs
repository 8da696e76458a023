using System.Globalization;
using Engine;

namespace LanternBeat.Core;

// Small settings, cached rankings, and switches for testers.
public static partial class PlayerProgressStore
{
    private const string BestSongsKey = "ListSongPPCached_";
    private const int MaxBestSongs = 20;

    public static bool IsPlayRandomMusic() => IsOn("IsPlayRandomMusic");

    public static void SetPlayRandomMusic(bool random) => Set("IsPlayRandomMusic", random);

    public static int GetPlayRepeatMusicType() => Preferences.GetInt("PlayRepeatMusicType", 2);

    public static void SetPlayRepeatMusicType(int type) => Preferences.SetInt("PlayRepeatMusicType", type);

    /// <summary>Whether the player has paid for a game without ads.</summary>
    public static bool IsRemoveAds() => IsOn("remove_ads");

    /// <summary>Two letters, or empty while it isn't known.</summary>
    public static string GetCountryCode() => Preferences.GetString("country_code");

    public static void SetCountryCode(string code) => Preferences.SetString("country_code", code);

    public static bool IsShowDialogAdjustLatencyAudio() => IsOn("is-show-dialog-adjust-latency-audio");

    public static void SetShowDialogAdjustLatencyAudio(bool shown) => Set("is-show-dialog-adjust-latency-audio", shown);

    public static bool IsConvertHighScoreOldToNew() => IsOn("IsConvertHighScoreOldToNew");

    public static void SetConvertHighScoreOldToNew(bool converted) => Set("IsConvertHighScoreOldToNew", converted);

    // The rankings that the server sent last, and the songs that count for the player's own rank.

    public static string GetListSongPPCached(string tableKey) => Preferences.GetString(BestSongsKey + tableKey);

    /// <summary>Stores the best songs of a player. If too many players are stored, all are deleted first, or the preferences would grow for ever.</summary>
    public static void SetListSongPPCached(string tableKey, string text)
    {
        var kept = Preferences.Keys.Where(static key => key.StartsWith(BestSongsKey, StringComparison.Ordinal)).ToList();
        if (kept.Count >= MaxBestSongs)
            kept.ForEach(Preferences.Delete);
        Preferences.SetString(BestSongsKey + tableKey, text);
    }

    public static string GetListTotalPPCached() => Preferences.GetString($"ListTotalPPCached_{GameConfig.PP_RANKING_TABLE_KEY}");

    public static void SetListTotalPPCached(string text) => Preferences.SetString($"ListTotalPPCached_{GameConfig.PP_RANKING_TABLE_KEY}", text);

    public static string GetSongPPList() => Preferences.GetString($"listPlayerPP_{GameConfig.PP_RANKING_TABLE_KEY}");

    public static void SetSongPPList(string text) => Preferences.SetString($"listPlayerPP_{GameConfig.PP_RANKING_TABLE_KEY}", text);

    // Where the song data in use came from.

    public static string GetSongDataUrlDownloaded() => Preferences.GetString("SongDataUrlDownloaded");

    public static void SetSongDataUrlDownloaded(string url) => Preferences.SetString("SongDataUrlDownloaded", url);

    public static string GetSongDataAdsUrlDownloaded() => Preferences.GetString("SongDataAdsUrlDownloaded");

    public static void SetSongDataAdsUrlDownloaded(string url) => Preferences.SetString("SongDataAdsUrlDownloaded", url);

    // Testers can switch off remote configuration and try another catalogue. Outside debug mode none of this has an effect.

    public static bool IsEnableRemoteConfig() => !IsDebugMode || IsOn("is_enable_remote_config", missing: 1);

    public static void SetEnableRemoteConfig(bool on) => Set("is_enable_remote_config", on);

    public static bool IsEnableRemoteConfigCharacterCloudUrl() => !IsDebugMode || IsOn("IsEnableRemoteConfig_CHARACTER_CLOUD_URL", missing: 1);

    public static void SetEnableRemoteConfigCharacterCloudUrl(bool on) => Set("IsEnableRemoteConfig_CHARACTER_CLOUD_URL", on);

    public static bool IsEnableRemoteConfigLoadSongData() => !IsDebugMode || IsOn("IsEnableRemoteConfig_ENABLE_TO_LOAD_SONG_DATA", missing: 1);

    public static void SetEnableRemoteConfigLoadSongData(bool on) => Set("IsEnableRemoteConfig_ENABLE_TO_LOAD_SONG_DATA", on);

    /// <summary>Address of the testers' catalogue; empty for the usual one.</summary>
    public static string GetDebugSongDataUrl() => IsDebugMode ? Preferences.GetString("DEBUG_SONGDATAURL") : "";

    public static void SetDebugSongDataUrl(string url) => Preferences.SetString("DEBUG_SONGDATAURL", url);

    /// <summary>Difference between the game's clock and the real time in debug mode.</summary>
    public static TimeSpan GetDebugOffsetTime()
    {
        string text = Preferences.GetString("debug-offset-time");
        if (long.TryParse(text, CultureInfo.InvariantCulture, out long ticks))
            return new(ticks);
        if (text.Length > 0)
            Log.Warning($"This is no time offset: '{text}'");
        return TimeSpan.Zero;
    }

    public static void SetDebugOffsetTime(string ticks) => Preferences.SetString("debug-offset-time", ticks);
}

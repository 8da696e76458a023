using Engine;

namespace LanternBeat.Core;

// How often things have happened, and when they happened last.
public static partial class PlayerProgressStore
{
    /// <summary>How often the game was started.</summary>
    public static int GetNumberTimePlayGame() => Preferences.GetInt("number_time_play_game");

    public static void SetNumberTimePlayGame(int count) => Preferences.SetInt("number_time_play_game", count);

    public static void IncreaseNumberTimePlayGame() => SetNumberTimePlayGame(GetNumberTimePlayGame() + 1);

    public static int GetNumberTimePlaySong() => Preferences.GetInt("number_time_play_song");

    public static void IncreaseNumberTimePlaySong() => Preferences.SetInt("number_time_play_song", GetNumberTimePlaySong() + 1);

    /// <summary>When the player left the game through a banner, or null if that earns no reward.</summary>
    public static DateTime? GetLastTimeOutGame() => GetMoment("last_time_out_game");

    public static void SetLastTimeOutGame(DateTime? time) => SetMoment("last_time_out_game", time);

    /// <summary>When the player was last asked for a rating, or null if never.</summary>
    public static DateTime? GetLastTimeShowRateGame() => GetMoment("last_time_show_rate_game");

    public static void SetLastTimeShowRateGame(DateTime? time) => SetMoment("last_time_show_rate_game", time);

    /// <summary>Returns false the first time it is called in a new version of the game.</summary>
    public static bool IsSameEngineVersion()
    {
        bool same = Preferences.GetString("LogCurrentEngineVersion") == Application.Version;
        Preferences.SetString("LogCurrentEngineVersion", Application.Version);
        return same;
    }

    private static DateTime? GetMoment(string key) => StoredDate.Read(Preferences.GetString(key));

    private static void SetMoment(string key, DateTime? time) =>
        Preferences.SetString(key, time is { } moment ? StoredDate.Write(moment, withSeconds: true) : "");
}

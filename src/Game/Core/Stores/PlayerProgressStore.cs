using Engine;

namespace LanternBeat.Core;

/// <summary>Stores what the player has reached and earned. The keys contain names of modes and ids, so these must never change.</summary>
public static partial class PlayerProgressStore
{
    // Kept only until the program ends.

    public static bool IsDebugMode { get; set; }

    /// <summary>Whether the home screen hasn't been shown yet in this run.</summary>
    public static bool IsFirstHomeVisit { get; set; } = true;

    /// <summary>Whether a new player is playing the tutorial.</summary>
    public static bool IsTutorialPlay { get; set; }

    public static bool IsFreeRevivalOffered { get; set; }

    public static bool IsLoginBonusShown { get; set; }

    /// <summary>Call this when the program has started, or when all data was deleted.</summary>
    public static void BeginRun()
    {
        IsFirstHomeVisit = true;
        IsTutorialPlay = IsFreeRevivalOffered = IsLoginBonusShown = false;
        IncreaseNumberTimePlayGame();
    }

    private static bool IsOn(string key, int missing = 0) => Preferences.GetInt(key, missing) > 0;

    private static void Set(string key, bool on) => Preferences.SetInt(key, on ? 1 : 0);

    /// <summary>Returns the earliest possible date if none is stored.</summary>
    private static DateTime GetDate(string key) => StoredDate.Read(Preferences.GetString(key)) ?? DateTime.MinValue;

    private static void SetDate(string key, DateTime time) => Preferences.SetString(key, StoredDate.Write(time));
}

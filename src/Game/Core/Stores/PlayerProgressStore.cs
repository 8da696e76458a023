using Engine;

namespace LanternBeat.Core;

/// <summary>What the player has reached and earned. Modes and ids are part of the keys, so those never change.</summary>
public static partial class PlayerProgressStore
{
    // What holds until the program ends.

    public static bool IsDebugMode { get; set; }

    /// <summary>Until the home screen has been there once.</summary>
    public static bool IsFirstHomeVisit { get; set; } = true;

    /// <summary>A new player is in the first song.</summary>
    public static bool IsTutorialPlay { get; set; }

    public static bool IsFreeRevivalOffered { get; set; }

    public static bool IsLoginBonusShown { get; set; }

    /// <summary>The program has started, or everything was forgotten.</summary>
    public static void BeginRun()
    {
        IsFirstHomeVisit = true;
        IsTutorialPlay = IsFreeRevivalOffered = IsLoginBonusShown = false;
        IncreaseNumberTimePlayGame();
    }

    private static bool IsOn(string key, int missing = 0) => Preferences.GetInt(key, missing) > 0;

    private static void Set(string key, bool on) => Preferences.SetInt(key, on ? 1 : 0);

    /// <summary>The earliest date if there is none.</summary>
    private static DateTime GetDate(string key) => StoredDate.Read(Preferences.GetString(key)) ?? DateTime.MinValue;

    private static void SetDate(string key, DateTime time) => Preferences.SetString(key, StoredDate.Write(time));
}

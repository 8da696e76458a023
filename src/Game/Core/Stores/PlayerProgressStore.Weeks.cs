using Engine;

namespace LanternBeat.Core;

// Weeks of the story, and packs that are pinned to the front of a list.
public static partial class PlayerProgressStore
{
    private static readonly ModeKeys WeekUnlockKeys = new((mode, id) => $"WeekUnlock-{id}-{mode}");
    private static readonly ModeKeys WeekCompleteKeys = new((mode, id) => $"WeekComplete-{id}-{mode}");
    private static readonly ModeKeys PinKeys = new((mode, id) => $"ModPinStatus_{mode}_{id}");

    public static void SetWeekUnlock(GameMode mode, string weekId, int value) => Preferences.SetInt(WeekUnlockKeys[mode, weekId], value);

    public static bool IsWeekUnlocked(GameMode mode, string weekId) => IsOn(WeekUnlockKeys[mode, weekId]);

    public static void SetWeekComplete(GameMode mode, string weekId, int value) => Preferences.SetInt(WeekCompleteKeys[mode, weekId], value);

    public static bool IsWeekComplete(GameMode mode, string weekId) => IsOn(WeekCompleteKeys[mode, weekId]);

    /// <summary>Sets the place of a pinned pack, from 1. 0 unpins it.</summary>
    public static void SetModPinStatus(GameMode mode, string modId, int place) => Preferences.SetInt(PinKeys[mode, modId], place);

    public static int GetModPinStatus(GameMode mode, string modId) => Preferences.GetInt(PinKeys[mode, modId]);

    /// <summary>Remembers the last place that was given to a pack.</summary>
    public static void SetModPinnedIndex(GameMode mode, int place) => Preferences.SetInt($"ModPinnedIndex_{mode}", place);

    public static int GetModPinnedIndex(GameMode mode) => Preferences.GetInt($"ModPinnedIndex_{mode}");
}

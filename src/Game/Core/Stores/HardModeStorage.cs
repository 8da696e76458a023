namespace LanternBeat.Core;

/// <summary>Which songs or weeks have their hard mode unlocked. The caller chooses the keys.</summary>
public sealed class HardModeStorage : PrefsStorage
{
    public bool IsHardModeUnlocked(string key) => GetValue(KeyOf(key), 0) == 1;

    /// <param name="value">1 unlocks it.</param>
    public void SetHardModeUnlock(string key, int value) => SetValue(KeyOf(key), value);

    private static string KeyOf(string key) => $"{key}-hard-mode-unlock";
}

namespace LanternBeat.Core;

public sealed class HardModeStorage : PrefsStorage
{
    public void SetHardModeUnlock(string key, int value) => SetValue($"{key}-hard-mode-unlock", value);

    public bool IsHardModeUnlocked(string key) => GetValue($"{key}-hard-mode-unlock", 0) == 1;
}

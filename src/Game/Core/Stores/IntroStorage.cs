using LanternBeat.Ui;

namespace LanternBeat.Core;

/// <summary>Which intro videos the player has seen.</summary>
public sealed class IntroStorage : PrefsStorage
{
    public bool IsIntroSeen(GameIntroData intro) => GetValue(KeyOf(intro), 0) != 0;

    /// <summary>An intro can't be unseen, whatever the flag says.</summary>
    public void SetIntroSeen(GameIntroData intro, bool seen) => SetValue(KeyOf(intro), 1);

    private static string KeyOf(GameIntroData intro) => $"gameintro-{intro.url}";
}

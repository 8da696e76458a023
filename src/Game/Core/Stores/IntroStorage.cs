namespace LanternBeat.Core;

/// <summary>Which intros the player has seen: videos by their addresses, others by their templates.</summary>
public sealed class IntroStorage : PrefsStorage
{
    public bool IsIntroSeen(string url) => GetValue(KeyOf(url), 0) != 0;

    /// <summary>Marks an intro as seen. <paramref name="seen"/> has no effect.</summary>
    public void SetIntroSeen(string url, bool seen) => SetValue(KeyOf(url), 1);

    private static string KeyOf(string url) => $"gameintro-{url}";
}

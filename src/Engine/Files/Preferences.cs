namespace Engine;

/// <summary>
/// Numbers and texts that are kept between runs, by key. They are held in memory, so reading them every frame is cheap,
/// and written about a second after a change. Only for the main thread.
/// </summary>
public static class Preferences
{
    // Seconds from a change to its writing. Even a crash then loses less than a second.
    private const float Delay = 0.8f;

    private static Dictionary<string, Preference> values = [];
    private static PreferenceFile? file;
    private static bool isChanged;
    private static float untilSave;
    private static bool hasFailed;

    /// <summary>Called once when writing has failed for some seconds, as on a full disk. It is still tried again.</summary>
    public static Action SavingFailed { get; set; } = static () => { };

    /// <summary>Reads the preferences in this folder and saves changes there. Before that, and after <see cref="Close"/>, nothing is saved.</summary>
    public static void Open(string folder)
    {
        Close();
        file = new(folder);
        values = file.Read();
        if (values.Count == 0)
            MarkChanged();   // tries to write at once: if that is impossible, a new player should know before there is progress to lose
    }

    /// <summary>Saves changes, waits for that, and forgets all values.</summary>
    public static void Close()
    {
        if (file is not null && (isChanged || !file.IsCurrent))
        {
            long number = file.NextNumber();
            for (int attempts = 1; !file.Write(values, number) && attempts < PreferenceFile.MaxAttempts; attempts++)
                PreferenceFile.Wait();
        }

        file = null;
        values = [];
        isChanged = hasFailed = false;
    }

    public static IReadOnlyCollection<string> Keys => values.Keys;

    public static bool Has(string key) => values.ContainsKey(key);

    public static int GetInt(string key, int missing = 0) =>
        values.TryGetValue(key, out var found) && found.IsNumber ? (int)found.Number : missing;

    public static float GetFloat(string key, float missing = 0) =>
        values.TryGetValue(key, out var found) && found.IsNumber ? (float)found.Number : missing;

    public static string GetString(string key, string missing = "") =>
        values.TryGetValue(key, out var found) ? found.Text ?? missing : missing;

    public static void SetInt(string key, int value) => Set(key, new(value));

    public static void SetFloat(string key, float value) =>
        Set(key, float.IsFinite(value) ? new(value) : throw new ArgumentOutOfRangeException(nameof(value), $"{key} can't become {value}."));

    public static void SetString(string key, string value) => Set(key, new(0, value));

    public static void Delete(string key)
    {
        if (values.Remove(key))
            MarkChanged();
    }

    /// <summary>Saves changes at once instead of after the delay, on another thread.</summary>
    public static void Save()
    {
        if (!isChanged)
            return;
        isChanged = false;
        if (file is not { } target)
            return;

        // All values of one moment, so that what was paid and what was bought for it are saved together.
        var copy = new Dictionary<string, Preference>(values);
        long number = target.NextNumber();
        Task.Run(() => target.Write(copy, number));
    }

    internal static void Advance(float seconds)
    {
        if (file is { Failures: > 0 } && !file.IsCurrent && !isChanged)
            MarkChanged();
        bool fails = file?.Failures >= PreferenceFile.MaxAttempts;
        if (fails && !hasFailed)
            SavingFailed();
        hasFailed = fails;
        if (isChanged && (untilSave -= seconds) <= 0)
            Save();
    }

    private static void Set(string key, Preference value)
    {
        if (values.TryGetValue(key, out var old) && old == value)
            return;
        values[key] = value;
        MarkChanged();
    }

    private static void MarkChanged()
    {
        if (!isChanged)
            untilSave = Delay;
        isChanged = true;
    }
}

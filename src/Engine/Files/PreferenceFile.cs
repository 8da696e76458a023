namespace Engine;

/// <summary>The newest preferences and, as a spare, those before them.</summary>
internal sealed class PreferenceFile(string folder)
{
    private readonly string newest = Path.Combine(folder, "preferences.json");
    private readonly string spare = Path.Combine(folder, "preferences-before.json");
    private readonly string damaged = Path.Combine(folder, "preferences-damaged.json");
    private readonly Lock writing = new();
    private long lastNumber;
    private long written;

    /// <summary>All that was to be written has been.</summary>
    public bool IsCurrent => Interlocked.Read(ref written) == lastNumber;

    public Dictionary<string, Preference> Read()
    {
        Try(ClearDrafts);
        if (TryRead(newest) is { } values)
            return values;

        // Out of the way, or the next write would make it the spare.
        if (File.Exists(newest))
            Try(() => File.Move(newest, damaged, overwrite: true));
        return TryRead(spare) ?? [];
    }

    public long NextNumber() => ++lastNumber;

    /// <summary>Leaves what is there in case it is newer.</summary>
    public void Write(Dictionary<string, Preference> values, long number)
    {
        lock (writing)
        {
            if (number > written && Try(() => AtomicFile.Write(newest, PreferenceText.Write(values), spare)))
                Interlocked.Exchange(ref written, number);
        }
    }

    /// <summary>Removes what was being written when the program was killed.</summary>
    private void ClearDrafts()
    {
        if (Directory.Exists(folder))
            foreach (string draft in Directory.GetFiles(folder, "preferences.json.*.tmp"))
                File.Delete(draft);
    }

    private static Dictionary<string, Preference>? TryRead(string path)
    {
        Dictionary<string, Preference>? values = null;
        if (File.Exists(path))
            Try(() => values = PreferenceText.Read(File.ReadAllBytes(path)));
        return values;
    }

    private static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences: {e.Message}");
            return false;
        }
    }
}

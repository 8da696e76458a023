namespace Engine;

/// <summary>The file of the preferences, with the one before it as a spare.</summary>
internal sealed class PreferenceFile(string folder)
{
    // Backups and virus scanners may hold a file for a moment, so reading and writing are tried again.
    public const int MostTries = 3;
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.4);

    private readonly string newest = Path.Combine(folder, "preferences.json");
    private readonly string spare = Path.Combine(folder, "preferences-before.json");
    private readonly string damaged = Path.Combine(folder, "preferences-damaged.json");
    private readonly Lock writing = new();
    private readonly Dictionary<string, string> others = [];
    private long lastNumber;
    private long written;
    private volatile int failures;

    /// <summary>Whether the latest values have been written.</summary>
    public bool IsCurrent => Interlocked.Read(ref written) == lastNumber;

    /// <summary>Number of writes in a row that have failed.</summary>
    public int Failures => failures;

    public Dictionary<string, Preference> Read()
    {
        Try(ClearDrafts);
        if (TryRead(newest) is { } values)
            return values;

        // Moved away, because the next write would make this damaged file the spare.
        if (File.Exists(newest))
            Try(() => File.Move(newest, damaged, overwrite: true));
        return TryRead(spare) ?? [];
    }

    public long NextNumber() => ++lastNumber;

    /// <summary>Writes the values unless newer ones are there. Returns false if that failed and can be tried again.</summary>
    public bool Write(Dictionary<string, Preference> values, long number)
    {
        lock (writing)
        {
            if (number <= written)
                return true;
            if (Try(() => AtomicFile.Write(newest, PreferenceText.Write(values, others), spare), isTold: failures == 0))
            {
                failures = 0;
                Interlocked.Exchange(ref written, number);
                return true;
            }

            // On a full disk, cached pictures can go, since they can be drawn again. A first failure may have another reason, such as a virus scanner.
            if (++failures == 2)
                PictureCache.Clear();
            return false;
        }
    }

    /// <summary>Blocks until another try makes sense. Only for the start and the end of the program.</summary>
    public static void Wait() => SpinWait.SpinUntil(static () => false, Pause);

    /// <summary>Deletes files that were left unfinished when the program was killed.</summary>
    private void ClearDrafts()
    {
        if (Directory.Exists(folder))
            foreach (string draft in Directory.GetFiles(folder, "preferences.json.*.tmp"))
                File.Delete(draft);
    }

    private Dictionary<string, Preference>? TryRead(string path)
    {
        Dictionary<string, Preference>? values = null;
        others.Clear();
        if (File.Exists(path))
            Try(() => values = PreferenceText.Read(ReadBytes(path), others));
        return values;
    }

    private static byte[] ReadBytes(string path)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                return File.ReadAllBytes(path);
            }
            catch (IOException held) when (tries < MostTries)
            {
                Log.Warning($"Preferences: {held.Message}");
                Wait();
            }
        }
    }

    private static bool Try(Action work, bool isTold = true)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            if (isTold)
                Log.Error($"Preferences: {e.Message}");
            return false;
        }
    }
}

namespace Engine;

/// <summary>The file of the preferences, with the one before it as a backup.</summary>
internal sealed class PreferenceFile(string folder)
{
    // Backup programs and virus scanners may lock a file for a moment, so reading and writing are retried.
    public const int MaxAttempts = 3;
    private static readonly TimeSpan RetryDelay = TimeSpan.FromSeconds(0.4);

    private readonly string newest = Path.Combine(folder, "preferences.json");
    private readonly string backup = Path.Combine(folder, "preferences-before.json");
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
        Try(DeleteTemporaryFiles);
        if (TryRead(newest) is { } values)
            return values;

        // Moved away, because the next write would make this damaged file the backup.
        if (File.Exists(newest))
            Try(() => File.Move(newest, damaged, overwrite: true));
        return TryRead(backup) ?? [];
    }

    public long NextNumber() => ++lastNumber;

    /// <summary>Writes the values unless newer ones have been written. Returns false if that failed and can be retried.</summary>
    public bool Write(Dictionary<string, Preference> values, long number)
    {
        lock (writing)
        {
            if (number <= written)
                return true;
            if (Try(() => AtomicFile.Write(newest, PreferenceText.Write(values, others), backup), isLogged: failures == 0))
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

    /// <summary>Blocks until a retry makes sense. Only for the start and the end of the program.</summary>
    public static void Wait() => SpinWait.SpinUntil(static () => false, RetryDelay);

    /// <summary>Deletes temporary files that were left when the program was killed.</summary>
    private void DeleteTemporaryFiles()
    {
        if (Directory.Exists(folder))
            foreach (string temporary in Directory.GetFiles(folder, "preferences.json.*.tmp"))
                File.Delete(temporary);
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
        for (int attempts = 1; ; attempts++)
        {
            try
            {
                return File.ReadAllBytes(path);
            }
            catch (IOException held) when (attempts < MaxAttempts)
            {
                Log.Warning($"Preferences: {held.Message}");
                Wait();
            }
        }
    }

    private static bool Try(Action work, bool isLogged = true)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            if (isLogged)
                Log.Error($"Preferences: {e.Message}");
            return false;
        }
    }
}

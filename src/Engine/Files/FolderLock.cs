namespace Engine;

/// <summary>Reserves a folder for one program at a time, since two would overwrite each other's files. The system releases it even after a crash.</summary>
public sealed class FolderLock : IDisposable
{
    // Error codes for a file that another program has locked: Linux, macOS, and two of Windows.
    private static readonly int[] Held = [11, 35, 32, 33];

    private readonly FileStream? file;

    private FolderLock(FileStream? file) => this.file = file;

    /// <summary>Locks a folder. Returns null if another program has it. A folder that can't be written needs no lock, so it counts as free.</summary>
    public static FolderLock? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException held) when (Held.Contains(held.HResult & 0xffff))
        {
            return null;
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Nothing will be saved: {wrong.Message}");
            return new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}

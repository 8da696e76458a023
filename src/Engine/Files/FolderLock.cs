namespace Engine;

/// <summary>Keeps a folder for one program at a time: two would overwrite each other's files. The system frees it, however the program ends.</summary>
public sealed class FolderLock : IDisposable
{
    // What systems call a file that another program holds: Linux, macOS, and Windows with two.
    private static readonly int[] Held = [11, 35, 32, 33];

    private readonly FileStream? file;

    private FolderLock(FileStream? file) => this.file = file;

    /// <summary>Null if another program has it. A folder that can't be written needs no lock.</summary>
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

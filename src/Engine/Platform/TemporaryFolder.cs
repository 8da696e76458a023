namespace Engine;

/// <summary>Creates folders that are deleted when the program ends, if not before.</summary>
internal static class TemporaryFolder
{
    private static readonly HashSet<string> Left = [];

    static TemporaryFolder() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => DeleteAll();

    public static string Create(string prefix)
    {
        string folder = Directory.CreateTempSubdirectory(prefix).FullName;
        lock (Left)
            Left.Add(folder);
        return folder;
    }

    /// <summary>Deletes a folder that was created here, and leaves others alone.</summary>
    public static void Delete(string folder)
    {
        lock (Left)
            if (!Left.Remove(folder))
                return;
        try
        {
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A temporary folder is left: {e.Message}");   // on Windows, a video decoder that was just ended may still hold its file
        }
    }

    private static void DeleteAll()
    {
        string[] folders;
        lock (Left)
            folders = [.. Left];
        foreach (string folder in folders)
            Delete(folder);
    }
}

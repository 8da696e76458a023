namespace Engine;

/// <summary>Creates folders that are deleted when the program ends.</summary>
internal static class TemporaryFolder
{
    public static string Create(string prefix)
    {
        string folder = Directory.CreateTempSubdirectory(prefix).FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            try
            {
                if (Directory.Exists(folder))
                    Directory.Delete(folder, recursive: true);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"A temporary folder is left: {e.Message}");   // on Windows, a video decoder that was just ended may still hold its file
            }
        };
        return folder;
    }
}

namespace Engine;

/// <summary>Replaces files as a whole: whatever happens meanwhile, either the old or the new content is there.</summary>
public static class AtomicFile
{
    /// <summary>Throws what the system reports; then the file is as it was. May be called from any thread.</summary>
    /// <param name="path">Its folder is made if there is none.</param>
    /// <param name="bytes">The whole content.</param>
    /// <param name="spare">Where the content before this one is kept.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, string? spare = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string unfinished = $"{path}.{Environment.CurrentManagedThreadId}.tmp";   // two threads may write the same file
        try
        {
            using (var file = new FileStream(unfinished, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);   // or the name could reach the disk before the content
            }

            if (spare is not null && File.Exists(path))
                File.Replace(unfinished, path, spare);
            else
                File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }
}

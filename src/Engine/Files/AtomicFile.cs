namespace Engine;

/// <summary>Replaces files as a whole: even after a crash, a file has either the old or the new content.</summary>
public static class AtomicFile
{
    /// <summary>Writes a file. If that fails, this throws and the old file is unchanged. May be called from any thread.</summary>
    /// <param name="path">Its folder is created if there is none.</param>
    /// <param name="backup">Path where the previous content is kept; null if it isn't.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, string? backup = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string temporary = $"{path}.{Environment.CurrentManagedThreadId}.tmp";   // two threads may write the same file
        try
        {
            using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);   // else the new name could reach the disk before the content
            }

            if (backup is not null && File.Exists(path))
                File.Replace(temporary, path, backup);
            else
                File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }
}

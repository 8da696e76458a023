/*
 * Reads and writes files by full path, with DataFiles.Holds deciding which paths are accepted.
 * Checked throws for a refused path, whereas FileExists just answers false. The two async routines
 * do their file work in a task and yield the result last, so callers must step them to the end.
 */
using System.Collections;
using System.Text;
using Engine;

namespace LanternBeat.Core;

/// <inheritdoc cref="IFileStore"/>
public sealed class FileHelper : IFileStore
{
    public string WriteText(string path, string text)
    {
        try
        {
            DebugLogger.Log(path);
            AtomicFile.Write(Checked(path), Encoding.UTF8.GetBytes(text));
            return path;
        }
        catch (Exception wrong) when (IsOfTheSystem(wrong))
        {
            Log.Error($"{path} can't be written: {wrong.Message}");
            return "";
        }
    }

    public IEnumerator WriteBytesAsync(string path, byte[] bytes)
    {
        DebugLogger.Log(path);
        // Checked runs inside the task, so a refused path ends as a logged error and false, not as
        // an exception in the caller.
        var writing = Task.Run(() => AtomicFile.Write(Checked(path), bytes));
        yield return writing;
        if (writing.Exception?.InnerException is { } wrong)
            Log.Error($"{path} can't be written: {wrong.Message}");
        yield return writing.IsCompletedSuccessfully;
    }

    public IEnumerator ReadBytesAsync(string path)
    {
        var reading = Task.Run(() => File.ReadAllBytes(Checked(path)));
        while (!reading.IsCompleted)
            yield return null;
        if (reading.Exception?.InnerException is { } wrong)
            Log.Error($"{path} can't be read: {wrong.Message}");
        // Result would throw after a failure, so it is read only on success.
        yield return reading.IsCompletedSuccessfully ? reading.Result : null;
    }

    public string ReadText(string path) => File.ReadAllText(Checked(path));

    public bool FileExists(string path) => DataFiles.Holds(path) && File.Exists(path);

    public void DeleteFile(string path)
    {
        // A missing or refused path is ignored here, but DeleteDirectory throws for a refused one.
        if (FileExists(path))
            File.Delete(path);
    }

    public void DeleteDirectory(string path)
    {
        if (Directory.Exists(Checked(path)))
            Directory.Delete(path, recursive: true);
    }

    /// <summary>
    /// WriteText turns these into an empty text; other exceptions reach its caller.
    /// </summary>
    private static bool IsOfTheSystem(Exception wrong) => wrong is IOException or UnauthorizedAccessException or ArgumentException;

    private static string Checked(string path) =>
        DataFiles.Holds(path) ? path : throw new UnauthorizedAccessException($"'{path}' isn't in the data folder.");
}

using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>
/// Downloads a file in three steps: writes it into a folder for unfinished files, checks it, and moves it into place.
/// If anything goes wrong, the old file stays.
/// </summary>
internal sealed class FileFetch(IHttpClient http)
{
    public const string EmptyFile = "Empty downloaded file!";

    private const string Unusable = "The downloaded file can't be used!";
    private const string Unfinished = "Unfinished";

    // Progress of the running downloads, by destination.
    private readonly Dictionary<string, DownloadProgressResult> underWay = [];

    /// <summary>Deletes what a run that was killed has left of its downloads. Call it before there are new ones.</summary>
    public static void DeleteLeftovers()
    {
        try
        {
            string folder = DataFiles.PathOf(Unfinished)!;
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Unfinished downloads stay behind: {wrong.Message}");
        }
    }

    /// <summary>Waits while another download of the same file is running, and yields its progress.</summary>
    public IEnumerable<DownloadProgressResult> Await(string path)
    {
        while (underWay.TryGetValue(path, out var progress))
            yield return progress;
    }

    /// <summary>
    /// Yields <see cref="DownloadProgressResult"/> during the download, and then one <see cref="HttpClientResponse"/> without a body or one
    /// <see cref="DownloadErrorResult"/>. The new file is checked on another thread.
    /// </summary>
    public IEnumerator<TransferResult> Run(string url, string path, Func<string, bool>? isUsable)
    {
        if (!DataFiles.Holds(path))
        {
            Log.Error($"'{path}' isn't in the data folder.");
            yield return new DownloadErrorResult(Unusable);
            yield break;
        }

        foreach (var other in Await(path))
            yield return other;
        underWay[path] = new(0);
        string part = DataFiles.PathOf($"{Unfinished}/{Path.GetRandomFileName()}")!;   // never the same, since a cancelled download may still write
        try
        {
            foreach (var result in http.GetFile(url, part))
            {
                if (result is DownloadProgressResult progress)
                    underWay[path] = progress;
                if (result is not HttpClientResponse)
                {
                    yield return result;
                    continue;
                }

                var looking = Task.Run(() => ProblemOf(part, isUsable));
                while (!looking.IsCompleted)
                    yield return underWay[path];
                yield return (looking.Result ?? Place(part, path)) is { } problem ? new DownloadErrorResult(problem) : result;
            }
        }
        finally
        {
            underWay.Remove(path);
            Delete(part);
        }
    }

    /// <summary>Returns what is wrong with the new file, or null if it can be used.</summary>
    private static string? ProblemOf(string part, Func<string, bool>? isUsable)
    {
        try
        {
            return new FileInfo(part).Length == 0 ? EmptyFile : isUsable?.Invoke(part) == false ? Unusable : null;
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{part} can't be read: {wrong.Message}");
            return Unusable;
        }
    }

    /// <summary>Moves the new file into place. Returns an error, or null if it has worked.</summary>
    private static string? Place(string part, string path)
    {
        try
        {
            AssetBundleCenter.Instance.Close(path);   // Windows can't replace a file that is open
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Move(part, path, overwrite: true);
            return null;
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be written: {wrong.Message}");
            return Unusable;
        }
    }

    private static void Delete(string part)
    {
        try
        {
            if (File.Exists(part))
                File.Delete(part);
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{part} stays until the next start: {wrong.Message}");
        }
    }
}

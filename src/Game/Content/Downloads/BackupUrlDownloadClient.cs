/*
 * Brings one file to a local path from a usable cached copy, the first address or the backup
 * address. Both public overloads drive the same private iterator, which yields progress and ends
 * with the outcome. One turns that into callbacks; the other passes it on, can add the file's
 * bytes, and lets the player switch servers during a slow transfer.
 */
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <inheritdoc cref="IBackupUrlDownloadClient"/>
public sealed class BackupUrlDownloadClient : ApiClientBase, IBackupUrlDownloadClient
{
    private readonly FileFetch fetch;

    public BackupUrlDownloadClient(Component host) : base(host) => fetch = new(Http);

    public void Download(
        string fileUrl, string absoluteLocalFilePath, Action<bool> onSuccessWithCached, Action onFailed, Action<float>? onProgress,
        bool allowToCache, string? backupUrl, Func<string, bool>? isUsable = null) => Host.StartRoutine(
            Run(fileUrl, absoluteLocalFilePath, allowToCache, backupUrl, isUsable, question: null)
                .Then(file => onSuccessWithCached(file.isFromCache), _ => onFailed(), onProgress));

    public IEnumerator<TransferResult> Download(
        string fileUrl, string absoluteLocalFilePath, bool allowToCache, bool isLoadData, string? backupUrl, Func<string, bool>? isUsable = null)
    {
        // Disposed with the iterator, so the question also ends when the caller stops enumerating
        // early.
        using var question = new SlowServerQuestion();
        foreach (var result in Run(fileUrl, absoluteLocalFilePath, allowToCache, backupUrl, isUsable, question))
        {
            if (result is not HttpClientResponse file || !isLoadData)
            {
                yield return result;
                continue;
            }

            byte[]? data = null;
            foreach (object? step in DataStores.Instance.FileStore.ReadBytesAsync(absoluteLocalFilePath))
            {
                // Each step overwrites the value, so only the last one counts: it must be the
                // bytes, or the download ends as an error.
                data = step as byte[];
                yield return new DownloadProgressResult(1);
            }

            yield return data is null ? new DownloadErrorResult(FileFetch.EmptyFile) : file with { data = data };
        }
    }

    /// <summary>Takes the file from the cache, or else from the first server, or else from the second one.</summary>
    /// <param name="question">If it is null, the player isn't asked about a slow server.</param>
    private IEnumerator<TransferResult> Run(string url, string path, bool allowToCache, string? backupUrl, Func<string, bool>? isUsable, SlowServerQuestion? question)
    {
        foreach (var progress in fetch.Await(path))
            yield return progress;
        if (allowToCache && DataStores.Instance.FileStore.FileExists(path))
        {
            // The check runs on a pool thread while progress 0 is yielded, so it must not rely on
            // the calling thread. Without a check, an existing file is accepted.
            var looking = Task.Run(() => isUsable?.Invoke(path) ?? true);
            while (!looking.IsCompleted)
                yield return new DownloadProgressResult(0);
            if (looking.Result)
            {
                DebugLogger.Log("LOAD FILE FROM CACHE: " + path);
                yield return new DownloadProgressResult(1);
                yield return new HttpClientResponse([], isFromCache: true);
                yield break;
            }
        }

        Log.Info("START TO DOWNLOAD FILE: " + url);
        // A backup equal to the first address doesn't count, since it would only repeat the same
        // request.
        bool hasBackup = !string.IsNullOrEmpty(backupUrl) && backupUrl != url;
        double start = Time.SinceStart;
        TransferResult? outcome = null;   // stays null if the player chooses the second server
        foreach (var result in fetch.Run(url, path, isUsable))
        {
            // The outcome is held back, so that callers don't see a failure that the second server
            // may still make good.
            if (result is not DownloadProgressResult)
            {
                outcome = result;
                continue;
            }

            if (hasBackup && Time.SinceStart - start > GameConfig.TIME_WAIT_DOWNLOAD_TO_CHANGE_SERVER)
                question?.AskOnce();
            yield return result;
            // Leaving the loop disposes the running transfer before the second one writes to the
            // same path.
            if (question?.IsYes == true)
                break;
        }

        question?.Hide();
        if (outcome is HttpClientResponse)
            ReportTime(url, path, Time.SinceStart - start);
        else if (outcome is DownloadErrorResult error)
            Log.Error($"{error.message} {url}");
        if (outcome is HttpClientResponse || !hasBackup)
        {
            // Not null after an early exit, because the question is only asked if there is a
            // backup.
            yield return outcome!;
            yield break;
        }

        // Only catalogues are downloaded without a question.
        EventReporterHub.Instance.Game.ReportDownloadFromBackup(question is null ? "SongData" : Path.GetFileName(path));
        DebugLogger.Log("START TO DOWNLOAD FILE WITH BACKUP URL: " + backupUrl);
        // Passing no backup limits the recursion to one more attempt, whose outcome is final.
        foreach (var result in Run(backupUrl!, path, allowToCache, backupUrl: null, isUsable, question: null))
            yield return result;
    }

    private static void ReportTime(string url, string path, double seconds)
    {
        if (new Uri(url).IsFile)
            return;
        // Whole mebibytes, rounded down: 3,500,000 bytes give 3, and anything below 1,048,576
        // gives 0.
        long size = new FileInfo(path).Length >> 20;
        string host = new Uri(url).Host.Replace(".", "", StringComparison.Ordinal);
        DebugLogger.Log($"Downloaded file: {size} MB in {seconds}s from {host}");
        EventReporterHub.Instance.Game.ReportValueEvent($"DownloadSongTime:{host}:{size}MB", (int)seconds);
    }
}

using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Content;

/// <inheritdoc cref="IBackupUrlDownloadClient"/>
public sealed class BackupUrlDownloadClient : ApiClientBase, IBackupUrlDownloadClient
{
    private readonly FileFetch fetch;

    public BackupUrlDownloadClient(Component host) : base(host) => fetch = new(Http);

    public void Download(
        string fileUrl, string absoluteLocalFilePath, Action<bool> onSuccessWithCached, Action onFailed, Action<float>? onProgress,
        bool allowToCache, string? backupUrl, Func<string, bool>? isUsable = null)
    {
        Host.StartRoutine(Report());

        IEnumerator Report()
        {
            foreach (object? value in Run(fileUrl, absoluteLocalFilePath, allowToCache, backupUrl, isUsable, question: null))
            {
                if (value is DownloadProgressResult progress)
                    onProgress?.Invoke(progress.progress);
                else if (value is HttpClientResponse response)
                    onSuccessWithCached(response.isFromCache);
                else if (value is DownloadErrorResult)
                    onFailed();
                yield return value;
            }
        }
    }

    public IEnumerator Download(
        string fileUrl, string absoluteLocalFilePath, bool allowToCache, bool isLoadData, string? backupUrl, Func<string, bool>? isUsable = null)
    {
        using var question = new SlowServerQuestion();
        foreach (object? value in Run(fileUrl, absoluteLocalFilePath, allowToCache, backupUrl, isUsable, question))
        {
            if (value is not HttpClientResponse response || !isLoadData)
            {
                yield return value;
                continue;
            }

            byte[]? data = null;
            foreach (object? step in DataStores.Instance.FileStore.ReadBytesAsync(absoluteLocalFilePath))
            {
                data = step as byte[];
                yield return null;
            }

            yield return data is null ? new DownloadErrorResult(FileFetch.EmptyFile) : new HttpClientResponse(data, response.isFromCache);
        }
    }

    // If the question is null, the player isn't asked about the slow server.
    private IEnumerator Run(string url, string path, bool allowToCache, string? backupUrl, Func<string, bool>? isUsable, SlowServerQuestion? question)
    {
        foreach (var progress in fetch.Await(path))
            yield return progress;
        if (allowToCache && DataStores.Instance.FileStore.FileExists(path))
        {
            var looking = Task.Run(() => isUsable?.Invoke(path) ?? true);
            while (!looking.IsCompleted)
                yield return null;
            if (looking.Result)
            {
                DebugLogger.Log("LOAD FILE FROM CACHE: " + path);
                yield return new DownloadProgressResult(1);
                yield return new HttpClientResponse([], isFromCache: true);
                yield break;
            }
        }

        Log.Info("START TO DOWNLOAD FILE: " + url);
        bool hasBackup = !string.IsNullOrEmpty(backupUrl) && backupUrl != url;
        double start = Time.SinceStart;
        foreach (object? value in fetch.Run(url, path, isUsable))
        {
            if (value is DownloadErrorResult error)
            {
                Log.Error($"{error.message} {url}");
                if (hasBackup)
                    break;
            }
            else if (value is HttpClientResponse)
            {
                ReportTime(url, path, Time.SinceStart - start);
            }
            else if (hasBackup && Time.SinceStart - start > GameConfig.TIME_WAIT_DOWNLOAD_TO_CHANGE_SERVER)
            {
                question?.AskOnce();
            }

            yield return value;
            if (value is HttpClientResponse or DownloadErrorResult)
                yield break;
            if (question?.IsYes == true)
                break;
        }

        question?.Hide();
        EventReporterHub.Instance.Game.ReportDownloadFromBackup(Path.GetFileName(path));
        DebugLogger.Log("START TO DOWNLOAD FILE WITH BACKUP URL: " + backupUrl);
        foreach (object? value in Run(backupUrl!, path, allowToCache, backupUrl: null, isUsable, question: null))
            yield return value;
    }

    private static void ReportTime(string url, string path, double seconds)
    {
        if (new Uri(url).IsFile)
            return;
        long size = new FileInfo(path).Length >> 20;
        string host = new Uri(url).Host.Replace(".", "", StringComparison.Ordinal);
        DebugLogger.Log($"Downloaded file: {size} MB in {seconds}s from {host}");
        EventReporterHub.Instance.Game.ReportValueEvent($"DownloadSongTime:{host}:{size}MB", (int)seconds);
    }
}

using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>
/// Downloads a file, and uses a second server if the first one fails.
/// Callers can check a new file before it replaces the old one. The check runs on another thread, also for a file that is already there.
/// </summary>
public interface IBackupUrlDownloadClient
{
    /// <summary>Calls one of the callbacks at the end. On success it receives true if the file was already there. Never asks the player anything.</summary>
    void Download(
        string fileUrl, string absoluteLocalFilePath, Action<bool> onSuccessWithCached, Action onFailed, Action<float>? onProgress,
        bool allowToCache, string? backupUrl, Func<string, bool>? isUsable = null);

    /// <summary>
    /// Downloads a file. A routine that yields <see cref="DownloadProgressResult"/>, and then one result:
    /// a <see cref="HttpClientResponse"/>, which contains the file only if <paramref name="isLoadData"/> is true, or a
    /// <see cref="DownloadErrorResult"/>. If the first server is slow, the player is asked whether to use the second one.
    /// </summary>
    IEnumerator<TransferResult> Download(
        string fileUrl, string absoluteLocalFilePath, bool allowToCache, bool isLoadData, string? backupUrl, Func<string, bool>? isUsable = null);
}

using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>
/// Brings one file to a place, from a second server if the first one fails. A new file can be looked at before it takes
/// the place of the old one; that happens on another thread, as does the look at a file that is there already.
/// </summary>
public interface IBackupUrlDownloadClient
{
    /// <summary>Calls back once, after a success with true if the file was there already. Never asks the player anything.</summary>
    void Download(
        string fileUrl, string absoluteLocalFilePath, Action<bool> onSuccessWithCached, Action onFailed, Action<float>? onProgress,
        bool allowToCache, string? backupUrl, Func<string, bool>? isUsable = null);

    /// <summary>
    /// A routine. Yields <see cref="DownloadProgressResult"/> on the way, then one outcome:
    /// a <see cref="HttpClientResponse"/>, which has the bytes of the file only if they are asked for, or a
    /// <see cref="DownloadErrorResult"/>. Offers the second server when the first is slow.
    /// </summary>
    IEnumerator Download(
        string fileUrl, string absoluteLocalFilePath, bool allowToCache, bool isLoadData, string? backupUrl, Func<string, bool>? isUsable = null);
}

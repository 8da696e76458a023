using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Files by their address, kept in a cache that gets old.</summary>
public interface IFileDownloadClient
{
    /// <summary>
    /// A routine. Yields <see cref="DownloadProgressResult"/> on the way, then one outcome:
    /// a <see cref="LoadedBundleResult"/>, without a bundle if the file holds none, or a <see cref="DownloadErrorResult"/>.
    /// </summary>
    IEnumerator DownloadBundle(string url, bool allowToCache, int expiryHours);

    /// <summary>The same without a connection.</summary>
    IEnumerator LoadCachedBundle(string url, bool ignoreCacheExpired, int expiryHours);

    bool HasValidCache(string url, bool allowToCache, int expiryHours);

    /// <summary>True also for no address.</summary>
    bool DeleteCachedFile(string url);

    /// <summary>Where the file of an address is kept, or an empty text if it can't be.</summary>
    string GetLocalPath(string url);
}

using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Downloads files and keeps them in a cache, where they expire after some time.</summary>
public interface IFileDownloadClient
{
    /// <summary>
    /// Takes a bundle from the cache or downloads it. A routine that yields <see cref="DownloadProgressResult"/>, and then one result:
    /// a <see cref="LoadedBundleResult"/>, whose bundle is null if the file contains none, or a <see cref="DownloadErrorResult"/>.
    /// </summary>
    IEnumerator<TransferResult> DownloadBundle(string url, bool allowToCache, int expiryHours);

    /// <summary>Takes a bundle from the cache, without a connection. A routine that yields the same results.</summary>
    IEnumerator<TransferResult> LoadCachedBundle(string url, bool ignoreCacheExpired, int expiryHours);

    bool HasValidCache(string url, bool allowToCache, int expiryHours);

    /// <summary>Returns false if there was no file or it can't be deleted. An empty address counts as deleted.</summary>
    bool DeleteCachedFile(string url);

    /// <summary>Returns the path in the cache for an address, or an empty text if the address isn't valid.</summary>
    string GetLocalPath(string url);
}

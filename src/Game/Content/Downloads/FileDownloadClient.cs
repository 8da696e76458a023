/*
 * Keeps downloaded files in a cache folder and loads asset bundles from there. GetLocalPath alone
 * decides which file belongs to an address, while the time of the download is stored apart, under
 * the address itself, so a cache entry is valid only if both agree. DownloadBundle tries the
 * cached file first, then lets FileFetch download, check and place a new one, and finally records
 * the time and loads the bundle. LoadCachedBundle takes the same path without the download.
 */
using System.Security.Cryptography;
using System.Text;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <inheritdoc cref="IFileDownloadClient"/>
public sealed class FileDownloadClient : ApiClientBase, IFileDownloadClient
{
    // A folder of its own, so that no address can overwrite a file that the game keeps for the player.
    private const string Folder = "Downloads";

    private readonly FileFetch fetch;

    public FileDownloadClient(Component host) : base(host) => fetch = new(Http);

    /// <summary>
    /// For host h, port 8080, path /a/b and query ?v=2 the result is the data path of
    /// Downloads/h-8080/a/b- followed by 24 hex digits, which are the first 12 bytes of the query's
    /// hash.
    /// </summary>
    public string GetLocalPath(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address))
            return "";

        // Files from different servers, or for different queries, must not overwrite each other.
        string server = address.Host.Length == 0 ? "local" : address.IsDefaultPort ? address.Host : $"{address.Host}-{address.Port}";
        // A lone question mark counts as no query.
        string query = address.Query.Length > 1 ? "-" + Short(address.Query) : "";
        // If PathOf gives null for the readable name, a hash of the whole address becomes the file
        // name.
        return DataFiles.PathOf($"{Folder}/{server}{address.AbsolutePath}{query}") ?? DataFiles.PathOf($"{Folder}/{Short(url)}")!;
    }

    public bool HasValidCache(string url, bool allowToCache, int expiryHours) =>
        allowToCache && DataStores.Instance.FileStore.FileExists(GetLocalPath(url)) && !DataStores.Instance.AssetCacheStore.IsExpired(url, expiryHours);

    public IEnumerator<TransferResult> DownloadBundle(string url, bool allowToCache, int expiryHours)
    {
        string path = GetLocalPath(url);
        if (HasValidCache(url, allowToCache, expiryHours))
        {
            if (AssetBundleCenter.Instance.LoadLocalAssetBundle(path, isManualRelease: false) is { } cached)
            {
                yield return new LoadedBundleResult(cached);
                yield break;
            }

            // If this fails, the download still goes ahead, since FileFetch overwrites the file
            // when it puts the new one into place.
            DeleteCachedFile(url);   // incomplete or damaged, so it must be downloaded again
        }

        // An expired file stays in place until the new one has passed the check, so after a failed
        // download LoadCachedBundle can still load it if expiry is ignored.
        foreach (var result in fetch.Run(url, path, BundleFile.IsReadable))
        {
            if (result is DownloadErrorResult error)
                Log.Error($"{error.message} {url}");
            if (result is not HttpClientResponse)
            {
                yield return result;
                continue;
            }

            // Set only once the new file is in place; otherwise a failed download would make an
            // expired file count as fresh.
            DataStores.Instance.AssetCacheStore.SetCacheTime(DateTime.UtcNow, url);
            Log.Info("WRITE FILE TO: " + path);
            yield return new LoadedBundleResult(AssetBundleCenter.Instance.LoadLocalAssetBundle(path, isManualRelease: false));
        }
    }

    public IEnumerator<TransferResult> LoadCachedBundle(string url, bool ignoreCacheExpired, int expiryHours)
    {
        string path = GetLocalPath(url);
        bool isUsable = ignoreCacheExpired ? DataStores.Instance.FileStore.FileExists(path) : HasValidCache(url, allowToCache: true, expiryHours);
        yield return isUsable
            ? new LoadedBundleResult(AssetBundleCenter.Instance.LoadLocalAssetBundle(path, isManualRelease: false))
            : new DownloadErrorResult(FileFetch.EmptyFile);
    }

    public bool DeleteCachedFile(string url)
    {
        Log.Info("Delete file from url: " + url);
        if (string.IsNullOrEmpty(url))
            return true;
        string path = GetLocalPath(url);
        if (!DataStores.Instance.FileStore.FileExists(path))
            return false;
        try
        {
            // The bundle must be closed first, because Windows can't delete a file that is open.
            AssetBundleCenter.Instance.Close(path);
            DataStores.Instance.FileStore.DeleteFile(path);
            return true;
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be deleted: {wrong.Message}");
            return false;
        }
    }

    /// <summary>Returns a hash for text that is unsuitable for a file name, or too long.</summary>
    private static string Short(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(0, 12));
}

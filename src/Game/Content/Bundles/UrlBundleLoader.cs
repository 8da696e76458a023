using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Content;

/// <summary>Loads an object from a bundle on a server or in the cache. Also yields the progress of the download.</summary>
/// <param name="url">Address of the bundle.</param>
/// <param name="assetName">Name of the asset, or a part of it.</param>
/// <param name="ignoreCacheExpired">Whether a bundle from the cache may be used even if it has expired.</param>
/// <param name="loadFromServer">Whether the bundle is downloaded if necessary. Otherwise only the cache is used.</param>
/// <param name="numCachedHours">Age in hours at which a bundle in the cache expires.</param>
public sealed class UrlBundleLoader(string url, string assetName, bool ignoreCacheExpired, bool loadFromServer, int numCachedHours) : ResourceLoader
{
    public UrlBundleLoader(string url, string assetName, bool ignoreCacheExpired, bool loadFromServer)
        : this(url, assetName, ignoreCacheExpired, loadFromServer, GameConfig.NUM_HOUR_EXPIRE_SONGDATA)
    {
    }

    public string Url => url;

    public string AssetName => assetName;

    /// <summary>Bundle that was used last. It is closed, but what was loaded from it stays usable.</summary>
    public Bundle? Bundle { get; private set; }

    private static IFileDownloadClient Client => ApplicationClient.Instance.FileDownloaderClient;

    public bool IsCached() => Client.HasValidCache(url, allowToCache: true, numCachedHours);

    public override IEnumerator Load<T>(Action<T?>? onSuccess = null, Action? onFailure = null) where T : class
    {
        DebugLogger.Log($"START LOAD BUNDLE FROM URL: {url}, {assetName}");
        if (url.Length == 0 || assetName.Length == 0)
        {
            yield return Fail(onFailure);
            yield break;
        }

        var steps = loadFromServer
            ? Client.DownloadBundle(url, allowToCache: true, numCachedHours)
            : Client.LoadCachedBundle(url, ignoreCacheExpired, numCachedHours);
        foreach (var result in steps)
        {
            switch (result)
            {
                case LoadedBundleResult { bundle: { } bundle }:
                    Bundle = bundle;
                    bool isThere = TryLoad<T>(bundle, assetName, out var loaded);
                    bundle.Dispose();
                    yield return isThere ? Succeed(loaded, onSuccess) : Fail(onFailure);
                    yield break;
                case LoadedBundleResult:
                    yield return Fail(onFailure);
                    yield break;
                case DownloadErrorResult:
                    DebugLogger.Log($"Couldn't load pack {assetName} : {url} from {(loadFromServer ? "server" : "cache")}");
                    yield return Fail(onFailure);
                    yield break;
                default:
                    yield return result;
                    break;
            }
        }
    }
}

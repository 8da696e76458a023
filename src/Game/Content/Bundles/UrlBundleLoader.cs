using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Content;

/// <summary>Loads from a bundle that was downloaded, now or earlier. Download progress is passed on.</summary>
/// <param name="url">Of the bundle.</param>
/// <param name="assetName">What the name of the asset contains.</param>
/// <param name="ignoreCacheExpired">Without a server, an old bundle will do.</param>
/// <param name="loadFromServer">False: only what has been downloaded.</param>
/// <param name="numCachedHours">Older bundles are fetched again.</param>
public sealed class UrlBundleLoader(string url, string assetName, bool ignoreCacheExpired, bool loadFromServer, int numCachedHours) : ResourceLoader
{
    public UrlBundleLoader(string url, string assetName, bool ignoreCacheExpired, bool loadFromServer)
        : this(url, assetName, ignoreCacheExpired, loadFromServer, GameConfig.NUM_HOUR_EXPIRE_SONGDATA)
    {
    }

    public string Url => url;

    public string AssetName => assetName;

    /// <summary>The bundle of the last download; closed, but what was loaded from it stays.</summary>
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
        foreach (object? value in steps)
        {
            switch (value)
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
                    yield return value;
                    break;
            }
        }
    }
}

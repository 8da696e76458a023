using System.Collections;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Characters;

/// <summary>Brings whole collections from the content server.</summary>
public static class CloudAssetLoader
{
    /// <summary>An old copy will do: it is newer than what is packed.</summary>
    public static IEnumerator LoadFromCache<T>(string assetName, string url, Action<T> onLoaded) where T : class =>
        Load(assetName, url, isFromServer: false, onLoaded);

    /// <summary>Asks the server, unless there is a fresh copy.</summary>
    public static IEnumerator Download<T>(string assetName, string url, Action<T> onLoaded) where T : class =>
        Load(assetName, url, isFromServer: true, onLoaded);

    public static void DeleteDownloaded(ICloudAssetObject asset) => DeleteDownloaded(asset.CloudAssetUrl);

    public static void DeleteDownloaded(string url)
    {
        if (ContentAddress.Find(url) is { Length: > 0 } address)
            ApplicationClient.Instance.FileDownloaderClient.DeleteCachedFile(address);
    }

    /// <summary>Ends without a call if there is no address or nothing can be had.</summary>
    private static IEnumerator Load<T>(string assetName, string url, bool isFromServer, Action<T> onLoaded) where T : class
    {
        string address = ContentAddress.Find(url);
        if (address.Length == 0)
            return Enumerable.Empty<object>().GetEnumerator();
        var loader = new UrlBundleLoader(address, assetName, ignoreCacheExpired: !isFromServer, isFromServer, GameConfig.NUM_HOUR_EXPIRE_SONGDATA);
        return loader.Load<T>(loaded => onLoaded(loaded!));
    }
}

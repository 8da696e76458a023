using System.Collections;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Characters;

/// <summary>Loads whole collections from the content server, or copies of them that are on this device.</summary>
public static class CloudAssetLoader
{
    /// <summary>Loads the copy on this device, however old it is: it is still newer than the packed collection.</summary>
    public static IEnumerator LoadFromCache<T>(string assetName, string url, Action<T> onLoaded) where T : class =>
        Load(assetName, url, isFromServer: false, onLoaded);

    /// <summary>Loads from the server, unless the copy on this device is fresh.</summary>
    public static IEnumerator Download<T>(string assetName, string url, Action<T> onLoaded) where T : class =>
        Load(assetName, url, isFromServer: true, onLoaded);

    public static void DeleteDownloaded(ICloudAssetObject asset) => DeleteDownloaded(asset.CloudAssetUrl);

    public static void DeleteDownloaded(string url)
    {
        if (ContentAddress.Find(url) is { Length: > 0 } address)
            ApplicationClient.Instance.FileDownloaderClient.DeleteCachedFile(address);
    }

    /// <summary>Doesn't call <paramref name="onLoaded"/> if there is no address or nothing can be loaded.</summary>
    private static IEnumerator Load<T>(string assetName, string url, bool isFromServer, Action<T> onLoaded) where T : class
    {
        string address = ContentAddress.Find(url);
        if (address.Length == 0)
            return Enumerable.Empty<object>().GetEnumerator();
        var loader = new UrlBundleLoader(address, assetName, ignoreCacheExpired: !isFromServer, isFromServer, GameConfig.NUM_HOUR_EXPIRE_SONGDATA);
        return loader.Load<T>(loaded => onLoaded(loaded!));
    }
}

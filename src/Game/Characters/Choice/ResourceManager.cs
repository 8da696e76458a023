using System.Collections;
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>All characters by role. The content server may offer a newer version.</summary>
public sealed class ResourceManager
{
    private const string AssetName = "resourceManager";

    public CharacterResourceCollection? players, companions, opponents;
    public string assetUrl = "";

    [JsonIgnore]
    public bool HasCompanions => companions is not null;

    /// <summary>Yields the version that was downloaded last, if there is one.</summary>
    public static IEnumerator LoadFromCache() => GameConfig.IS_CALL_API_REQUEST < 1 ? Nothing() : Load(isFromServer: false);

    /// <summary>Yields the server's version, if there is one.</summary>
    public static IEnumerator Download()
    {
        if (GameConfig.CHARACTER_CLOUD_URL.Length > 0)
            Log.Info("DOWNLOAD CHARACTER: " + GameConfig.CHARACTER_CLOUD_URL);
        return Load(isFromServer: true);
    }

    public static void DeleteDownloadedFile() => CloudAssetLoader.DeleteDownloaded(GameConfig.CHARACTER_CLOUD_URL);

    private static IEnumerator Load(bool isFromServer) => GameConfig.CHARACTER_CLOUD_URL.Length == 0 ? Nothing()
        : new UrlBundleLoader(GameConfig.CHARACTER_CLOUD_URL, AssetName, ignoreCacheExpired: !isFromServer, isFromServer).Load<ResourceManager>();

    private static IEnumerator Nothing()
    {
        yield break;
    }
}

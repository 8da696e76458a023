using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Loads an object from a bundle that is packed with the game.</summary>
public sealed class StreamingAssetLoader : ResourceLoader
{
    private StreamingAssetLoader(string bundlePath, string assetName) => (BundlePath, AssetName) = (bundlePath, assetName);

    /// <summary>Address of the bundle; empty if there is none.</summary>
    public string BundlePath { get; }

    /// <summary>Name of the asset, or a part of it.</summary>
    public string AssetName { get; }

    public static StreamingAssetLoader Create(string bundleFile, string assetName) =>
        new(bundleFile.Length == 0 ? "" : AssetPathUtil.GetStreamingAssetUrl(bundleFile), assetName);

    public override IEnumerator Load<T>(Action<T?>? onSuccess = null, Action? onFailure = null) where T : class
    {
        if (BundlePath.Length == 0)
        {
            yield return Fail(onFailure);
            yield break;
        }

        DebugLogger.Log("START LOAD OBJECT FROM STREAMING ASSET: " + BundlePath);
        var opening = BundleFile.OpenPackedAsync(BundlePath);
        yield return opening;
        using var bundle = opening.Result;
        yield return bundle is not null && TryLoad<T>(bundle, AssetName, out var loaded) ? Succeed(loaded, onSuccess) : Fail(onFailure);
    }
}

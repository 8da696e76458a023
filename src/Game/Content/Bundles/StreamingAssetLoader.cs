using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Loads from a bundle that lies packed beside the assets.</summary>
public sealed class StreamingAssetLoader : ResourceLoader
{
    private StreamingAssetLoader(string bundlePath, string assetName) => (BundlePath, AssetName) = (bundlePath, assetName);

    /// <summary>The address of the bundle, or empty.</summary>
    public string BundlePath { get; }

    /// <summary>What the name of the asset contains.</summary>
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

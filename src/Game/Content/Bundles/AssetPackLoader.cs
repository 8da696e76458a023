using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Placeholder for the packs that some stores deliver on demand. It always fails, so that the next source is tried.</summary>
public sealed class AssetPackLoader(string assetName, string packName) : ResourceLoader
{
    public string AssetName => assetName;

    public static bool IsCached(string assetName, string packName) => false;

    public override IEnumerator Load<T>(Action<T?>? onSuccess = null, Action? onFailure = null) where T : class
    {
        DebugLogger.Log($"START LOAD BUNDLE FROM GG DELIVERY: {packName}, {assetName}");
        yield return Fail(onFailure);
    }
}

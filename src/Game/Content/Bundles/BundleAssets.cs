using Engine;

namespace LanternBeat.Content;

/// <summary>Finds assets of a bundle by the short names that catalogues use.</summary>
internal static class BundleAssets
{
    /// <summary>Returns the asset in the file of exactly this name, or else in the first file whose path contains it. Null if there is none.</summary>
    public static T? Load<T>(Bundle bundle, string assetName) where T : class =>
        Exact<T>(bundle, assetName) ?? FirstOf<T>(bundle, path => path.Contains(assetName, StringComparison.OrdinalIgnoreCase));

    public static T? Exact<T>(Bundle bundle, string assetName) where T : class =>
        FirstOf<T>(bundle, path => Path.GetFileName(path).Equals(assetName, StringComparison.OrdinalIgnoreCase));

    // A stage and its chart may share a name; the type tells them apart.
    private static T? FirstOf<T>(Bundle bundle, Func<string, bool> isWanted) where T : class =>
        bundle.Paths.Where(isWanted).Select(path => Read<T>(bundle, path)).FirstOrDefault(asset => asset is not null);

    /// <summary>Returns null if the asset is faulty, because downloaded bundles may contain anything.</summary>
    private static T? Read<T>(Bundle bundle, string path) where T : class
    {
        try
        {
            return bundle.Load<T>(path);
        }
        catch (AssetException wrong)
        {
            Log.Error(wrong.Message);
            return null;
        }
    }
}

using Engine;

namespace LanternBeat.Content;

/// <summary>Finds assets of a bundle by the short names that catalogues use.</summary>
internal static class BundleAssets
{
    /// <summary>A file of exactly that name, else the first whose path contains it. Null if there is none.</summary>
    public static string? Choose(Bundle bundle, string assetName)
    {
        string? containing = null;
        foreach (string path in bundle.Paths)
        {
            if (Path.GetFileName(path).Equals(assetName, StringComparison.OrdinalIgnoreCase))
                return path;
            if (containing is null && path.Contains(assetName, StringComparison.OrdinalIgnoreCase))
                containing = path;
        }

        return containing;
    }
}

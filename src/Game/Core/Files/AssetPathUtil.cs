using Engine;

namespace LanternBeat.Core;

/// <summary>Addresses of files that are already here, for whoever downloads by address.</summary>
public static class AssetPathUtil
{
    /// <summary>Of a file that comes with the program.</summary>
    public static string GetStreamingAssetUrl(string relativePath) => ToFileUrl(Path.Combine(Resources.Folder ?? "", relativePath));

    /// <summary>What is an address of a file already stays as it is.</summary>
    public static string ToFileUrl(string path) =>
        path.StartsWith("file", StringComparison.Ordinal) || path.StartsWith("jar:file", StringComparison.Ordinal)
            ? path : new Uri(Path.GetFullPath(path)).AbsoluteUri;   // names of downloads may hold a % or #
}

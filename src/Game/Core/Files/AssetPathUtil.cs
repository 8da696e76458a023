using Engine;

namespace LanternBeat.Core;

/// <summary>Makes addresses of local files, for code that loads files by address.</summary>
public static class AssetPathUtil
{
    /// <summary>Returns the address of a file that is packed with the game.</summary>
    public static string GetStreamingAssetUrl(string relativePath) => ToFileUrl(Path.Combine(Resources.Folder ?? "", relativePath));

    /// <summary>Turns a path into an address. If it is one already, it is returned unchanged.</summary>
    public static string ToFileUrl(string path) =>
        path.StartsWith("file", StringComparison.Ordinal) || path.StartsWith("jar:file", StringComparison.Ordinal)
            ? path : new Uri(Path.GetFullPath(path)).AbsoluteUri;   // escapes characters such as % and # in names
}

using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Catalogues name most files without a server, so that they serve wherever the content lies.</summary>
internal static class ContentAddress
{
    /// <summary>On the content server or, while none is set, among the files packed with the game. Empty if it is nowhere.</summary>
    public static string Find(string? address)
    {
        if (string.IsNullOrEmpty(address) || address.Contains("://", StringComparison.Ordinal))
            return address ?? "";
        if (GameConfig.CONTENT_HOST.Length > 0)
            return $"{GameConfig.CONTENT_HOST.TrimEnd('/')}/{address}";
        return FindPacked(address);
    }

    /// <summary>The same for an address that somebody else wrote: only from the web, or from where the rest of the content lies.</summary>
    public static string FindForeign(string address) => Application.IsLink(address) || !address.Contains(':', StringComparison.Ordinal) ? Find(address) : "";

    /// <summary>A file packed with the game, or empty.</summary>
    public static string FindPacked(string? address) =>
        address is not null && Resources.Folder is { } folder && SafePath.Below(folder, address) is { } path && File.Exists(path) ? AssetPathUtil.ToFileUrl(path) : "";
}

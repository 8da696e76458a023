using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Completes the addresses of files. Catalogues name most files without a server, so that the content can move to another one.</summary>
internal static class ContentAddress
{
    /// <summary>Returns the address on the content server, or among the packed files if no server is set. Complete addresses don't change. Empty if there is no such file.</summary>
    public static string Find(string? address)
    {
        if (string.IsNullOrEmpty(address) || address.Contains("://", StringComparison.Ordinal))
            return address ?? "";
        if (GameConfig.CONTENT_HOST.Length > 0)
            return $"{GameConfig.CONTENT_HOST.TrimEnd('/')}/{address}";
        return FindPacked(address);
    }

    /// <summary>Completes an address that somebody else has written. Only web addresses and names without a server are allowed; all others give an empty text.</summary>
    public static string FindForeign(string address) => Application.IsLink(address) || !address.Contains(':', StringComparison.Ordinal) ? Find(address) : "";

    /// <summary>Returns the address of a file that is packed with the game, or an empty text if there is none.</summary>
    public static string FindPacked(string? address) =>
        address is not null && Resources.Folder is { } folder && SafePath.Below(folder, address) is { } path && File.Exists(path) ? AssetPathUtil.ToFileUrl(path) : "";
}

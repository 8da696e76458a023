using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace LanternBeat.Core;

// Names of files.
public static partial class GameUtils
{
    private const int LongestCacheName = 120;

    /// <summary>Of the files of a song. Charts have other endings.</summary>
    public static string GetDifficultySuffix(int difficulty) => difficulty switch { 0 => "-easy", 2 => "-hard", 3 => "-hell", _ => "" };

    public static string SanitizeFileName(string text) => NotForFileNames().Replace(text, "");

    /// <summary>Where in the data folder the file of an address is kept; an empty text if that is no address.</summary>
    public static string GetCachePathForUrl(string url, string folder)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address))
        {
            Log.Error($"No file can be kept for this address - {url}");
            return "";
        }

        // Addresses that differ in their query or in a removed letter are different files.
        string mark = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url)).AsSpan(0, 8));
        string place = $"{folder}/{NotForFolders().Replace(address.Host, "")}";
        string name = NotForFolders().Replace(address.AbsolutePath, "").Replace(".", "", StringComparison.Ordinal).Trim('/');
        string? path = name.Length <= LongestCacheName ? DataFiles.PathOf($"{place}/{name}-{mark}") : null;
        return path ?? DataFiles.PathOf($"{folder}/{mark}") ?? "";
    }

    [GeneratedRegex("[^a-zA-Z0-9_.]+")]
    private static partial Regex NotForFileNames();

    [GeneratedRegex(@"[@$%^*&'(\s)<>#]")]
    private static partial Regex NotForFolders();
}

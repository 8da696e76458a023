using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace LanternBeat.Core;

// File names.
public static partial class GameUtils
{
    private const int LongestCacheName = 120;

    /// <summary>Suffix of a song's downloads for a difficulty. The charts have other suffixes.</summary>
    public static string GetDifficultySuffix(int difficulty) => difficulty switch { 0 => "-easy", 2 => "-hard", 3 => "-hell", _ => "" };

    /// <summary>Suffix of chart and stage names for a difficulty. Hell uses the charts of hard.</summary>
    public static string GetDifficultyText(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => "-easy",
        GameDifficultMode.hard or GameDifficultMode.hell => "-hard",
        _ => "",
    };

    public static string SanitizeFileName(string text) => NotForFileNames().Replace(text, "");

    /// <summary>Returns the full path at which the file of an address is cached, or an empty text if the address isn't valid.</summary>
    public static string GetCachePathForUrl(string url, string folder)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address))
        {
            Log.Error($"No file can be kept for this address - {url}");
            return "";
        }

        // The hash tells addresses apart that differ only in their query or in a removed character.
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

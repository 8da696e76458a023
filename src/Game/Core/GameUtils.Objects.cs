using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace LanternBeat.Core;

public static partial class GameUtils
{
    private const int LongestCacheName = 120;

    /// <summary>At the end of the frame.</summary>
    public static void DestroyChildren(SceneObject o)
    {
        foreach (var child in o.Children)
            child.Destroy();
    }

    /// <summary>Destroys every active object that carries such a component, the given one included.</summary>
    public static void DestroyChildrenWithComponent<T>(SceneObject o) where T : Component
    {
        var found = new List<T>();
        o.GetAllBelow(found, alsoInactive: false);
        foreach (var component in found)
            component.Object.Destroy();
    }

    /// <summary>At once. The component must be there.</summary>
    public static void DestroyComponent<T>(SceneObject o) where T : Component => o.Remove(o.Need<T>());

    public static void SetParentUnitScale(SceneObject child, SceneObject parent)
    {
        child.SetParent(parent, stayInPlace: true);
        child.LocalScale = Vector3.One;
    }

    /// <summary>Silences what the scene file has wired to a click, and what code has added.</summary>
    public static void ClearButtonListeners(Button button)
    {
        button.onClick.ClearWired();
        button.onClick.Clear();
    }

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

    [GeneratedRegex(@"[@$%^*&'(\s)<>#]")]
    private static partial Regex NotForFolders();
}

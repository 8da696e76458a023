namespace Engine;

/// <summary>Paths in the data folder. Names may come from downloads and addresses, so this prevents path traversal.</summary>
public static class DataFiles
{
    /// <summary>Returns the full path for a name such as <c>bundles/first-lantern</c>, or null if it would lead out of the folder.</summary>
    public static string? PathOf(string name) => SafePath.Below(Application.DataFolder, name.TrimStart('/'));

    /// <summary>Whether a full path is below the folder. The folder itself isn't.</summary>
    public static bool Holds(string path) => IsBelow(Application.DataFolder, path);

    internal static bool IsBelow(string folder, string path)
    {
        if (path.Contains('\0', StringComparison.Ordinal))
            return false;
        string relative = Path.GetRelativePath(folder, Path.GetFullPath(path, folder));
        return relative != "." && !Path.IsPathRooted(relative) && relative.Split('/', '\\')[0] != "..";
    }
}

namespace Engine;

/// <summary>What the program keeps in its data folder. Names come from downloads and addresses, so none may lead out of it.</summary>
public static class DataFiles
{
    /// <summary>The full path for a name such as <c>bundles/first-lantern</c>, or null if it would lead elsewhere.</summary>
    public static string? PathOf(string name) => SafePath.Below(Application.DataFolder, name.TrimStart('/'));

    /// <summary>True for a full path below the folder, but not for the folder itself.</summary>
    public static bool Holds(string path) => IsBelow(Application.DataFolder, path);

    internal static bool IsBelow(string folder, string path)
    {
        if (path.Contains('\0', StringComparison.Ordinal))
            return false;
        string step = Path.GetRelativePath(folder, Path.GetFullPath(path, folder));
        return step != "." && !Path.IsPathRooted(step) && step.Split('/', '\\')[0] != "..";
    }
}

using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Finds music that was downloaded or placed next to the game.</summary>
internal static class SongFiles
{
    private const string Folder = "MusicData/";

    private static readonly string[] Extensions = [".mp3", ".ogg"];

    /// <summary>Returns null if there is no such file.</summary>
    public static Sound? Find(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        foreach (string extension in Extensions)
            if (DataFiles.PathOf(Folder + name + extension) is { } path && File.Exists(path))
                return Sound.Open(path);
        return Resources.Load<Sound>(Folder + name);
    }
}

using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Music that was downloaded or put beside the game, by the name of its file.</summary>
internal static class SongFiles
{
    private const string Folder = "MusicData/";

    private static readonly string[] Endings = [".mp3", ".ogg"];

    /// <summary>Null if there is no such file.</summary>
    public static Sound? Find(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        foreach (string ending in Endings)
            if (DataFiles.PathOf(Folder + name + ending) is { } path && File.Exists(path))
                return Sound.Open(path);
        return Resources.Load<Sound>(Folder + name);
    }
}

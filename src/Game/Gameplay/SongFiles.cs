using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Music that was downloaded or put beside the game, by the name of its file.</summary>
internal static class SongFiles
{
    private const string Folder = "MusicData/";

    /// <summary>Null if there is no such file.</summary>
    public static Sound? Find(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        if (DataFiles.PathOf(Folder + name + ".ogg") is { } path && File.Exists(path))
            return Sound.Open(path);
        return Resources.Load<Sound>(Folder + name);
    }
}

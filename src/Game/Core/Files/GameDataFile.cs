using System.Text;
using Engine;

namespace LanternBeat.Core;

/// <summary>Saves the results of authoring tools as JSON in the data folder.</summary>
public static class GameDataFile
{
    /// <summary>Throws if the file can't be written. The old file is then kept.</summary>
    /// <param name="data">Replaces the whole file.</param>
    /// <param name="name">File name without its extension, such as the id of a song.</param>
    public static void Save(object data, string? name = null)
    {
        string path = DataFiles.PathOf($"{name ?? "gamedata"}.dat") ?? throw new ArgumentException($"'{name}' can't name a file.", nameof(name));
        AtomicFile.Write(path, Encoding.UTF8.GetBytes(GameUtils.ToPrettyJson(data)));
    }
}

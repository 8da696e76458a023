using System.Text;
using Engine;

namespace LanternBeat.Core;

/// <summary>What authoring tools leave in the data folder, as JSON.</summary>
public static class GameDataFile
{
    /// <summary>Throws if the file can't be written; then an earlier one stays.</summary>
    /// <param name="data">Replaces all that was in the file.</param>
    /// <param name="name">Without ending, such as the id of a song.</param>
    public static void Save(object data, string? name = null)
    {
        string path = DataFiles.PathOf($"{name ?? "gamedata"}.dat") ?? throw new ArgumentException($"'{name}' can't name a file.", nameof(name));
        AtomicFile.Write(path, Encoding.UTF8.GetBytes(GameUtils.ToPrettyJson(data)));
    }
}

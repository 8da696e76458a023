using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// Questions about the songs of the current list.
public sealed partial class GameStatic
{
    private static List<Song> Songs => LevelController.ins?.listSong ?? [];

    /// <summary>The song is in the catalogue, or its chart has been downloaded.</summary>
    public static bool hasSongData(string songId) =>
        GameHelper.ContainsIgnoreCase(Songs.Select(song => song.id), songId) || IsFile($"{songId}.json");

    private static Song? GetNeighbour(string songId, int step)
    {
        int place = Songs.FindIndex(song => song.id == songId);
        return place < 0 ? null : Songs.ElementAtOrDefault(place + step);
    }

    private static bool IsFile(string name) => DataFiles.PathOf(name) is { } path && File.Exists(path);
}

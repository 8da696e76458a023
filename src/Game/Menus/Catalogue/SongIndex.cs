using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>Finds songs of a list by id and week without walking through it.</summary>
internal sealed class SongIndex
{
    private readonly Dictionary<string, int> places = [];
    private readonly ILookup<int, Song> weeks;
    private readonly ILookup<string, Song> weekIds;

    public SongIndex(List<Song> songs)
    {
        for (int i = 0; i < songs.Count; i++)
            places.TryAdd(songs[i].id, i);
        weeks = songs.ToLookup(s => s.week);
        weekIds = songs.ToLookup(s => s.weekId);
    }

    /// <summary>Of the first song with that id; -1 when there is none.</summary>
    public int Find(string id) => places.GetValueOrDefault(id, -1);

    public IEnumerable<Song> OfWeek(int week) => weeks[week];

    public IEnumerable<Song> OfWeek(string weekId) => weekIds[weekId];
}

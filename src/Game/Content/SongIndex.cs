namespace LanternBeat.Content;

/// <summary>Finds the songs of a list by id or week without searching the whole list.</summary>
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

    /// <summary>Returns the index of the first song with this id, or -1.</summary>
    public int Find(string id) => places.GetValueOrDefault(id, -1);

    public IEnumerable<Song> OfWeek(int week) => weeks[week];

    public IEnumerable<Song> OfWeek(string weekId) => weekIds[weekId];
}

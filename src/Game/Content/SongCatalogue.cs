using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>All songs, weeks and events of the game. Made from the data of a catalogue, and replaced as a whole by a newer one.</summary>
public sealed class SongCatalogue
{
    private static readonly RunValue<SongCatalogue> current = new(new(new()));

    private readonly SongIndex index;
    private readonly HashSet<string> hiddenWeeks;

    public SongCatalogue(SongData data)
    {
        Data = data;
        Songs = SortByMods(data.listSong);
        CoinPrices.Set(Songs);
        NumberWeeks(Songs);
        index = new(Songs);
        hiddenWeeks = EventWeeks;
        WeekMap = new(Songs, hiddenWeeks, data.weeksRelationships);
        NewSongCreatedDate = NewestOf(Show(SongSet.All)) is [.., var last] ? last.CreatedDate : DateTime.UtcNow;
    }

    /// <summary>The catalogue in use. It stays the same during a play and its result.</summary>
    public static SongCatalogue Current { get => current.Value; set => current.Value = value; }

    public SongData Data { get; }

    /// <summary>Sorted by pack (<c>modId</c>). Don't change this list: it may be the loaded one.</summary>
    public List<Song> Songs { get; }

    /// <summary>The weeks of the story, sorted by number.</summary>
    public List<WeekInfo> Weeks => WeekMap.Weeks;

    /// <summary>Songs made on this day or later are shown as new.</summary>
    public DateTime NewSongCreatedDate { get; }

    /// <summary>The running events, in the order of the data.</summary>
    public List<EventDataMaster> RunningEvents =>
        GameConfig.EVENT_SYSTEM_ENABLE == 0 ? [] : Data.eventDataMasters.FindAll(static e => Season.IsOn(e.startTime, e.endTime));

    /// <summary>Ids of the weeks that belong to running events. Ordinary lists leave them out.</summary>
    public HashSet<string> EventWeeks => [.. RunningEvents.SelectMany(static e => e.eventWeeksData).Select(static w => w.weekId)];

    /// <summary>Whether an event has begun or ended since the weeks of the story were collected.</summary>
    public bool IsOutdated => !hiddenWeeks.SetEquals(EventWeeks);

    /// <summary>Songs whose stages players can choose for other songs.</summary>
    public IEnumerable<Song> StageChoices => Show(SongSet.All).Where(static s => s.isSelectBackground);

    /// <summary>Songs whose music players can choose for other songs.</summary>
    public IEnumerable<Song> MusicChoices => Show(SongSet.All).Where(static s => s.id != Song.TutorialId);

    internal WeekMap WeekMap { get; }

    public Song? Find(string id) => index.Find(id) is >= 0 and var place ? Songs[place] : null;

    /// <summary>Returns the first song of a pack or week, or null.</summary>
    public Song? FindFirst(string modOrWeekId) => modOrWeekId.Length == 0 ? null : Songs.Find(s => s.modId == modOrWeekId || s.weekId == modOrWeekId);

    public static List<Song> NewestOf(IEnumerable<Song> songs) => [.. songs.OrderByDescending(static s => s.CreatedDate).Take(GameConfig.NUM_SONGS_NEW_IN_LIST)];

    /// <summary>Returns the songs that a mode shows. Events and the character test have their own catalogues, which aren't handled here.</summary>
    public List<Song> Show(SongSet songs)
    {
        var hidden = EventWeeks;
        bool IsStory(Song s) => !s.isFreePlayOnly && !hidden.Contains(s.weekId);
        return songs switch
        {
            SongSet.Story => Songs.FindAll(IsStory),
            SongSet.Rising => Songs.FindAll(s => s.hasNoteUpMode && !s.isFreePlayOnly),
            SongSet.RisingStory => Songs.FindAll(s => s.hasNoteUpMode && IsStory(s)),
            _ => Songs.FindAll(s => !hidden.Contains(s.weekId)),
        };
    }

    /// <summary>Returns copies of an event's songs, with its weeks numbered from 0.</summary>
    public List<Song> SongsOf(EventDataMaster chosen) =>
        [.. chosen.eventWeeksData.SelectMany((week, i) => Songs.Where(s => s.weekId == week.weekId).Select(s => new Song(s) { week = i }))];

    private static List<Song> SortByMods(List<Song> songs)
    {
        if (GameConfig.LIST_MOD_ID_SORTED.Length == 0)
            return songs;
        string[] order = GameConfig.LIST_MOD_ID_SORTED.Split(',');
        var mods = songs.ToLookup(s => s.ModOrWeekId);
        return [.. order.Distinct().SelectMany(mod => mods[mod]), .. songs.Where(s => !order.Contains(s.ModOrWeekId))];
    }

    private static void NumberWeeks(List<Song> songs)
    {
        int week = -1;
        string weekId = "";
        foreach (var song in songs)
        {
            if (song.weekId != weekId)
                week++;
            (weekId, song.week) = (song.weekId, week);
        }
    }
}

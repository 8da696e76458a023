using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Progression;

namespace LanternBeat.Menus;

/// <summary>All songs of the game. <see cref="LevelController"/> keeps what the player has chosen among them.</summary>
internal sealed class SongCatalogue
{
    public SongCatalogue(SongData data)
    {
        Songs = SortByMods(data.listSong);
        CoinPrices.Set(Songs);
        NumberWeeks(Songs);
    }

    /// <summary>Sorted by pack. Don't change this list: it may be the loaded one.</summary>
    public List<Song> Songs { get; }

    /// <summary>Returns the last downloaded catalogue, or null if there is none or it can't be read.</summary>
    public static SongData? Downloaded()
    {
        string path = SongData.AbsoluteCachedSongDataAssetPath;
        if (!DataStores.Instance.FileStore.FileExists(path))
            return null;
        if (SongDataFile.Read(path) is { } cached)
        {
            cached.ClearExpiredSongAssets();
            DebugLogger.Log("Load list song from cache");
            return cached;
        }

        Log.Error("The downloaded catalogue can't be used; the packed one takes its place.");
        DataStores.Instance.FileStore.DeleteFile(path);
        return null;
    }

    /// <summary>Returns the songs that a mode shows. Events and the character test have their own catalogues, which aren't handled here.</summary>
    public List<Song> Show(SongSet songs, EventService events)
    {
        var hidden = events.GetEventWeekIds().ToHashSet();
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

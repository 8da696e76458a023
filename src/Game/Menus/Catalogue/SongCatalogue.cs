using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Progression;

namespace LanternBeat.Menus;

/// <summary>All songs that there are. What the player has chosen among them is a matter of <see cref="LevelController"/>.</summary>
internal sealed class SongCatalogue
{
    public SongCatalogue(SongData data)
    {
        Songs = SortByMods(data.listSong);
        CoinPrices.Set(Songs);
        NumberWeeks(Songs);
    }

    /// <summary>By mods. May be the list that was loaded: never change it.</summary>
    public List<Song> Songs { get; }

    /// <summary>The catalogue that was downloaded last, if it still is one.</summary>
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

    /// <summary>What a mode shows, but for those that have a catalogue of their own.</summary>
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

    /// <summary>The songs of an event, whose weeks are counted anew.</summary>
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

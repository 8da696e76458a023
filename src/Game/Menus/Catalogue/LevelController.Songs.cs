using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

// The songs that the current mode shows.
public sealed partial class LevelController
{
    private SongIndex index = new([]);
    private bool mustPrepare;
    private SongData? arrived;

    /// <summary>All songs of the catalogue, sorted by pack (<c>modId</c>).</summary>
    public List<Song> allSongs => SongCatalogue.Current.Songs;

    /// <summary>The songs of the current mode.</summary>
    public List<Song> listSong { get; private set; } = [];

    /// <summary>Whether the list must be rebuilt as soon as no play uses it.</summary>
    public bool needUpdateListSong { get; set; }

    /// <summary>Whether the list must be rebuilt, and no play or result screen needs the old one any more.</summary>
    public bool CanUpdateListSongInScene(string scene) => needUpdateListSong && !ModeInfo.IsPlayOrResult(scene);

    /// <summary>Replaces the catalogue, at once or when the running play is over.</summary>
    public void PrepareListSong(SongData data)
    {
        arrived = data;
        PrepareWhenFree();
    }

    public void PrepareListSong()
    {
        mustPrepare = false;
        (songData, arrived) = (arrived ?? songData, null);
        if (songData is not null)
        {
            var before = weeks;
            SongCatalogue.Current = new(songData);
            FollowWeeks(before);
        }

        UpdateListSong();
        DebugLogger.Log($"Prepare list song done  new songs {SongCatalogue.NewestOf(listSong).Count}");
    }

    public void UpdateSongDataAds(SongData data)
    {
        songDataAds = data;
        data.listSong.ForEach(s => s.songType = SongType.ADS);
    }

    /// <summary>Deletes all downloaded catalogues and songs.</summary>
    public void ClearAllCachedSongAssets()
    {
        DataStores.Instance.FileStore.DeleteFile(SongData.AbsoluteCachedSongDataAssetPath);
        DataStores.Instance.FileStore.DeleteFile(SongData.AbsoluteCachedSongDataAdsAssetPath);
        songData?.ClearAllSongAssets();
        songDataAds?.ClearAllSongAssets();
    }

    /// <summary>Rebuilds the list of the current mode. The current song is kept, even if it has another index now.</summary>
    public void UpdateListSong()
    {
        if (mustPrepare)
        {
            PrepareListSong();
            return;
        }

        Show(mode.Songs switch
        {
            SongSet.Event => eventService.SelectedEvent is { } chosen ? SongCatalogue.Current.SongsOf(chosen) : listSong,
            SongSet.CharacterTest => [.. songDataCharacterTest?.listSong ?? []],
            var songs => SongCatalogue.Current.Show(songs),
        });
    }

    /// <summary>Replaces the songs of a week, given as <c>week:song,song</c>. <c>all</c> as the week replaces the whole list.</summary>
    public void ChangeListSongWeek(string change)
    {
        string[] parts = change.Split(':');
        if (parts.Length < 2)
        {
            DebugLogger.LogError("No week and songs: " + change);
            return;
        }

        var songs = parts[1].Split(',').Select(SongCatalogue.Current.Find).OfType<Song>().ToList();
        if (parts[0] != "all")
        {
            int place = listSong.FindIndex(s => s.weekId == parts[0]);
            var others = listSong.FindAll(s => s.weekId != parts[0]);
            others.InsertRange(place < 0 ? others.Count : place, songs);
            songs = others;
        }

        Show(songs);
    }

    /// <summary>Returns songs to play after this one: the next song first, then others of its week and some new, popular and random ones.</summary>
    public List<Song> GetListSongRecommend(Song played)
    {
        var hot = SongCatalogue.Current.Data.listHotSongsID;
        List<Song> songs =
        [
            .. index.OfWeek(played.weekId)
                .Concat(Dice.Draw(SongCatalogue.NewestOf(listSong), 3))
                .Concat(Dice.Draw(listSong.Where(s => hot.Contains(s.id)), 3))
                .Distinct().Where(s => s != played),
        ];
        songs.AddRange(Dice.Draw(listSong.Except(songs).Where(s => s != played), Math.Max(0, 10 - songs.Count)));

        if (GetNextSong() is { } next)
        {
            songs.Remove(next);
            songs.Insert(0, next);
        }

        return songs;
    }

    /// <summary>Returns a song of the current mode.</summary>
    public Song? GetSong(string id) => index.Find(id) is >= 0 and var place ? listSong[place] : null;

    /// <summary>Returns the song at this index. After the last song it starts over with the first.</summary>
    public Song GetSongByIndex(int place) => listSong[place % listSong.Count];

    public List<Song> GetWeekSong(int week) => [.. index.OfWeek(week)];

    public List<Song> GetWeekSong(string weekId) => [.. index.OfWeek(weekId)];

    /// <summary>Returns the songs of a week that this mode can use: the second character test needs vocals.</summary>
    public List<Song> GetWeekSong(int week, GameMode mode) =>
        [.. index.OfWeek(week).Where(s => mode != GameMode.CharacterTestV2 || s.hasVocal)];

    public List<Song> GetWeekSong(string weekId, GameMode mode) => GetWeekSong(weekId);

    /// <summary>Returns the number of the last week that has songs.</summary>
    public int GetMaxWeekLocal() => listSong.Count == 0 ? 0 : Math.Min(listSong[^1].week, GameConfig.MAX_WEEK_SHOW_IN_GAME);

    /// <summary>Returns the number of the last week, including weeks that so far only a banner announces.</summary>
    public int GetMaxWeek() => GetMaxWeekLocal() + BannerAds.listWeekBanner.Count;

    /// <summary>Returns the index of the banner that announces the current week; negative if the week already has songs.</summary>
    public int GetWeekBannerIndex() => currentWeek - GetMaxWeekLocal() - 1;

    /// <summary>Makes up for updates that had to wait for the end of a play.</summary>
    private void OnSceneEntered(string scene)
    {
        if (!ModeInfo.IsPlayOrResult(scene))
        {
            EndPlay();
            if (SongCatalogue.Current.IsOutdated)
                PrepareWhenFree();
        }

        if (!CanUpdateListSongInScene(scene))
            return;
        UpdateListSong();
        needUpdateListSong = false;
    }

    private void PrepareWhenFree()
    {
        mustPrepare = true;
        needUpdateListSong = !isPlayOver || ModeInfo.IsPlayOrResult(Scenes.ActiveName);   // a play that has begun may still be loading its scene
        if (!needUpdateListSong)
            UpdateListSong();
    }

    private void Show(List<Song> songs)
    {
        (listSong, index) = (songs, new(songs));
        FindCurrentSong();
    }
}

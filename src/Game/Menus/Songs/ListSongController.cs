using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Lists the songs that match the tab and the search. One of them is chosen.</summary>
public sealed class ListSongController : Component, IListSource
{
    // Kinds of lists. Other screens remember these numbers.
    public const int ALL_SONGS = 1;
    public const int FAVOURITE_SONGS = 2;
    public const int SEARCH_SONGS = 3;
    public const int VIDEO_SITE_SONGS = 4;   // all that are streamed
    public const int NEWS_SONGS = 5;
    public const int WEEK_SONGS = 6;
    public const int MOD_SONGS = 7;

    private const int Gap = 24;
    private const int NoticeSize = 120;

    // Space below the last song, because the shade above the difficulties would darken it.
    private const int Foot = 60;

    public SongUI songPrefab;

    /// <summary>Replace <see cref="songPrefab"/> if <see cref="GameConfig.CUSTOM_SONG_OPTION_ENABLE"/> or <see cref="GameConfig.SONG_UI_CUSTOM"/> is on.</summary>
    public SongUI? songPrefabNew, songWithButtonPlayFullPrefab;
    public SongUI songLockedPrefab;

    /// <summary>Row that says how to unlock the songs below it.</summary>
    public SongNotice textNoticeSongPrefab;

    /// <summary>Height of a row in an upright window, and in a wide one.</summary>
    public int elementSize = 196, wideElementSize = 184;

    public ListView scroller;

    /// <summary>Plays and sells the songs of this list.</summary>
    public SongStarter starter;

    /// <summary>Shown if the list is empty.</summary>
    public Text informText;

    /// <summary>Shown when the list has been scrolled down.</summary>
    public SceneObject? btnGoToTop;

    /// <summary>Raised when the player chooses a song, even if it was chosen already.</summary>
    public SceneEvent onSongSelected = new();

    private readonly List<SongLine> lines = [];
    private List<SongLine> catalogueSongs = [];
    private List<Song>? listed;
    private int noticeRowIndex = -1;
    private bool isWide;
    private float height;   // of the list, in pixels
    private bool wasChosenInView;

    /// <summary>Mode whose unlocks, favourites and high scores are shown.</summary>
    public GameMode gameMode { get; set; }

    public int currentTab { get; private set; } = ALL_SONGS;

    /// <summary>Id of the pack or week whose songs are shown; empty for other lists.</summary>
    public string modIdToShow { get; private set; } = "";

    public string searchText { get; private set; } = "";

    public SongLine? Chosen { get; private set; }

    public IReadOnlyList<SongLine> Lines => lines;

    /// <summary>Whether at least a part of the chosen song's row is in view.</summary>
    public bool IsChosenInView => ChosenRow >= scroller.FirstVisible && ChosenRow <= scroller.LastVisible;

    private SongUI OpenSongPrefab =>
        (GameConfig.CUSTOM_SONG_OPTION_ENABLE >= 1 ? songPrefabNew : GameConfig.SONG_UI_CUSTOM == 1 ? songWithButtonPlayFullPrefab : null) ?? songPrefab;

    /// <summary>Index of the chosen song's row, or -1.</summary>
    private int ChosenRow
    {
        get
        {
            int place = Chosen is null ? -1 : lines.IndexOf(Chosen);
            return noticeRowIndex >= 0 && place >= noticeRowIndex ? place + 1 : place;
        }
    }

    public int GetNumberOfCells(ListView list) => lines.Count + (noticeRowIndex < 0 ? 0 : 1);

    public float GetCellViewSize(ListView list, int index) =>
        Gap + (index == noticeRowIndex ? NoticeSize : isWide ? wideElementSize : elementSize) + (!isWide && index > 0 && index == GetNumberOfCells(list) - 1 ? Foot : 0);

    public ListCell GetCellView(ListView list, int index)
    {
        if (index == noticeRowIndex)
            return list.Take(textNoticeSongPrefab);
        var line = lines[PlaceOf(index)];
        var cell = list.Take(line.Lock.IsOpen ? OpenSongPrefab : songLockedPrefab);
        cell.SetInfo(line, this);
        return cell;
    }

    /// <summary>Returns the place of a song in the list, from 1.</summary>
    public int NumberOf(SongLine line) => lines.IndexOf(line) + 1;

    /// <summary>Reads the songs of the mode, and what is stored about them.</summary>
    public void PrepareListSong()
    {
        var levels = LevelController.ins;
        listed = levels.listSong;
        IEnumerable<Song> songs = listed;
        if (ModeInfo.Of(gameMode).KeepsScores && levels.songDataAds is { } ads)
        {
            var known = listed.Select(static s => s.id).ToHashSet();
            var ofEvents = SongCatalogue.Current.EventWeeks;
            songs = songs.Concat(ads.listSong.Where(s => !known.Contains(s.id) && !ofEvents.Contains(s.weekId)));
        }

        if (!ModeInfo.Of(gameMode).HasLesson)
            songs = songs.Where(static s => s.id != Song.TutorialId);
        catalogueSongs = [.. songs.Select(s => new SongLine(s, gameMode))];
    }

    /// <summary>Shows one kind of list.</summary>
    /// <param name="kind">One of the constants above.</param>
    /// <param name="id">Id of the pack or week; empty for other kinds.</param>
    /// <param name="scrollIndex">Index of the first visible row.</param>
    public void loadListSong(int kind, string id, int scrollIndex)
    {
        if (listed != LevelController.ins.listSong)
            PrepareListSong();
        if (kind != SEARCH_SONGS)
            (currentTab, modIdToShow) = (kind, id);
        if (kind == VIDEO_SITE_SONGS)
            ToastManager.Instance.showToast(TextTranslator.Translate("Songs in this section need a network connection!"));
        Fill();
        Show(scrollIndex);
    }

    /// <summary>Searches all songs, whatever the tab. Called while the player types.</summary>
    public void OnSearchSong(string text)
    {
        searchText = SongLine.Fold(text.Trim());
        Fill();
        Show(0);
    }

    public void ScrollToTop() => scroller.JumpTo(0, seconds: 0.3f);

    public void ScrollToBottom() => scroller.JumpTo(GetNumberOfCells(scroller), seconds: 0.3f);

    /// <summary>Updates the row of a song after its stored data has changed.</summary>
    public void Refresh(SongLine line)
    {
        line.Read();
        Fill();   // the notice may have to move
        scroller.Reload();
    }

    public void Choose(SongLine line)
    {
        Chosen = line;
        scroller.Refresh();
        onSongSelected.Invoke();
    }

    /// <summary>Chooses the song this many rows further down, or up if negative, and scrolls to it.</summary>
    public void Move(int rows)
    {
        if (lines.Count == 0)
            return;
        int from = Chosen is null ? -1 : lines.IndexOf(Chosen);
        Choose(lines[from < 0 ? 0 : Math.Clamp(from + rows, 0, lines.Count - 1)]);
        Reveal();
    }

    /// <summary>Chooses a song without raising <see cref="onSongSelected"/>. If the list doesn't have it, the first song is chosen.</summary>
    public void Remember(string songId)
    {
        Chosen = lines.Find(l => l.Song.id == songId) ?? lines.FirstOrDefault();
        scroller.Refresh();
    }

    /// <summary>Scrolls just far enough to show the chosen song.</summary>
    public void Reveal()
    {
        int index = ChosenRow;
        if (index < 0)
            return;
        float top = 0;
        for (int i = 0; i < index; i++)
            top += GetCellViewSize(scroller, i);
        float room = scroller.Object.Size.Y, size = GetCellViewSize(scroller, index), position = scroller.scroll.Target;
        if (top < position)
            scroller.scroll.Glide(top - position);
        else if (top + size > position + room)
            scroller.scroll.Glide(top + size - position - room);
    }

    /// <summary>How many rows fit into the view, at least 1.</summary>
    public int RowsInView => Math.Max(1, (int)(scroller.Object.Size.Y / GetCellViewSize(scroller, 0)));

    protected override void OnUpdate()
    {
        btnGoToTop?.SetActive(scroller.FirstVisible > 3);
        FollowWindow();
    }

    /// <summary>Keeps the same song on top when the window changes, or scrolls on if the chosen one would get out of view.</summary>
    private void FollowWindow()
    {
        bool isTurned = isWide != Screen.IsLandscape, isResized = height != scroller.Object.Size.Y;
        if (!isTurned && !isResized)
        {
            wasChosenInView = IsChosenInView;
            return;
        }

        if (isTurned)
        {
            int first = scroller.FirstVisible;
            isWide = Screen.IsLandscape;   // rows have another height then
            scroller.Reload(first);
        }

        height = scroller.Object.Size.Y;
        if (wasChosenInView)
            Reveal();
    }

    private void Fill()
    {
        lines.Clear();
        noticeRowIndex = -1;
        lines.AddRange(searchText.Length > 0 ? Find() : currentTab switch
        {
            ALL_SONGS => catalogueSongs,
            FAVOURITE_SONGS => catalogueSongs.Where(static l => l.IsLiked),
            VIDEO_SITE_SONGS => catalogueSongs.Where(static l => l.Song.IsOnline),
            NEWS_SONGS => catalogueSongs.Where(static l => l.Song.songType != SongType.ADS).OrderByDescending(static l => l.Song.CreatedDate).Take(GameConfig.NUM_SONGS_NEW_IN_LIST),
            WEEK_SONGS => catalogueSongs.Where(l => l.Song.weekId == modIdToShow),
            MOD_SONGS => catalogueSongs.Where(l => l.Song.TabId == modIdToShow),
            _ => [],
        });
        Remember(Chosen?.Song.id ?? "");   // Enter must not play a song that isn't listed
        informText.SetActive(lines.Count == 0);
        informText.Set(searchText.Length > 0 ? TextTranslator.Translate("Nothing found") : TextTranslator.Translate("No songs here yet"));
        if (lines.Count > 1 && currentTab == ALL_SONGS && searchText.Length == 0 && GameConfig.CAN_UNLOCK_SONG_WHEN_PLAY_STORY_MODE > 0)
            noticeRowIndex = lines.FindIndex(1, IsWonByStars);
    }

    private IEnumerable<SongLine> Find() =>
        catalogueSongs.Select(l => (Line: l, Rank: l.Rank(searchText))).Where(static f => f.Rank < 3).OrderBy(static f => f.Rank).Select(static f => f.Line);

    private void Show(int first)
    {
        isWide = Screen.IsLandscape;
        if (scroller.Source is null)
            scroller.Source = this;
        scroller.Reload(first);
    }

    private int PlaceOf(int index) => noticeRowIndex >= 0 && index > noticeRowIndex ? index - 1 : index;

    /// <summary>Whether the song is locked, and neither it nor the song before it has enough stars.</summary>
    private bool IsWonByStars(SongLine line) =>
        line.Lock.Films > 0 && line.Grade < GameConfig.NUMBER_STAR_TO_UNLOCK_SONG && lines[lines.IndexOf(line) - 1].Grade < GameConfig.NUMBER_STAR_TO_UNLOCK_SONG;
}

using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>The songs of a mode, to choose from. When the player comes back, tab, scroll position and chosen song are as before.</summary>
public sealed class FreePlayController : Component
{
    private const double RestSeconds = 0.3;

    public ListSongController listSongController;
    public FreePlayTabHeaderController tabHeaderController;
    public InputField search;
    public GameMode gameMode;

    private readonly NewSongs newSongs = new();
    private bool scrolledToTop;
    private double chosenAt;

    // What another screen has searched for. The player's own search stays as long as the menu is open.
    private string searched = "";

    private FreePlayTabState State => FreePlayTabState.Of(gameMode);

    /// <summary>Id of the song played last. The player's own music doesn't count, because no list has it.</summary>
    private string Played => PlaySetup.Current is { Own: null, SongId.Length: > 0 } setup ? setup.SongId : State.playedId;

    /// <summary>Shows the songs of a tab. If that tab is selected already, scrolls to the top of its list, the next time to the end.</summary>
    public void SelectListSong(int tab, string id)
    {
        if (tab == State.tab && id == State.tabId && search.Content.Length == 0)
        {
            if (scrolledToTop)
                listSongController.ScrollToBottom();
            else
                listSongController.ScrollToTop();
            scrolledToTop = !scrolledToTop;
            return;
        }

        (State.tab, State.tabId, scrolledToTop) = (tab, id, false);
        search.Content = "";
        listSongController.loadListSong(tab, id, 0);
        tabHeaderController.SetTabEnable(tab, id);
    }

    /// <summary>Fills in the search field, until the list is closed. Then all songs are shown, so that the one that was found is among them.</summary>
    public void SearchSong(string text)
    {
        if (State.tab != ListSongController.ALL_SONGS)
            SelectListSong(ListSongController.ALL_SONGS, "");
        search.Content = searched = text;
    }

    /// <summary>Starts the short wait after which the selected song is previewed.</summary>
    public void OnSongSelected() => chosenAt = Time.SinceStart;

    protected override void OnCreate()
    {
        listSongController.gameMode = gameMode;
        listSongController.onSongSelected.Add(OnSongSelected);
    }

    protected override void OnEnable() => Open();

    private void Open()
    {
        newSongs.Take();
        OpenWeekThatWasAskedFor();
        if (State.tab == ListSongController.MOD_SONGS && !LevelController.ins.listSong.Exists(s => s.TabId == State.tabId))
            (State.tab, State.tabId) = (ListSongController.ALL_SONGS, "");   // a newer catalogue no longer has the pack
        tabHeaderController.LoadListTabHeader(State.tab, State.tabId);
        listSongController.PrepareListSong();
        listSongController.loadListSong(State.tab, State.tabId, State.scrollIndex);
        string played = Played;
        listSongController.Remember(played == State.playedId ? State.songId : played);
        if (played != State.playedId || State.isChosenInView)
            listSongController.Reveal();   // otherwise the list stays scrolled as it was left
        chosenAt = double.PositiveInfinity;
    }

    private void Refresh()
    {
        KeepPlace();
        Open();
    }

    private void KeepPlace()
    {
        (State.scrollIndex, State.isChosenInView) = (listSongController.scroller.FirstVisible, listSongController.IsChosenInView);
        (State.songId, State.playedId) = (listSongController.Chosen?.Song.id ?? "", Played);
    }

    protected override void OnDisable()
    {
        KeepPlace();
        if (search.Content == searched)
            search.Content = "";
        searched = "";
        SongPreview.Instance?.Stop();
    }

    protected override void OnUpdate()
    {
        if (newSongs.HaveArrived)
            newSongs.Offer(Refresh);
        if (Time.SinceStart - chosenAt < RestSeconds)
            return;
        chosenAt = double.PositiveInfinity;
        if (GameConfig.SONG_MUSIC_PREVIEW_ENABLE >= 1 && listSongController.Chosen is { } line)
            SongPreview.Instance.Play(line.Song);
    }

    /// <summary>Shows the songs that a banner has led to. If it names none, the list is as the player left it.</summary>
    private void OpenWeekThatWasAskedFor()
    {
        var levels = LevelController.ins;
        if (levels.screenName != gameMode.ToString())
            return;
        levels.screenName = "";
        if (SongCatalogue.Current.FindFirst(levels.screenId) is not { } wanted || levels.GetSong(wanted.id) is null)
            return;
        (State.tab, State.tabId, State.scrollIndex) = (ListSongController.MOD_SONGS, wanted.TabId, 0);
        search.Content = "";
    }
}

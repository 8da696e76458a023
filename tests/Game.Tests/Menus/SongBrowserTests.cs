/*
 * Runs the song list of mode select as a player would: searching, liking, choosing, hearing,
 * buying and starting songs. The constructor opens the free play list in a real scene, and the
 * tests then act through keys, buttons or the controllers and let time pass with Step, Run or
 * WaitFor. What was chosen for a play is read from PlaySetup.Current. A newer catalogue comes in
 * through PrepareListSong, and the list takes it over only after the first button of the popup is
 * pressed. GameConfig is static, so tests that change it put the value back.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Online;
using LanternBeat.Progression;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

/// <summary>Songs in mode select: found, bought and played.</summary>
public sealed class SongBrowserTests
{
    private readonly TestScene scene;

    /// <summary>
    /// The order matters: the bonus must count as shown before the menu opens, and the
    /// LevelController must exist before the scene that uses its songs is entered.
    /// </summary>
    public SongBrowserTests()
    {
        Preferences.Close();
        PlayerProgressStore.IsLoginBonusShown = true;   // otherwise the popup with the lanterns would cover the list
        scene = new(Assets.Folder);
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OnClickFreePlay();
        scene.Step();
    }

    /// <summary>
    /// Looked up again at each use, because entering the scene again or opening another screen can
    /// bring a different controller.
    /// </summary>
    private static ListSongController List => Scenes.Find<ListSongController>()!;

    /// <summary>
    /// Gives the ids in the order of the list. An empty list gives "", whose first part after Split
    /// is also "", so the search test needs no special case.
    /// </summary>
    private static string Shown => string.Join(' ', List.Lines.Select(static l => l.Song.id));

    /// <summary>
    /// Case, accents and outer spaces don't matter, and part of an id is enough. A text that fits
    /// nothing leaves an empty list.
    /// </summary>
    [Theory]
    [InlineData("PARADE", "paper-moon")]
    [InlineData("  máskéd ", "noodle-singer")]
    [InlineData("firefly-gl", "firefly-glade")]
    [InlineData("nothing like it", "")]
    public void WhatIsTypedIsFoundInTitlesSingersAndIds(string text, string first)
    {
        // With a song already chosen, the search has to move the choice to its first result, or
        // clear it if there is none.
        scene.Strike(Key.Down);
        Scenes.Find<FreePlayController>()!.SearchSong(text);

        Assert.Equal((first, first), (Shown.Split(' ')[0], List.Chosen?.Song.id ?? ""));
        Assert.Equal(first.Length == 0, List.informText.Object.IsActive);
        Scenes.Find<FreePlayController>()!.SearchSong("");
        Assert.True(List.Lines.Count > 10);
    }

    /// <summary>
    /// Likes and pins are switches, so parasol and night-shift, pressed twice, end as they began.
    /// The scene is entered again to show that the rest was stored.
    /// </summary>
    [Fact]
    public void WhatThePlayerLikesAndPinsIsFoundAgain()
    {
        foreach (string song in new[] { "parasol", "goldfish", "parasol" })   // the last one takes it back
            Row(((List<SongLine>)List.Lines).FindIndex(line => line.Song.id == song)).toggleLikeSong();
        // A pinned pack has two tabs with the same ModId. First takes the pinned one in front, so
        // the second press on night-shift undoes its pin there.
        foreach (string pack in new[] { "ferry-folk", "night-shift", "canal-town", "night-shift" })
            Tabs().First(tab => tab.ModId == pack).Pin();

        scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OpenSubScreen(nameof(ModeSelectScreen.FreePlay));
        scene.Step();

        // Pinned packs follow the three fixed tabs in the order in which they were pinned, and
        // also keep their usual places further on. That is why Ferry Folk and Canal Town appear
        // twice.
        Assert.StartsWith("All, New, Favourites, Ferry Folk, Canal Town, Canal Town, Night Shift, Ferry Folk", string.Join(", ", Tabs().Select(static tab => tab.label.Written)), StringComparison.Ordinal);
        Tabs()[2].Choose();
        Assert.Equal(("goldfish", "Ui/heart-on", false), (Shown, Row(0).favoriteStar!.picture!.Path, Row(0).gNewIcon!.IsActive));
        Tabs()[1].Choose();
        Assert.True(Row(4).gNewIcon!.IsActive);
        Assert.Equal("ferry-folk_lantern ferry-folk_goldfish ferry-folk_last-ferry night-shift_puddle night-shift_rattle", Shown);   // the newest first

        static SongUI Row(int place) => (SongUI)List.scroller.CellAt(place)!;

        static List<FreePlayTabHeader> Tabs()
        {
            List<FreePlayTabHeader> tabs = [];
            Scenes.Find<FreePlayTabHeaderController>()!.Object.GetAllBelow(tabs);
            return tabs;
        }
    }

    [Fact]
    public void WhatIsChosenForASongIsPlayed()
    {
        // The swap is set on the line itself and the other options on the sheet. GetReady has to
        // bring both together in one setup.
        List.Lines[2].IsSwapped = true;
        SongOptionPopup.ins!.Show(List.Lines[2], List);
        SongOptionPopup.ins.startTime.Content = "10";
        SongOptionPopup.ins.endTime.Content = "40";
        SongOptionPopup.ins.botPlay.IsOn = true;
        SongOptionPopup.ins.GetReady();

        var setup = PlaySetup.Current;
        Assert.Equal((List.Lines[2].Song.id, true, 10, 40, true), (setup.SongId, setup.IsSwapped, setup.Start, setup.End, setup.IsBot));
        Assert.True(List.starter.SetupOf(List.Lines[2]).IsSwapped);   // also without the sheet
    }

    [Fact]
    public void ASettingLetsEachListStartAfreshAndAlone()
    {
        // With this value at 0, a second list isn't opened beside the first: mode select is loaded
        // again with one list alone.
        GameConfig.MODE_SELECT_3 = 0;
        var menu = ModeSelectController.ins!;
        menu.CloseSubScreen();
        menu.OnClickPracticeFreePlay();
        menu.OnClickFreePlay();

        // The old controller may still be there for a while, so the wait is for a different one
        // that already has its list.
        scene.WaitFor(() => ModeSelectController.ins is { } fresh && fresh != menu && Scenes.Find<FreePlayController>() is not null);
        GameConfig.MODE_SELECT_3 = 3;
        scene.Run(2);
        // Two lists were asked for in a row and the first request wins. The second must neither
        // replace it nor leave another screen in the container.
        Assert.Equal(GameMode.PracticeFreePlay, Scenes.Find<FreePlayController>()!.gameMode);
        Assert.Single(ModeSelectController.ins!.screenContainer.Children);
    }

    [Fact]
    public void KeysChooseTheSongAndItsDifficulty()
    {
        scene.Strike(Key.Home);
        scene.Strike(Key.Down);
        scene.Strike(Key.Right);
        Assert.Equal((1, GameDifficultMode.hard), (Place(), PlaySetup.Current.Difficulty));

        // Down on the last line stays there and doesn't start again at the top. The difficulty was
        // still hard from the song before, so one Left gives normal.
        scene.Strike(Key.End);
        scene.Strike(Key.Down);
        scene.Strike(Key.Left);
        Assert.Equal((List.Lines.Count - 1, GameDifficultMode.normal), (Place(), PlaySetup.Current.Difficulty));

        // Gives -1 when no song is chosen.
        static int Place() => ((List<SongLine>)List.Lines).IndexOf(List.Chosen!);
    }

    /// <summary>Tab has brought the ring to a button of another song, which Enter must not press any more.</summary>
    [Fact]
    public void EnterPlaysTheSongThatWasChosenLast()
    {
        List.Choose(List.Lines[0]);
        scene.Strike(Key.Tab);
        scene.Strike(Key.Tab);
        scene.Strike(Key.Down);
        scene.Strike(Key.Enter);

        // Steps of a sixtieth of a second let the test see the new scene soon after it has
        // started.
        scene.WaitFor(static () => GameController.THIS is not null, 1 / 60f);
        Assert.Equal("puddle-frog", PlaySetup.Current.SongId);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(0)]   // out of sight
    public void TheListIsFoundAsItWasLeft(int chosen)
    {
        List.scroller.JumpTo(5);
        List.Choose(List.Lines[chosen]);
        // Several visits in a row show that the place doesn't drift a little each time. Two kinds
        // of play take turns, and neither may leave its own song behind as the choice.
        for (int visit = 0; visit < 5; visit++)
        {
            scene.Strike(Key.Escape);
            scene.Run(0.2f);
            Assert.False(List.Object.ActiveInScene);
            LevelController.ins.Begin(visit % 2 == 0
                ? new("parasol") { Own = new(Sound.Open("none"), new(), new("", "")) }   // own music borrows a stage
                : new("parasol") { Mode = GameMode.Food });   // what the snack stall serves is chance
            // The play ends without its scene having been loaded; only what Begin and EndPlay do
            // to the remembered song matters here.
            LevelController.ins.EndPlay();
            ModeSelectController.ins!.OnClickFreePlay();
            scene.Run(0.2f);
            Assert.Equal((5, List.Lines[chosen]), (List.scroller.FirstVisible, List.Chosen));
        }
    }

    [Fact]
    public void ASongThatAnotherScreenSearchesForIsFoundOnce()
    {
        // A pack is opened that lacks the wanted song, so the search has to leave that tab to find
        // it.
        Scenes.Find<FreePlayController>()!.SelectListSong(ListSongController.MOD_SONGS, "canal-town");   // without that song
        foreach (string screen in new[] { "search_Lamps Out", "FreePlay" })
        {
            ModeSelectController.ins!.CloseSubScreen();
            scene.Run(0.5f);
            ModeSelectController.ins.OpenSubScreen(screen);
            // The search shows a single line. Opened plainly afterwards, the list must be whole
            // again with the found song still chosen, so the search can't have stayed in force.
            Assert.Equal((screen != "FreePlay", "night-shift_moon"), (List.Lines.Count == 1, List.Chosen!.Song.id));
        }
    }

    /// <summary>The list begins with a whole row when it opens again, so the rows may stand lower than before.</summary>
    [Fact]
    public void ASongAtTheEndOfTheViewIsStillSeenWhenTheListOpensAgain()
    {
        scene.Resize(1920, 1080);
        scene.Step();
        // The view starts 0.8 of a row below the top of row 3. When the list opens again with row
        // 3 whole, the rows stand 0.8 lower, which can push the last one out of view.
        List.scroller.scroll.Position = 3.8f * List.GetCellViewSize(List.scroller, 0);
        List.Choose(List.Lines[List.scroller.LastVisible]);
        scene.Strike(Key.Escape);
        scene.Run(0.2f);
        ModeSelectController.ins!.OnClickFreePlay();
        scene.Run(1);
        Assert.True(List.IsChosenInView);
    }

    /// <summary>
    /// The row at the top is kept by its index and not by its distance in pixels, so it must
    /// survive the change in both directions.
    /// </summary>
    [Fact]
    public void AnotherShapeOfTheWindowShowsTheSameSongs()
    {
        scene.Resize(1080, 1920);
        scene.Step();
        List.scroller.JumpTo(6);
        scene.Step();
        scene.Resize(1920, 1080);
        scene.Run(0.1f);
        Assert.Equal(6, List.scroller.FirstVisible);
        scene.Resize(1080, 1920);
        scene.Run(0.1f);
        Assert.Equal(6, List.scroller.FirstVisible);
    }

    /// <summary>
    /// Covers a turn from upright to wide and two windows that become shorter or narrower, each of
    /// which leaves different room for the rows.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 1920, 1080)]
    [InlineData(1080, 1920, 1080, 1300)]
    [InlineData(1920, 1080, 1080, 1100)]
    public void TheChosenSongStaysInViewWhenTheWindowChanges(int width, int height, int newWidth, int newHeight)
    {
        scene.Resize(width, height);
        scene.Run(0.1f);
        // A song close to the lower edge is the first to be lost when the view gets shorter.
        List.Choose(List.Lines[List.scroller.LastVisible - 1]);
        scene.Step();

        scene.Resize(newWidth, newHeight);
        scene.Run(1);

        Assert.True(List.IsChosenInView);
    }

    [Fact]
    public void TheChosenTabStaysInViewWhenTheWindowBecomesUpright()
    {
        scene.Resize(1920, 1080);
        scene.Run(0.1f);
        var tabs = Scenes.Find<FreePlayTabHeaderController>()!;
        // The last tab is the one furthest from the start, so it can only be seen in a narrow
        // window if the view scrolls to it.
        tabs.OnClickTabHeader(tabs.Object.Children[^1].Need<FreePlayTabHeader>());
        scene.Run(0.1f);

        scene.Resize(1080, 1920);
        scene.Run(1);

        var (tab, view) = (tabs.Object.Children[^1], tabs.Object.FindAbove<ScrollView>()!);
        // Makes sure that the tabs don't all fit. Otherwise the next check would pass without any
        // scrolling.
        Assert.True(view.Last > 0);
        // Local positions count from the middle of the view, so half its width is the right edge.
        // The tab's own right edge must lie between the two.
        Assert.InRange(view.Object.ToLocal(tab.Position).X + tab.Size.X / 2, 0, view.Object.Size.X / 2);
    }

    [Fact]
    public void AChosenSongIsHeardAfterAMomentAndTheMenuAfterwards()
    {
        var menu = Sounds.Music.Song;
        List.Choose(List.Lines[1]);
        // The preview waits a little after the choice, so at 0.2 seconds nothing may have been
        // asked for yet. This spares a load for songs that are only passed by.
        scene.Run(0.2f);
        Assert.Null(SongPreview.Instance.Song);
        scene.WaitFor(static () => SongPreview.Instance.IsPlaying);
        Assert.Equal((List.Lines[1].Song, true), (SongPreview.Instance.Song, Sounds.Music.IsPaused));

        // After its end it begins again.
        SongPreview.Instance.Seek(SongPreview.Instance.Length - 0.2f);
        // Of this second, 0.2 go to the rest of the preview, so about 0.8 have been played since
        // it began again.
        scene.Run(1);
        Assert.InRange(SongPreview.Instance.Time, 0.7f, 0.9f);

        // A preview that can't be loaded leaves nothing behind, and may be tried again. Meanwhile the menu's music goes on.
        double heard = Sounds.Music.Seconds;
        // The second round shows that a failed load doesn't block the same song from being tried
        // again.
        for (int i = 0; i < 2; i++)
        {
            SongPreview.Instance.Play(new Song { id = "gone", musicPreviewAssetUrl = "http://127.0.0.1:1/gone.ogg" });
            // The song goes back to null when loading fails, which is the only sign of failure the
            // test waits for.
            scene.WaitFor(static () => SongPreview.Instance.Song is null);
            Assert.Equal((menu, false), (Sounds.Music.Song, Sounds.Music.IsPaused));
            scene.Run(0.1f);
            Assert.True(Sounds.Music.Seconds > heard);
        }
    }

    /// <summary>Each song list has its own options, player and choice of lanes.</summary>
    [Fact]
    public void AListThatIsOpenedAgainShowsItsOwnSheets()
    {
        // The sheets are reached through static fields that the lists share. Free play was already
        // built by the constructor, so opening it second shows that a list takes these fields back
        // when it returns.
        foreach (var screen in new[] { ModeSelectScreen.PracticeFreePlay, ModeSelectScreen.FreePlay })
        {
            ModeSelectController.ins!.OpenSubScreen(screen.ToString());
            scene.Run(0.5f);
            Assert.All((Component?[])[SongOptionPopup.ins, MusicPlayerScreen.ins, SelectTapAreaControlMode.ins], static sheet => Assert.True(sheet!.Object.ActiveInScene));
        }
    }

    [Fact]
    public void TheBarOpensTheBoardOfTheStoryAfterThatOfASongList()
    {
        // The board is opened from the song list first, so that it has a title that the story's
        // board must replace.
        Scenes.Find<FreePlayController>()!.Object.Find<LeaderboardButtonController>()!.OnClicked();
        scene.Step();
        Assert.Equal("Free Play", Scenes.Find<LeaderboardController>()!.title.Written);

        // Two screens lie on top of each other here, the board and the song list, so two have to
        // be closed.
        ModeSelectController.ins!.CloseSubScreen();
        ModeSelectController.ins.CloseSubScreen();
        ModeSelectController.ins.OpenPlace(4);
        scene.Step();
        Assert.Equal("Story Mode", Scenes.Find<LeaderboardController>()!.title.Written);
    }

    [Fact]
    public void TheNextRunBeginsWithTheLanesThatThePlayerHasChosen()
    {
        SelectTapAreaControlMode.ins!.Show(static () => { });
        // Choose takes a place counted from 0, while the stored lane mode counts from 1. Place 2
        // is therefore read back as 3.
        SelectTapAreaControlMode.ins.modes.Choose(2);

        _ = new TestScene(Assets.Folder);
        // A new LevelController has nothing but the stored value to go by, so this stands for the
        // next start of the game.
        Assert.Equal(3, new SceneObject("", Scenes.Permanent).Add<LevelController>().tapAreaControlMode);
    }

    [Fact]
    public void ASongThatHasEndedIsHeardAgainWhenItsButtonIsPressedAgain()
    {
        // With repeat type 0 the song stops at its end. A type that goes on by itself would hide
        // what is tested here.
        PlayerProgressStore.SetPlayRepeatMusicType(0);
        MusicPlayerScreen.ins!.Open(List.Lines[1].Song);
        scene.WaitFor(static () => SongPreview.Instance.IsPlaying);
        SongPreview.Instance.Seek(SongPreview.Instance.Length);
        scene.Run(0.1f);
        Assert.False(SongPreview.Instance.IsPlaying);

        MusicPlayerScreen.ins.Open(List.Lines[1].Song);

        // No time passes after Open, so the song must play at once, although it is the same one as
        // before and stands at its end.
        Assert.True(SongPreview.Instance.IsPlaying);
    }

    [Fact]
    public void EscapeClosesTheMusicPlayerAndThenTheSongs()
    {
        MusicPlayerScreen.ins!.Open(List.Lines[1].Song);
        scene.Run(0.4f);

        scene.Strike(Key.Escape);
        // The first Escape may close only the player on top. The list below stays until the
        // second.
        Assert.Equal((false, true), (MusicPlayerScreen.ins.IsShown, List.Object.ActiveInScene));
        scene.Run(0.4f);
        scene.Strike(Key.Escape);
        Assert.False(List.Object.ActiveInScene);
    }

    [Fact]
    public void EverySongOfTheCatalogueCanBeHeardAhead()
    {
        GameConfig.CONTENT_HOST = "http://127.0.0.1:1";   // packed songs don't need it
        // Songs that share a preview are tried once, which saves time without leaving out a sound.
        foreach (var song in LevelController.ins.allSongs.DistinctBy(static s => s.MusicPreviewAssetUrl))
        {
            SongPreview.Instance.Play(song);
            // The wait is for the end of loading and not for playing, so that a failed song is
            // reported by its id in the next check instead of holding up the wait.
            scene.WaitFor(static () => !SongPreview.Instance.IsLoading);
            Assert.True(SongPreview.Instance is { IsPlaying: true, Length: > 10 }, song.id);
        }

        GameConfig.CONTENT_HOST = "";
    }

    [Fact]
    public void ASongIsPaidOnceAndThenOpenEverywhere()
    {
        var line = List.Lines.First(static l => l.Lock.Coins > 0);
        int price = line.Lock.Coins, opened = 0;
        // One coin too few: nothing is taken and the callback doesn't run.
        PlayerProgressStore.SetCoin(price - 1);
        PlayGate.Buy(line.Song, GameMode.FreePlay, () => opened++);
        Assert.Equal((price - 1, 0), (PlayerProgressStore.GetCoin(), opened));

        // From three times the price, the first purchase leaves twice the price. The second finds
        // the song open, takes nothing and still runs the callback, so opened is 2.
        PlayerProgressStore.SetCoin(price * 3);
        PlayGate.Buy(line.Song, GameMode.PracticeFreePlay, () => opened++);
        PlayGate.Buy(line.Song, GameMode.PracticeFreePlay, () => opened++);
        Assert.Equal((price * 2, 2), (PlayerProgressStore.GetCoin(), opened));
        // It was bought for practice, yet the other modes with the same songs must be open too.
        Assert.All((GameMode[])[GameMode.FreePlay, GameMode.TwoDornel, GameMode.FreePlayLandscape], mode => Assert.True(SongLock.Of(line.Song, mode).IsOpen));
    }

    [Fact]
    public void ADoublePressOnASongBeginsOnePlay()
    {
        var line = List.Lines.First(static l => l.Lock.IsOpen && l.Song.id != Song.TutorialId);

        // Another song is chosen first, so the later check shows that Play itself moves the
        // choice.
        List.Choose(List.Lines[^1]);
        List.starter.Play(line);
        // The second call comes before any time has passed, while the first is still loading. It
        // must not start another play.
        List.starter.Play(line);
        Assert.Equal(line, List.Chosen);   // the player comes back to it
        scene.WaitFor(static () => GameController.THIS?.isLevelLoaded == true, 1 / 60f);

        Assert.Equal(line.Song.id, GameController.THIS!.songID);
    }

    [Fact]
    public void NewSongsLeaveThePlayerAtTheSamePlace()
    {
        // A song near the end is used, because it is out of view unless the list really returns to
        // it.
        var chosen = List.Lines[^2];
        List.Choose(chosen);
        List.Reveal();
        scene.Run(0.5f);
        var songs = SongCatalogue.Current.Data.listSong;
        // The newcomer goes in front, so the places of the others move by one. The chosen song has
        // to be found again by its id and not by its index.
        LevelController.ins.PrepareListSong(new SongData { listSong = [new Song(songs[3]) { id = "newcomer" }, .. songs] });
        scene.Step();

        // This button accepts the new songs. Until then the old list stays on the screen.
        CommonPopup.ins.OnClickButton1();
        scene.Run(0.5f);

        Assert.Contains("newcomer", Shown, StringComparison.Ordinal);
        Assert.Equal((chosen.Song.id, true), (List.Chosen!.Song.id, List.IsChosenInView));
    }

    /// <summary>With a slow connection they arrive while the player is buying or already loading a song.</summary>
    [Fact]
    public void NewSongsAreAnnouncedNeitherOverAQuestionNorOverAPlay()
    {
        CommonPopup.ins.Show("", "Unlock this song?", "Yes", null, closeWhenTouchOut: true);
        // New data with the same songs still counts as a newer catalogue, so it would normally
        // open the popup.
        LevelController.ins.PrepareListSong(new SongData { listSong = SongCatalogue.Current.Data.listSong });
        scene.Step();
        Assert.Equal("Unlock this song?", CommonPopup.ins.messageText.Written);

        List.starter.Play(List.Lines.First(static l => l.Lock.IsOpen));
        // With the question gone, the popup is free again, but a play is already loading, and the
        // announcement must not come over it.
        CommonPopup.ins.Hide();
        scene.WaitFor(static () => GameController.THIS is not null, 1 / 60f);
        Assert.False(CommonPopup.ins.IsShown);
    }

    /// <summary>On the first start of a day the lanterns cover the list that was open last.</summary>
    [Fact]
    public void NewSongsAreAnnouncedOnceTheLanternsAreClosed()
    {
        PlayerProgressStore.IsLoginBonusShown = false;
        scene.Enter(SceneNames.ModeSelect);
        // The announcement can only be held back once the lanterns are really open, so the
        // catalogue is given after that.
        scene.WaitFor(static () => Scenes.Find<LoginBonusPopup>() is { Object.ActiveInScene: true });
        LevelController.ins.PrepareListSong(new SongData { listSong = SongCatalogue.Current.Data.listSong });
        scene.Run(0.5f);
        Assert.False(CommonPopup.ins.IsShown);

        Scenes.Find<LoginBonusPopup>()!.Hide();
        // The announcement wasn't dropped but only put off, and it comes without a second call of
        // PrepareListSong.
        scene.Run(1);
        Assert.True(CommonPopup.ins.IsShown);
    }

    [Fact]
    public void AllSongsAreShownAfterTheOpenPackIsGone()
    {
        // The open tab belongs to a pack that the next catalogue lacks. The list must go back to
        // all songs instead of showing an empty pack.
        Scenes.Find<FreePlayController>()!.SelectListSong(ListSongController.MOD_SONGS, "night-shift");
        LevelController.ins.PrepareListSong(new SongData { listSong = [new() { id = "puddle-frog" }] });
        scene.Step();
        CommonPopup.ins.OnClickButton1();
        scene.Run(0.5f);

        Assert.Equal("puddle-frog", Shown);
    }

    /// <summary>Remote values may come after the list was opened.</summary>
    [Fact]
    public void NewPricesAreShownWithoutAQuestion()
    {
        // A search and a scrolled list are set up so that a rebuild that loses either one can be
        // noticed.
        Scenes.Find<FreePlayController>()!.search.Content = "a";
        List.scroller.JumpTo(5);
        int usual = GameConfig.NUM_COIN_UNLOCK_EACH_SONG;
        GameConfig.NUM_COIN_UNLOCK_EACH_SONG = 70;
        // Without new data only the songs at hand are prepared again, so there is nothing to ask
        // the player. The prices are worked out within this call, which is why the usual value can
        // be put back right after it.
        LevelController.ins.PrepareListSong();
        GameConfig.NUM_COIN_UNLOCK_EACH_SONG = usual;
        scene.Step();

        // The lowest price being 70 shows that no locked song has kept the lower one.
        Assert.Equal((70, false), (List.Lines.Where(static l => l.Lock.Coins > 0).Min(static l => l.Lock.Coins), CommonPopup.ins.IsShown));
        Assert.Equal(5, List.scroller.FirstVisible);   // the player goes on where he was
    }

    [Fact]
    public void TheMenuCountsNewSongsWhileItIsOpen()
    {
        ModeSelectController.ins!.CloseSubScreen();
        scene.Step();
        // The menu was built with the full catalogue, so the number must change without the scene
        // being entered again.
        LevelController.ins.PrepareListSong(new SongData { listSong = [new() { id = "puddle-frog" }, new() { id = "goldfish" }] });
        scene.Step();

        Assert.Equal("2 songs", Scenes.Find<ModeMenu>()!.songs.Written);
    }

    /// <summary>Songs without a pack are in one tab if their ids begin alike.</summary>
    [Fact]
    public void ABannerLeadsToSongsWithoutAPack()
    {
        // Only winter_moon belongs to december, so it alone should be shown.
        LevelController.ins.PrepareListSong(new SongData { listSong = [new() { id = "puddle-frog" }, new() { id = "winter_moon", weekId = "december" }] });
        // This old search would hide winter_moon, so what LookFor asks for has to replace it.
        Scenes.Find<FreePlayController>()!.search.Content = "frog";   // the player's own search
        ModeSelectController.ins!.CloseSubScreen();
        LevelController.ins.LookFor(nameof(ModeSelectScreen.FreePlay), "december");
        ModeSelectController.ins.OnClickFreePlay();
        scene.Step();

        Assert.Equal(("winter_moon", 0), (Shown, LevelController.ins.currentWeek));   // the story stays where it was
    }

    [Fact]
    public void ASongThatANewerCatalogueHasWithdrawnIsNotReplacedByAnother()
    {
        // The last open song is taken out, so the place it had in the old list can't serve to find
        // it in the new one.
        var gone = List.Lines.Last(static l => l.Lock.IsOpen);
        LevelController.ins.PrepareListSong(new SongData { listSong = SongCatalogue.Current.Data.listSong.FindAll(s => s != gone.Song) });
        scene.Step();
        CommonPopup.ins.Hide();   // the player goes on with the old list

        List.starter.Play(gone);

        // The player is told about it, and no scene is loading, so no other song has started in
        // its place.
        Assert.Equal((true, false), (CommonPopup.ins.IsShown, Scenes.Find<SceneController>()!.isLoadingScene));
    }

    [Fact]
    public void ASongThatANewerCatalogueHasWithdrawnIsNotSold()
    {
        var gone = List.Lines.First(static l => l.Lock.Coins > 0);
        // There are plenty of coins, so a refusal can't come from a lack of them.
        PlayerProgressStore.SetCoin(1000);
        LevelController.ins.PrepareListSong(new SongData { listSong = SongCatalogue.Current.Data.listSong.FindAll(s => s != gone.Song) });
        scene.Step();
        CommonPopup.ins.Hide();   // the player goes on with the old list

        List.starter.Buy(gone);

        Assert.Equal((true, 1000), (CommonPopup.ins.IsShown, PlayerProgressStore.GetCoin()));
    }

    /// <summary>The player has watched a film for it.</summary>
    [Fact]
    public void ABoostWaitsForTheNextPlayWhicheverSongThatIs()
    {
        GetReadyFor(1, Boosts.Health);
        // The second visit picks another song and no boost. The one from the first visit must
        // still be in the setup.
        GetReadyFor(2);
        Assert.Equal(Boosts.Health, PlaySetup.Current.Boosts);

        List.starter.Play(List.Lines.First(static l => l.Lock.IsOpen));
        scene.WaitFor(static () => GameController.THIS is not null, 1 / 60f);
        Assert.True(GameSessionFlags.Health);

        // Opens the sheet of a song, goes on to the boosts, takes the wanted one and leaves again
        // without playing.
        void GetReadyFor(int place, Boosts wanted = Boosts.None)
        {
            SongOptionPopup.ins!.Show(List.Lines[place], List);
            SongOptionPopup.ins.GetReady();
            scene.Run(0.3f);
            List<BoostItem> boosts = [];
            Scenes.Find<GetReady>()!.Object.GetAllBelow(boosts);
            boosts.Find(boost => boost.boostType == wanted)?.OnBtnClick();
            // A boost counts only after its film, so this waits until the flag is set. With None
            // there is nothing to wait for and the wait ends at once.
            scene.WaitFor(() => GameSessionFlags.Has(wanted) || wanted == Boosts.None);
            ModeSelectController.ins!.CloseSubScreen();
            scene.Run(0.3f);
        }
    }

    [Fact]
    public void EachModeOffersItsOwnBoosts()
    {
        Assert.Equal(5, Offered(nameof(ModeSelectScreen.FreePlay)));
        Assert.Equal(4, Offered(nameof(ModeSelectScreen.FreePlayShottingGame)));
        // Free play is asked again after the other mode, because a boost hidden there must come
        // back here.
        Assert.Equal(5, Offered(nameof(ModeSelectScreen.FreePlay)));

        int Offered(string screen)
        {
            ModeSelectController.ins!.OpenSubScreen(screen);
            // Several lists may exist by now, so the one below the named screen is taken and not
            // just any list in the scene.
            var songs = ModeSelectController.ins.screenContainer.Child(screen)!.Find<ListSongController>()!;
            SongOptionPopup.ins!.Show(songs.Lines[1], songs);
            SongOptionPopup.ins.GetReady();
            scene.Step();
            List<BoostItem> offered = [];
            // Boosts that a mode doesn't offer are switched off rather than removed, so only
            // active ones are counted.
            Scenes.Find<GetReady>()!.Object.GetAllBelow(offered, alsoInactive: false);
            return offered.Count;
        }
    }

    [Theory]
    [InlineData(nameof(ModeSelectScreen.FreePlay), false, GameMode.FreePlayNoteUp)]
    [InlineData(nameof(ModeSelectScreen.FreePlay), true, GameMode.FreePlay)]   // the mode with rising notes would play another song
    [InlineData(nameof(ModeSelectScreen.PracticeFreePlay), false, GameMode.PracticeFreePlay)]   // nobody can lose there
    public void NotesRiseInTheModeInWhichThatWasChosen(string screen, bool isFreePlayOnly, GameMode expected)
    {
        SongCatalogue.Current.Find("first-lantern")!.isFreePlayOnly = isFreePlayOnly;
        ModeSelectController.ins!.OpenSubScreen(screen);
        scene.Run(0.5f);
        // The list is found from the open sheet, because each song list has its own and free
        // play's is also in the scene.
        var list = SongOptionPopup.ins!.Object.Parent!.Parent!.Find<ListSongController>()!;
        SongOptionPopup.ins.Show(list.Lines.First(static l => l.Song.id == "first-lantern"), list);
        // Unlocks and chooses the rising notes directly, without the ad that the tab would show.
        SongOptionPopup.ins.directions.OnNoteUpUnlocked();
        SongOptionPopup.ins.Play();
        scene.WaitFor(static () => GameController.THIS is { isLevelLoaded: true }, 1 / 60f);

        Assert.Equal((expected, true, "first-lantern"), (PlaySetup.Current.Mode, GameController.THIS!.isNoteDownToUp, PlaySetup.Current.SongId));
    }

    [Fact]
    public void AfterRisingNotesWithABoostTheNextSongHasThemToo()
    {
        var songs = SongCatalogue.Current.Songs;
        int first = songs.FindIndex(static s => s.id == "first-lantern");
        // The song right after the first can't be played with rising notes, so the next one
        // offered has to be the second after it.
        songs[first + 1].hasNoteUpMode = false;
        SongOptionPopup.ins!.Show(List.Lines.First(static l => l.Song.id == "first-lantern"), List);
        SongOptionPopup.ins.directions.OnNoteUpUnlocked();
        SongOptionPopup.ins.GetReady();
        scene.Step();
        // The way through the boosts must keep the mode with rising notes, or the next song would
        // be the one without them.
        Scenes.Find<GetReady>()!.Play();
        scene.WaitFor(static () => GameController.THIS is not null, 1 / 60f);

        Assert.Equal(songs[first + 2].id, LevelController.ins.GetNextSong()!.id);
    }

    [Theory]
    [InlineData(nameof(ModeSelectScreen.FreePlay), true)]
    [InlineData(nameof(ModeSelectScreen.PlinkrowFreePlay), false)]   // played on a canal
    public void StagesAreOfferedWhereTheyAreSeen(string screen, bool expected)
    {
        scene.Resize(1920, 1080);
        ModeSelectController.ins!.OpenSubScreen(screen);
        scene.Run(0.5f);
        Assert.Equal(expected, SongOptionPopup.ins!.Object.Parent!.Parent!.Find<BoostItemUI>()!.stages.ActiveInScene);
    }

    [Fact]
    public void OptionsThatCostAFilmCostItOnEveryWay()
    {
        // At 0 the special options aren't unlocked from the start. A plain play stays free, but
        // switching the bot on must hide both ways to begin.
        GameConfig.UNLOCK_CUSTOM_SONG_OPTION_DEFAULT = 0;
        try
        {
            var options = SongOptionPopup.ins!;
            options.Show(List.Lines[1], List);
            Assert.True(options.buttonPlay.IsActive && options.boostsButton.IsActive);
            options.botPlay.IsOn = true;
            Assert.False(options.buttonPlay.IsActive || options.boostsButton.IsActive);
        }
        finally
        {
            GameConfig.UNLOCK_CUSTOM_SONG_OPTION_DEFAULT = 1;
        }
    }

    /// <summary>
    /// With 3 films needed and 1 watched, 2 are left. Coins are asked only for ALL and BY_COIN, and
    /// BY_EVENT can't be opened by either. Needing 0 films leaves a BY_ADS song open, and in story
    /// and event mode the type doesn't lock these songs.
    /// </summary>
    [Theory]
    [InlineData(GameMode.FreePlay, SongUnlockType.ALL, 3, 1, "films 2 coins 50")]
    [InlineData(GameMode.FreePlay, SongUnlockType.BY_ADS, 3, 1, "films 2 coins 0")]
    [InlineData(GameMode.FreePlay, SongUnlockType.BY_COIN, 3, 1, "films 0 coins 50")]
    [InlineData(GameMode.FreePlay, SongUnlockType.BY_EVENT, 3, 1, "films 0 coins 0")]
    [InlineData(GameMode.FreePlay, SongUnlockType.BY_ADS, 0, 0, "open")]
    [InlineData(GameMode.StoryMode, SongUnlockType.BY_COIN, 3, 0, "open")]
    [InlineData(GameMode.EventMode, SongUnlockType.BY_EVENT, 3, 0, "open")]
    public void ASongSaysWhatItNeeds(GameMode mode, SongUnlockType type, int films, int watched, string expected)
    {
        var song = new Song { id = "new", unlockType = type, NumCoinUnlockRuntime = 50 };
        GameConfig.NUMBER_ADS_TO_UNLOCK_SONG = films;
        try
        {
            // Films are counted by mode and song id, so the same mode has to be used when the lock
            // is asked.
            PlayerProgressStore.SetAdsSongCount(mode, "new", watched);
            var needs = SongLock.Of(song, mode);
            Assert.Equal(expected, needs.IsOpen ? "open" : $"films {needs.Films} coins {needs.Coins}");
        }
        finally
        {
            GameConfig.NUMBER_ADS_TO_UNLOCK_SONG = 0;
        }
    }
}

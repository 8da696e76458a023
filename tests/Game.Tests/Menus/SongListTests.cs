/*
 * Checks how a set of songs becomes the list a player sees: which songs a mode, an event, a mod
 * order or a chart's change lets in, what they cost, and which one stays current. Most tests build
 * a Catalogue from ids such as "a1 b1", whose letter gives the week, then drive its State and
 * compare Listed, the ids joined by spaces. The settings in GameConfig are static, so a test sets
 * them before the list is built or prepared anew.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Menus;

public sealed class SongListTests : IDisposable
{
    private static readonly (int, int, int) Prices = (GameConfig.NUM_SONG_BEFORE_SONG_MUST_UNLOCK_BY_COIN, GameConfig.NUM_COIN_UNLOCK_EACH_SONG, GameConfig.NUM_COIN_INCREASE_FOR_EACH_SONG_NEED_UNLOCK);

    /// <summary>
    /// xUnit makes a new instance for a test and disposes of it afterwards, but these settings are
    /// static and would reach the tests that follow.
    /// </summary>
    public void Dispose()
    {
        (GameConfig.LIST_MOD_ID_SORTED, GameConfig.IS_COIN_SYSTEM_ENABLED) = ("", 1);
        SetPrices(Prices);
    }

    [Theory]
    [InlineData(GameMode.FreePlay, "a1 a2 b1 c1")]
    [InlineData(GameMode.StoryMode, "a1 b1 c1")]
    [InlineData(GameMode.StoryModeNoteUp, "a1 c1")]
    [InlineData(GameMode.FreePlayNoteUp, "a1 c1 e1")]
    [InlineData(GameMode.CharacterTest, "")]
    public void EveryModeShowsItsOwnSongs(GameMode mode, string expected)
    {
        var catalogue = new Catalogue("a1 a2 b1 c1 e1", data =>
        {
            data.listSong[1].isFreePlayOnly = true;
            data.listSong[2].hasNoteUpMode = false;
            // The event takes week e out of free play and both story modes, so e1 is expected in
            // FreePlayNoteUp only.
            data.eventDataMasters = [new() { eventId = "party", eventWeeksData = [new() { weekId = "e" }] }];
        });

        catalogue.State.SetGameMode(mode);

        Assert.Equal(expected, catalogue.Listed);
    }

    [Fact]
    public void TheBarChoosesTheDifficultyOfTheNextPlay()
    {
        var scene = new TestScene(Assets.Folder);
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        var bar = scene.Add("Menus/Songs/DifficultyBar");
        scene.Step();

        // A tab is chosen by its index, so the tabs must stand in the order of GameDifficultMode's
        // numbers.
        bar.Need<TabGroup>().Choose((int)GameDifficultMode.hard);

        Assert.Equal(GameDifficultMode.hard, PlaySetup.Current.Difficulty);
    }

    [Fact]
    public void AnEventCountsItsWeeksAnewAndLeavesTheCatalogueAlone()
    {
        var catalogue = new Catalogue("a1 a2 b1 c1", data =>
            data.eventDataMasters = [new() { eventId = "party", eventWeeksData = [new() { weekId = "c" }, new() { weekId = "a" }] }]);
        catalogue.State.eventService.SelectEvent("party");

        catalogue.State.EnterEventMode();

        // The event names c before a, so c1 becomes week 0 and both songs of a become week 1. In
        // allSongs c1 still has week 2, so the event needs songs of its own instead of renumbering
        // the shared ones.
        Assert.Equal("c1 a1 a2", catalogue.Listed);
        Assert.Equal([0, 1, 1], catalogue.State.listSong.Select(s => s.week));
        Assert.Equal([0, 0, 1, 2], catalogue.State.allSongs.Select(s => s.week));
    }

    /// <summary>
    /// Configured mods come first, with their songs brought together, and the others follow in
    /// catalogue order: with "b,b,unknown", b1 moves ahead and a1 m1 a2 stay as they were. Gaps,
    /// repeated ids and ids that no song has are passed over.
    /// </summary>
    [Theory]
    [InlineData("", "a1 b1 m1 a2")]
    [InlineData("m,,a", "m1 a1 a2 b1")]
    [InlineData("b,b,unknown", "b1 a1 m1 a2")]
    public void ModsStandInTheConfiguredOrder(string order, string expected)
    {
        GameConfig.LIST_MOD_ID_SORTED = order;

        Assert.Equal(expected, new Catalogue("a1 b1 m1 a2").Listed);
    }

    /// <summary>The remote values may switch off the coins when songs have their prices already.</summary>
    [Fact]
    public void WithoutCoinsNoSongStaysLocked()
    {
        // Two songs are free, then every second one costs coins: indexes 2 and 4, which are a3 and
        // a5.
        SetPrices((2, 40, 10));
        var catalogue = new Catalogue("a1 a2 a3 a4 a5");
        Assert.Equal("a3 a5", Locked());

        GameConfig.IS_COIN_SYSTEM_ENABLED = 0;
        catalogue.State.PrepareListSong();

        Assert.Equal("", Locked());

        string Locked() => string.Join(' ', catalogue.State.listSong.Where(static s => !SongLock.Of(s, GameMode.FreePlay).IsOpen).Select(static s => s.id));
    }

    [Fact]
    public void EveryFifthSongCostsCoinsAndMoreEachTime()
    {
        SetPrices((5, 120, 60));
        var songs = new Catalogue(string.Join(' ', Enumerable.Range(1, 26).Select(i => "a" + i))).State.allSongs;

        // The price rises by 60 from 120, but the fifth song stays at 300 where another step would
        // make it 360.
        Assert.Equal([120, 180, 240, 300, 300], songs.Where(s => s.unlockType == SongUnlockType.BY_COIN).Select(s => s.GetNumCoinUnlock()));
        Assert.Equal([5, 10, 15, 20, 25], songs.Where(s => s.unlockType == SongUnlockType.BY_COIN).Select(s => songs.IndexOf(s)));
    }

    [Fact]
    public void TheCurrentSongStaysCurrentWhateverHappensToTheLists()
    {
        var catalogue = new Catalogue("a1 a2 b1 c1");
        var state = catalogue.State;
        state.StartGame(GameMode.FreePlay, "b1(Clone)", false);

        // The list becomes c1 b1 a1 a2, so b1 moves from index 2 to 1 and currentSongId has to
        // follow it.
        GameConfig.LIST_MOD_ID_SORTED = "c,b";
        state.PrepareListSong();
        Assert.Equal((1, "b1"), (state.currentSongId, state.GetCurrentSong().id));

        // A new catalogue is held back during a play, so the play has to end first. b1 isn't in
        // the new one, and the current song falls back to x.
        state.EndPlay();
        state.PrepareListSong(new SongData { listSong = [new() { id = "x" }] });
        Assert.Equal("x", state.GetCurrentSong().id);

        state.StartGame(GameMode.FreePlay, "gone", false);
        Assert.Equal("x", state.GetCurrentSong().id);
    }

    [Fact]
    public void SettingsThatComeLateLeaveAChosenDifficultyAlone()
    {
        var state = new Catalogue("a1", _ => new Engine.SceneObject("Remote", Engine.Scenes.Permanent).Add<RemoteConfig>()).State;
        GameConfig.DEFAULT_GAME_DIFFICULT_MODE = 2;
        RemoteConfig.ins!.onRemoteConfigLoad.Invoke();
        var first = state.gameDifficultMode;
        state.Begin(new("a1") { Difficulty = GameDifficultMode.hell });
        // The default is still 2 here: if it were applied again, hard would replace hell.
        RemoteConfig.ins.onRemoteConfigLoad.Invoke();
        GameConfig.DEFAULT_GAME_DIFFICULT_MODE = 1;

        Assert.Equal((GameDifficultMode.hard, GameDifficultMode.hell), (first, state.gameDifficultMode));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewCatalogueWaitsForTheEndOfAPlay(bool isSceneLoading)
    {
        var catalogue = new Catalogue("a1 a2");
        catalogue.State.StartGame(GameMode.FreePlay, "a2", false);
        // While the scene is loading, the root doesn't have the play's name yet; the catalogue has
        // to wait then too.
        if (!isSceneLoading)
            Engine.Scenes.Root.Name = PlaySetup.Current.Scene;

        catalogue.State.PrepareListSong(new SongData { listSong = [new() { id = "new", weekId = "n" }, new() { id = "a2", weekId = "a" }] });
        Assert.Equal("a1 a2", catalogue.Listed);
        Assert.False(catalogue.State.CanUpdateListSongInScene(PlaySetup.Current.Scene));

        Assert.True(catalogue.State.CanUpdateListSongInScene("Home"));
        // Entering a scene outside the play brings in the waiting catalogue. The name is set by
        // hand, since only the event is raised here and no scene is loaded.
        Engine.Scenes.Root.Name = "Home";
        Engine.Scenes.Entered.Invoke("Home");
        Assert.Equal(("new a2", "a2"), (catalogue.Listed, catalogue.State.GetCurrentSong().id));
        Assert.Equal(["n", "a"], catalogue.State.weeksInfo.Select(w => w.weekId));
    }

    /// <summary>
    /// The part before the colon names the week, the rest its new songs. Week b becomes c1 a1, with
    /// the id "gone" left out; "all" replaces the entire list, an unknown week is added at the end,
    /// and a text without a colon changes nothing.
    /// </summary>
    [Theory]
    [InlineData("b:c1,gone,a1", "a1 a2 c1 a1 c1")]
    [InlineData("all:c1,a1", "c1 a1")]
    [InlineData("unknown:b1", "a1 a2 b1 c1 b1")]
    [InlineData("nonsense", "a1 a2 b1 c1")]
    public void AChartCanReplaceTheSongsOfAWeek(string change, string expected)
    {
        var catalogue = new Catalogue("a1 a2 b1 c1");

        catalogue.State.ChangeListSongWeek(change);

        Assert.Equal(expected, catalogue.Listed);
    }

    [Fact]
    public void AfterASongTenOthersAreRecommendedTheNextOneFirst()
    {
        var state = new Catalogue("a1 a2 a3 b1 b2 b3 c1 c2 c3 d1 d2 d3", data => data.listHotSongsID = ["d1", "a1"]).State;
        state.StartGame(GameMode.FreePlay, "a2", false);

        var recommended = state.GetListSongRecommend(state.GetCurrentSong());

        Assert.Equal("a3", recommended[0].id);
        // Eleven songs are left besides a2, so one finds no place among the ten; it must not be
        // d1, which is hot.
        Assert.Equal(10, recommended.Distinct().Count());
        Assert.Contains(recommended, s => s.id == "d1");
        Assert.DoesNotContain(state.GetCurrentSong(), recommended);
    }

    [Fact]
    public void WhatIsPackedToAdvertiseAnotherGameIsKnownAsSuch()
    {
        // The JSON gives no type: ADS is set when the file is loaded as songDataAds.
        var state = new Catalogue("a1", files: [("SongDataAds.json", """{"listSong":[{"id":"other-game"}]}""")]).State;

        Assert.Equal(SongType.ADS, Assert.Single(state.songDataAds!.listSong).songType);
    }

    [Fact]
    public void ACopyHasAllThatTheSongHas()
    {
        var song = new Song { id = "a", modId = "m", speedMultipleHell = 2, numCoinBonusHell = 7, NumCoinUnlockRuntime = 9, createdDate = "2026-07-30" };

        var copy = new Song(song);

        Assert.Equal((2, "m", 7, 9, song.CreatedDate), (copy.speedMultipleHell, copy.modId, copy.GetCoinBonus(GameDifficultMode.hell), copy.NumCoinUnlockRuntime, copy.CreatedDate));
        Assert.Same(song.songUrlCollection, copy.songUrlCollection);
    }

    /// <summary>With invalid values, the first note would arrive after the end of the song, or never.</summary>
    [Theory]
    [InlineData(1.5f, 1.5f)]
    [InlineData(0, 1)]
    [InlineData(-1, 1)]
    [InlineData(1e30f, 1)]
    [InlineData(float.NaN, 1)]
    public void SpeedsOfACatalogueAreThoseThatCanBePlayed(float written, float speed) =>
        Assert.Equal(speed, new Song { speedMultipleHard = written }.GetSpeedMultiple(GameDifficultMode.hard));

    /// <summary>
    /// Assigns the tuple by position, so its order must stay that of Prices.
    /// </summary>
    private static void SetPrices((int, int, int) prices) =>
        (GameConfig.NUM_SONG_BEFORE_SONG_MUST_UNLOCK_BY_COIN, GameConfig.NUM_COIN_UNLOCK_EACH_SONG, GameConfig.NUM_COIN_INCREASE_FOR_EACH_SONG_NEED_UNLOCK) = prices;
}

/*
 * Plays the story screen as a player would, by keys, clicks and passing time, and reads what it
 * shows. The constructor enters mode select, opens the story and lets half a second pass, so a
 * test starts with Puddle, week 0, chosen and open. TestScene moves time and input,
 * LevelController.ins holds the weeks and their progress, and WeekSelect.ins and other objects of
 * the scene are asked for texts and buttons. After a new catalogue, the tests let time pass before
 * they look at the screen.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Progression;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

/// <summary>The story screen in mode select, with the packed catalogue.</summary>
public sealed class StoryScreenTests
{
    private readonly TestScene scene;

    public StoryScreenTests()
    {
        Preferences.Close();
        PlayerProgressStore.IsLoginBonusShown = true;   // otherwise the popup with the lanterns would take the keys
        scene = new(Assets.Folder);
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OnClickStoryMode();
        scene.Run(0.5f);
    }

    private static string Shown => WeekSelect.ins!.currentWeek.Written;

    private static IEnumerable<WeekInfo> CanalTown => LevelController.ins.weeksInfo.Where(static w => w.modId == "canal-town");

    /// <summary>
    /// Looks at the start button only: "unlock" means that it's hidden.
    /// </summary>
    private static string Button => WeekSelect.ins!.gStartGame.IsActive ? "start" : "unlock";

    [Fact]
    public void WeeksGoRoundAndSayWhetherTheyAreOpen()
    {
        Assert.Equal(("PUDDLE", "start"), (Shown, Button));
        scene.Strike(Key.Right);
        Assert.Equal(("MISS PARASOL", "unlock", "Clear Puddle first"), (Shown, Button, WeekSelect.ins!.opensAfter.Written));
        // The first Left returns to Puddle, the second goes round to the end.
        scene.Strike(Key.Left);
        scene.Strike(Key.Left);
        // Weeks without songs in this mode are passed over, so the last one to be reached is the
        // last that has songs.
        Assert.Equal(LevelController.ins.weeksInfo.FindLast(static w => LevelController.ins.GetWeekSong(w.week).Count > 0)!.weekName.ToUpperInvariant(), Shown);
        scene.Strike(Key.Right);
        Assert.Equal("PUDDLE", Shown);
    }

    [Fact]
    public void TheChosenWeekStaysInViewWhenTheWindowBecomesUpright()
    {
        scene.Resize(1920, 1080);
        scene.Run(0.1f);
        var map = Scenes.Find<WeekProgressionUI>()!;
        map.ScrollToWeek(map.weekContainer.Children[^1].Need<WeekProgressionItem>().weekInfo.week, 0);
        scene.Run(0.1f);

        scene.Resize(1080, 1920);
        scene.Run(1);

        // If all weeks fitted into the view, Last would be 0 and the next comparison would prove
        // nothing.
        Assert.True(map.scrollRect.Last > 0);
        Assert.Equal(map.scrollRect.Last, map.scrollRect.Position, 1f);
    }

    /// <summary>Only weeks that aren't in the game yet are announced. Players can look at them, but not play them.</summary>
    [Fact]
    public void AnnouncedWeeksStandBehindTheLastOne()
    {
        // Puddle is in the game already and is left out. Winter Moon isn't, so it stands behind
        // the last week, one step to the left of the first.
        BannerAds.Take(new() { list = [new() { gameId = "Android", week = "Puddle" }, new() { gameId = "Android", week = "Winter Moon", text = "In January" }] });
        scene.Strike(Key.Left);
        var shown = WeekSelect.ins!;
        Assert.Equal(("WINTER MOON", "In January"), (Shown, shown.bannerAds.place.content.Written));
        Assert.DoesNotContain(true, shown.ofSongs.Select(static part => part.IsActive));

        scene.Strike(Key.Right);
        Assert.Equal(("PUDDLE", "start", false), (Shown, Button, shown.bannerAds.place.Object.IsActive));
    }

    [Fact]
    public void SingersDanceOnThePictureOfAnOpenWeekWhileItsSongPlays()
    {
        scene.WaitFor(static () => Scenes.Root.Find<WeekSelectItem>() is not null && SongPreview.Instance.IsPlaying);
        var frog = Scenes.Root.Find<WeekSelectItem>()!.Object.Find<Animator>()!;
        HashSet<string> poses = [];
        // Collects the distinct states of 120 frames; a count of 2 means that both directions were
        // danced.
        for (int i = 0; i < 120; i++, scene.Step())
            poses.Add(frog.StateName);
        Assert.Equal(2, poses.Count(static pose => pose is "danceLeft" or "danceRight"));

        SongPreview.Instance.Seek(SongPreview.Instance.Length);
        scene.Run(1);
        Assert.Equal((false, false), (frog.Object.ActiveInScene, Sounds.Music.IsPaused));   // the menu's music is back

        scene.Strike(Key.Right);
        scene.Run(2);
        Assert.Null(Scenes.Root.Find<WeekSelectItem>());
    }

    /// <summary>Songs from a server may have none.</summary>
    [Fact]
    public void AWeekWithoutAPreviewIsNotAccompaniedByThatOfTheWeekBefore()
    {
        scene.WaitFor(static () => SongPreview.Instance.IsPlaying);
        LevelController.ins.GetWeekSong(LevelController.ins.currentWeek + 1)[0].musicPreviewAssetUrl = "";
        WeekSelect.ins!.NextWeek();
        scene.Run(2);

        // Silence isn't enough: the old preview must be gone and the menu's music must not be
        // paused.
        Assert.Equal((null, false), (SongPreview.Instance.Song, Sounds.Music.IsPaused));
    }

    /// <summary>Each week's stage is loaded in advance, with its music.</summary>
    [Fact]
    public void WeeksThatWereOnlyLookedAtKeepNoMusicInMemory()
    {
        scene.Add<Gameplay.MusicPlayer>().LoadSongAudio(new Song { id = "other" }, new Sound("other", new([0], 1, Mixer.Rate)));   // the song played last stays in memory
        // A separate function fetches the clip, so that no variable of this method keeps it alive;
        // a weak reference doesn't hold it either.
        var music = Music();
        WeekSelect.ins!.NextWeek();
        // The clip can only be collected once the next week's preload has replaced the first.
        // GC.Collect then makes IsAlive tell whether something still holds it.
        scene.WaitFor(static () => LevelController.ins.mapPreloadId == "parasol");
        GC.Collect();

        Assert.False(music.IsAlive);

        WeakReference Music()
        {
            scene.WaitFor(static () => LevelController.ins.mapPreload?.Get<MapData>()?.musicInst is { IsReady: true });
            return new(LevelController.ins.mapPreload!.Get<MapData>()!.musicInst!.Clip);
        }
    }

    [Fact]
    public void EachStoryRemembersItsOwnWeek()
    {
        // Opens the second week in StoryMode only. The NoteUp story keeps its own choice, Puddle,
        // while this one stays at Miss Parasol.
        LevelController.ins.UnlockWeek(LevelController.ins.currentWeek + 1, GameMode.StoryMode);
        scene.Strike(Key.Right);
        Assert.Equal(("MISS PARASOL", "start"), (Shown, Button));

        scene.Strike(Key.Escape);
        Assert.Equal("Week 2 · Miss Parasol", Scenes.Find<ModeMenu>()!.night.Written);
        ModeSelectController.ins!.OnClickStoryModeNoteUp();
        scene.Run(0.5f);
        Assert.Equal(("PUDDLE", "start"), (Shown, Button));

        scene.Strike(Key.Escape);
        ModeSelectController.ins!.OnClickStoryMode();
        scene.Run(0.5f);
        Assert.Equal(("MISS PARASOL", "start"), (Shown, Button));
    }

    /// <summary>The number of the chosen week has changed then.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWeekThatIsNewInTheStoryChangesNothingForThePlayer(bool refreshes)
    {
        scene.Strike(Key.Right);
        var songs = SongCatalogue.Current.Data.listSong;
        // The new week goes in after the first four songs, which raises the numbers of the weeks
        // behind it by one. The choice has to follow the week itself, as the old number would now
        // stand for another.
        LevelController.ins.PrepareListSong(new() { listSong = [.. songs[..4], new() { id = "newcomer", weekId = "new" }, .. songs[4..]] });
        scene.Run(0.1f);
        (refreshes ? CommonPopup.ins.button1 : CommonPopup.ins.button2).Click();
        scene.Run(0.1f);

        Assert.Equal(("MISS PARASOL", "parasol"), (Shown, LevelController.ins.GetWeekSong(LevelController.ins.currentWeek)[0].id));
    }

    [Fact]
    public void AWeekThatIsGoneMakesWayForOneThatCanBePlayed()
    {
        scene.Strike(Key.Right);
        // Miss Parasol's week has the id umbrella-alley. Without it, the choice falls back to a
        // week that is open.
        LevelController.ins.PrepareListSong(new() { listSong = SongCatalogue.Current.Data.listSong.FindAll(static s => s.weekId != "umbrella-alley") });
        scene.Run(0.1f);

        Assert.Equal(("PUDDLE", "start"), (Shown, Button));
    }

    [Fact]
    public void AWeekThatIsGoneAfterItsFilmIsNotReplacedByAnother()
    {
        // The film ends only when the test says so through Say, which lets the catalogue change
        // while it is running.
        var network = new FakeNetwork { Offered = [AdKind.Rewarded] };
        AdsManager.Network = network;
        try
        {
            _ = AdsManager.Instance;
            scene.Strike(Key.Right);
            WeekSelect.ins!.Unlock();
            RewardSystem.ins.HandleReceivedReward(new RewardData { rewardType = RewardType.GET_COIN, num = 10 });
            // Takes the week away before the film's reward arrives: there is nothing left to open
            // then, and a popup appears instead of another week being loaded.
            LevelController.ins.PrepareListSong(new() { listSong = SongCatalogue.Current.Data.listSong.FindAll(static s => s.weekId != "umbrella-alley") });
            scene.Step();
            Assert.False(RewardSystem.ins.IsTelling);   // it would still lie over the song that follows the film
            network.Say(AdEvent.Rewarded);

            Assert.Equal((true, false), (CommonPopup.ins.IsShown, ModeSelectController.ins!.isLoadingScene));
        }
        finally
        {
            // The network is static, so the fake one must go even when an assertion fails.
            AdsManager.Network = AdsManager.Mediation = new FestivalAds();
        }
    }

    /// <summary>It opens in this story only, and has a best of its own.</summary>
    [Fact]
    public void AFilmOpensAWeek()
    {
        PlayerProgressStore.TrySetHighScore(GameMode.StoryMode, "week-umbrella-alley", 1234);
        // A higher score for the entire run, which must not be shown as the best of this week.
        PlayerProgressStore.TrySetHighScore(GameMode.StoryMode, PlayerProgressStore.RunScoreId, 5000);
        scene.Strike(Key.Right);
        Assert.EndsWith("1,234", WeekSelect.ins!.highScore.textUI!.Written, StringComparison.Ordinal);

        WeekSelect.ins.Unlock();
        scene.WaitFor(static () => GameController.THIS is not null);

        Assert.Equal("parasol", PlaySetup.Current.SongId);
        Assert.Equal([true, false], ((GameMode[])[GameMode.StoryMode, GameMode.StoryModeNoteUp]).Select(static mode => LevelController.ins.IsWeekUnlocked(mode, 1)));
    }

    [Fact]
    public void TheWayShowsAllWeeksOfThePackAlsoClearedOnes()
    {
        // Opens week 2 and leaves week 1 locked, so locks are expected on all weeks of the pack
        // but 0 and 2.
        LevelController.ins.UnlockWeek(2, GameMode.StoryMode);
        Scenes.Find<WeekSelect>()!.SelectWeek(2);
        scene.Run(0.5f);

        var items = new List<WeekProgressionItem>();
        Scenes.Find<WeekProgressionUI>()!.weekContainer.GetAllBelow(items);
        var weeks = CanalTown.Select(static w => w.week);
        Assert.Equal(weeks, items.Select(static i => i.weekInfo.week));
        Assert.Equal([2], items.Where(static i => i.border.IsActive).Select(static i => i.weekInfo.week));
        Assert.Equal(weeks.Except([0, 2]), items.Where(static i => i.lockIcon.IsActive).Select(static i => i.weekInfo.week));
    }

    /// <summary>
    /// Accents don't matter, as "Drágon" finds Dragon. "nine tunes" isn't in the name of the week
    /// it finds, so more than week names is searched.
    /// </summary>
    [Theory]
    [InlineData("", null)]   // all packs, of which the first is open
    [InlineData("Drágon", "The Old Dragon")]
    [InlineData("nine tunes", "The Masked Singer")]
    [InlineData("slow tram", "")]
    public void PacksOpenIntoWeeksAndASearchFindsThem(string text, string? expected)
    {
        var otherPacks = LevelController.ins.weeksInfo.Select(static w => w.modName).Distinct().Skip(1);
        // An attribute can't hold a list that depends on the catalogue, so null stands for it: the
        // first pack with its weeks, then the names of the other packs.
        expected ??= string.Join(", ", CanalTown.Select(static w => w.weekName).Prepend("Canal Town").Concat(otherPacks));
        var packs = Scenes.Find<ModListUI>()!;
        packs.SetActive(true);
        packs.searchInputField.Content = text;

        Assert.Equal(expected, string.Join(", ", Enumerable.Range(0, packs.GetNumberOfCells(packs.scroller)).Select(i => ((WeekProgressionItem)packs.GetCellView(packs.scroller, i)).weekName.Written)));
        Assert.Equal(expected.Length == 0, packs.nothing.IsActive);
    }

    [Fact]
    public void TheListOfPacksOpensAtTheChosenWeek()
    {
        // Thirty weeks go into a pack, so week 40 is in the second. Only that pack is open: the
        // rows are pack0, pack1, week30 and so on, which puts week 40 at 2 + 10 = 12.
        LevelController.ins.PrepareListSong(new() { listSong = [.. Enumerable.Range(0, 60).Select(static i => new Song { id = $"song{i}", weekId = $"week{i}", modId = $"pack{i / 30}" })] });
        Scenes.Find<WeekSelect>()!.SelectWeek(40);
        var packs = Scenes.Find<ModListUI>()!;
        packs.SetActive(true);
        scene.Run(0.5f);

        Assert.Equal(10, packs.scroller.FirstVisible);   // week 40 is in row 12, since both packs have a row too
    }

    [Fact]
    public void APathIsMadeOfStraightPiecesThatAreUsedAgain()
    {
        var path = Resources.Load<SceneObject>("Menus/Story/WeekWay")!.Clone(Scenes.Find<WeekSelect>()!.Object).Need<LinePathUI>();
        // The second round has to give the same two pieces, which fails if old ones stay behind.
        for (int round = 0; round < 2; round++)
        {
            path.DeleteAllLines();
            path.AddPoint(new(0, 0));
            path.AddPoint(new(100, 0));
            path.AddPoint(new(100, 50));
            path.DrawLines();
            // Three points make two pieces, each placed at its middle and 5 thick: from (0, 0) to
            // (100, 0) the middle is (50, 0) and the size (100, 5). For the upright piece, the
            // thickness is the width instead.
            Assert.Equal([(new(50, 0), new(100, 5)), (new(100, 25), new(5, 50))], path.container.Children.Select(static o => (o.Placement!.Offset, o.Size)));
        }
    }
}

/*
 * Checks how the stage of a song gets from a server or the game's own files into play.
 * AssetDeliveryDownload fetches, keeps and unloads stages; PlayGate and SceneLoading lead into a
 * song or back out, and DownloadManager works through a queue that DownloadButtonUI shows. The
 * constructor picks a song that is not packed, and the tests set CONTENT_HOST to decide where it
 * is looked for. The base class empties that setting again after each test.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Content;

public sealed class MapDeliveryTests : ContentWorld
{
    private readonly AssetDeliveryDownload maps;
    private readonly Song far;

    public MapDeliveryTests()
    {
        // The controller must be in the scene first, because LevelController.ins is read two lines
        // below.
        Scene.Add<LevelController>();
        maps = AssetDeliveryDownload.Instance;
        far = LevelController.ins.GetSong("ferry-folk_goldfish")!;
    }

    [Fact]
    public void ASongThatIsNotPackedIsFetchedAndPlayable()
    {
        Assert.Equal((false, false, true), (maps.IsLoaded(far), maps.IsDownloaded(far), far.NeedToDownloadAsset));
        float progress = 0;

        // CONTENT_HOST is empty and nothing is served, so the stage has to come without the test's
        // server.
        Outcomes(maps.CheckAndDownloadMap(far, true, true, p => progress = p));

        var map = maps.GetMap(far)!.Clone(Scene.Root).Need<MapData>();
        Assert.Equal((1, true, true), (progress, maps.IsLoaded(far), maps.IsDownloaded(far)));
        Assert.All(map.noteDatas, chart => Assert.Contains("Goldfish Overboard", chart.Text, StringComparison.Ordinal));
        Assert.Equal(4, map.noteDatas.Count);
        Assert.NotNull(map.musicInst);
    }

    [Fact]
    public void LoadsAtTheSameTimeEachGetTheirOwnStage()
    {
        var packed = LevelController.ins.GetSong("stone-lion")!;
        var host = Scene.Add<Host>();
        // The same song is loaded twice with another in between, so the routines overlap both on
        // one stage and on different ones.
        Routine[] loads = [.. new[] { far, packed, far }.Select(song => host.StartRoutine(maps.CheckAndDownloadMap(song, true, true)))];
        Scene.WaitFor(() => loads.All(l => l.IsDone));

        Assert.Equal("ferry-folk_goldfish", maps.GetMap(far)!.Name);
        Assert.Equal("stone-lion", maps.GetMap(packed)!.Name);

        // The argument is the song to keep: the stage of far survives this call and goes with the
        // next, which keeps packed.
        maps.UnloadAllCurrentAssets(far);
        Assert.NotNull(maps.GetMap(far));
        maps.UnloadAllCurrentAssets(packed);
        Assert.Null(maps.GetMap(far));
        Assert.True(maps.IsLoaded(far));   // the file is still there
    }

    [Fact]
    public void AnotherDifficultyFallsBackToTheStageForNormal()
    {
        LevelController.ins.gameDifficultMode = GameDifficultMode.hell;

        Assert.Equal("stone-lion", maps.GetMap(LevelController.ins.GetSong("stone-lion")!)?.Name);
    }

    [Fact]
    public void AServerThatFailsIsReplacedByWhatIsPacked()
    {
        GameConfig.CONTENT_HOST = Server.Address;   // which has nothing

        Outcomes(maps.CheckAndDownloadMap(far, true, true));

        // One request means that the failed server was asked once and not tried again before the
        // fallback.
        Assert.Equal((1, "ferry-folk_goldfish"), (Server.Requests, maps.GetMap(far)?.Name));
    }

    [Fact]
    public void ASlowDownloadCanBeSkippedForAnotherSong()
    {
        // The slow address holds the download open long enough for the skip button to appear.
        GameConfig.CONTENT_HOST = Server.Address + "/slow";
        Serve("bundles/ferry-folk_goldfish", Bundle(("maps/ferry-folk_goldfish.xml", "<object name='Slow'/>")));
        Scene.Add<SceneController>();
        // Kept to show that a skipped start leaves the earlier setup in force, not the one for the
        // song that never began.
        var before = PlaySetup.Current;
        PlayGate.Start(new(far.id), hasAd: false);
        Scene.WaitFor(() => SceneLoading.Instance.btnSkip!.IsActive);

        SceneLoading.Instance.OnClickSkip();
        Scene.WaitFor(() => Scenes.ActiveName == SceneNames.ModeSelect && !SceneLoading.IsShown);

        Assert.Equal((before.SongId, false, false), (PlaySetup.Current.SongId, maps.IsLoaded(far), CommonPopup.ins.IsShown));
        // A second song must start normally after the skip, with the button hidden again.
        PlayGate.Start(new("stone-lion"), hasAd: false);
        Scene.WaitFor(() => GameController.THIS is not null);
        Assert.Equal(("stone-lion", false), (PlaySetup.Current.SongId, SceneLoading.Instance.btnSkip!.IsActive));
    }

    [Fact]
    public void ASongThatWasMendedOnTheServerCanBePlayedAtTheNextTry()
    {
        GameConfig.CONTENT_HOST = Server.Address;
        // The bundle itself is readable, but its template asks for a stage that does not exist. So
        // the download succeeds and the failure only comes when the scene loads.
        Serve("bundles/ferry-folk_goldfish", Bundle(("maps/ferry-folk_goldfish.xml", "<template file='Stages/song' stage='lost'/>")));
        LevelController.ins.Begin(new(far.id));
        Scene.Enter(PlaySetup.Current.Scene);
        Scene.WaitFor(() => GameController.THIS!.HasLoadingFailed);

        Serve("bundles/ferry-folk_goldfish", Bundle(("maps/ferry-folk_goldfish.xml", "<object name='Mended'/>")));
        // The broken bundle was already delivered once, so this passes only if the next try
        // fetches it again.
        Outcomes(maps.CheckAndDownloadMap(far, true, true));

        Assert.Equal("Mended", maps.GetMap(far)?.Name);
    }

    /// <summary>Lantern Hop and Sound Check show no animations. An operator can also switch them off.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, 1, true)]
    [InlineData(GameMode.FreePlay, 0, false)]
    [InlineData(GameMode.PlinkrowFreePlay, 1, false)]
    [InlineData(GameMode.CharacterTestV2, 1, false)]
    public void ASongThatBringsAnAnimationBeginsInEveryMode(GameMode mode, int areShown, bool isShown)
    {
        GameConfig.CONTENT_HOST = Server.Address;
        GameConfig.IS_SHOW_ANIMATION_START_END_IN_FREEPLAY = areShown;
        // The song's bundle carries the animation as a second file, which StartAnimationPrefabId
        // names. It begins inactive, so it only counts as shown if the game switches it on.
        Serve("bundles/ferry-folk_goldfish", Bundle(
            ("maps/ferry-folk_goldfish.xml", "<template file='Stages/song' stage='canal-bridge' song='goldfish' bpm='155' opponent='wisp'/>"),
            ("maps/dawn.xml", "<object active='false'><AnimationTool/><Animator machine='Stages/Finale'/></object>")));
        far.StartAnimationPrefabId = "dawn";
        LevelController.ins.Begin(new(far.id) { Mode = mode });
        Scene.Enter(PlaySetup.Current.Scene);
        var play = GameController.THIS!;
        bool wasShown = false;

        Scene.WaitFor(() =>
        {
            // The animation is over by the time the song plays, so each check on the way adds to
            // the result.
            wasShown |= play.startAnimations.Exists(static animation => animation.IsActive);
            return play.isPlaying();
        });

        // Set back before the assertion, so that a failing one does not leave it changed for other
        // tests.
        GameConfig.IS_SHOW_ANIMATION_START_END_IN_FREEPLAY = 1;
        Assert.Equal(isShown, wasShown);
    }

    [Fact]
    public void TheQueueGoesOnAfterAFailureAndCallsEverybodyOnce()
    {
        GameConfig.CONTENT_HOST = Server.Address;
        var gone = Gone();
        var calls = new List<string>();
        var packed = LevelController.ins.GetSong("stone-lion")!;
        var queue = DownloadManager.Instance;

        // The two objects with the id "gone" count as one song, so its failure is reported once,
        // and the packed song behind it still gets its turn.
        foreach (var song in new[] { gone, new(gone), packed })   // a newer catalogue has another object for the same song
            queue.DownloadSong(song, s => calls.Add("got " + s.id), s => calls.Add("lost " + s.id), null);
        Assert.True(queue.IsDownloadingSong(gone));
        Scene.WaitFor(() => !queue.IsDownloadingSong(packed) && !queue.IsDownloadingSong(gone));

        Assert.Equal(["lost gone", "got stone-lion"], calls);
    }

    [Fact]
    public void ARowShowsTheDownloadUntilTheSongIsThere()
    {
        GameConfig.ENABLE_DOWNLOAD_SONG_BUTTON = 1;
        var button = Scene.Add("Menus/Songs/OpenSongRow").Find<DownloadButtonUI>()!;
        button.Show(far);
        Assert.Equal((true, false), (button.Object.IsActive, button.iconLoading.IsActive));

        // No callbacks are passed: the button follows the state of the DownloadManager by itself.
        DownloadManager.Instance.DownloadSong(far, null, null, null);
        Scene.Step();
        Assert.True(button.iconLoading.IsActive);

        Scene.WaitFor(() => !button.iconLoading.IsActive);
        GameConfig.ENABLE_DOWNLOAD_SONG_BUTTON = 0;
        Assert.False(button.Object.IsActive);
    }

    [Fact]
    public void TheSongsOfAWeekAreOneDownloadForThePlayer()
    {
        // One song can be fetched, one cannot and one is packed. The packed one does not count
        // towards the progress.
        Song[] week = [far, Gone(), LevelController.ins.GetSong("stone-lion")!];
        var button = Scene.Add("Menus/Songs/OpenSongRow").Find<DownloadButtonUI>()!;
        button.Show(week);
        foreach (var song in week)
            DownloadManager.Instance.DownloadSong(song, null, null, null);
        Scene.WaitFor(() => button.progress.fill == 0.5f);   // one of the two that aren't packed is there

        Scene.WaitFor(() => !button.iconLoading.IsActive);
        Scene.Run(0.1f);
        Assert.True(button.Object.IsActive);   // the lost song is offered again
        var toasts = new List<Toast>();
        Scenes.Permanent.GetAllBelow(toasts, alsoInactive: false);
        // Three songs were queued and one failed, yet the player gets one message for the whole
        // week.
        Assert.Single(toasts);
    }

    private static Song Gone()
    {
        var gone = new Song { id = "gone", isIncludeInBuild = false };
        // Nothing exists under this address, so a download of the song fails. It is set for normal
        // only.
        gone.songUrlCollection.songUrls[(int)GameDifficultMode.normal].assetUrl = "bundles/gone";
        return gone;
    }
}

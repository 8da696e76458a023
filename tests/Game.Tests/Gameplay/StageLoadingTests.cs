/*
 * Checks how a play is put together from a song, a stage, drums and a health bar, and how it is
 * left again. A choice is written to Preferences or to LevelController first, then Reload builds
 * the scene anew and waits until the level is loaded; a choice made later would miss that load.
 * The later tests reach into a loaded play to watch its health events, skip its end animations or
 * start another song in the same scene. LevelController.ins carries the current play and a
 * prepared stage from one load to the next.
 */
using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public class StageLoadingTests
{
    /// <summary>
    /// A load takes the choice under this key and removes it, even if no such stage exists.
    /// </summary>
    private const string StageKey = "MAP-InUseCharacter";
    private const string SongKey = "SONG-InUseCharacter";

    private readonly TestPlay play = new();

    [Theory]
    [InlineData("stone-lion", "goldfish", "stone-lion", "goldfish")]
    [InlineData("nowhere", "nothing", "first-lantern", "first-lantern")]   // neither exists, so this is logged and the song is played as usual
    public void WhatWasChosenHoldsForOnePlay(string stage, string song, string expectedStage, string expectedSong)
    {
        Preferences.SetString(StageKey, stage);
        Preferences.SetString(SongKey, song);

        var controller = Reload();

        Assert.Equal((expectedStage, expectedSong), (controller.mapData!.Object.Name, controller.musicController.currentSong.id));
        // The music belongs to the song and not to the stage: stone-lion with the song goldfish
        // shows the stone lion but has the musicInst of maps/goldfish.
        Assert.Equal(Resources.Load<SceneObject>("maps/" + expectedSong)!.Need<MapData>().musicInst, controller.mapData.musicInst);
        // The flags tell whether a choice was really used. In the second row both names are
        // unknown, so both flags are false and a toast appears.
        Assert.Equal((expectedStage == stage, expectedSong == song), (controller.isUseCustomMap, controller.isCustomSong));
        Assert.Equal(expectedStage != stage, Scenes.Permanent.Find<Toast>() is not null);
        Assert.False(Preferences.Has(StageKey) || Preferences.Has(SongKey));
    }

    [Fact]
    public void AChosenStageStaysForReplaysAndNoLonger()
    {
        Preferences.SetString(StageKey, "stone-lion");
        Assert.Equal("stone-lion", Reload().mapData!.Object.Name);

        // The key is gone after the first load, so the stage can only come from what ReplaySong
        // keeps. EndPlay below drops it, and the story then shows the stage of its own song.
        LevelController.ins.ReplaySong();
        Assert.Equal("stone-lion", Reload().mapData!.Object.Name);

        LevelController.ins.EndPlay();
        LevelController.ins.StartGame(GameMode.StoryMode, "parasol", isTryWeek: false);
        var story = Reload();
        Assert.Equal(("parasol", 2), (story.mapData!.Object.Name, story.startAnimations.Count));
    }

    [Fact]
    public void AStageIsAPictureAndTheSongTellsItsOwnStoryAtItsOwnSpeed()
    {
        var usual = new TestPlay(new PlaySetup("goldfish") { IsBot = true });
        usual.Until(() => usual.Music.HeardTime > 13, 30);
        var elsewhere = new TestPlay(new PlaySetup("goldfish") { IsBot = true, StageId = "patchwork-dragon" });
        elsewhere.Until(() => elsewhere.Music.HeardTime > 13, 30);   // the dragon's song has changed its speed by then
        Assert.Equal((usual.Controller.boxSpeed, "patchwork-dragon"), (elsewhere.Controller.boxSpeed, elsewhere.Controller.mapData!.Object.Name));
        // The two plays have different objects, so the singers are compared by the paths of their
        // icons. A missing singer gives an empty entry and still counts in the comparison.
        Assert.Equal(SingersOf(usual), SingersOf(elsewhere));

        // The first name is the song, the second the stage. Goldfish on the tutorial stage has its
        // one opening part and no lesson, while the tutorial on the stone lion's stage brings its
        // lesson along.
        Assert.Equal((1, false), StoryOf("goldfish", "tutorial"));
        Assert.Equal((2, false), StoryOf("stone-lion", "goldfish"));
        Assert.Equal((1, true), StoryOf("tutorial", "stone-lion", GameMode.FreePlay));

        static string SingersOf(TestPlay play) =>
            string.Join(' ', new[] { play.Controller.mapData!.myPlayer, play.Controller.mapData.opPlayer, play.Controller.mapData.companionPlayer }.Select(static singer => singer?.icon?.Path));

        (int Parts, bool IsLesson) StoryOf(string song, string stage, GameMode mode = GameMode.StoryMode)
        {
            LevelController.ins.Begin(new(song) { Mode = mode, StageId = stage });
            elsewhere.Reload();
            elsewhere.Load(() => elsewhere.Controller.isLevelLoaded);
            return (elsewhere.Controller.startAnimations.Count, elsewhere.Controller.mapData!.Object.Find<TutorialController>() is not null);
        }
    }

    [Fact]
    public void WhatAStageHangsBesideItsDrumsStaysWithOtherDrums()
    {
        // The stage is a clone, so that neither the other drums nor the charm end up in what
        // Resources.Load returned.
        var stage = Resources.Load<SceneObject>("maps/first-lantern")!.Clone();
        var drums = stage.Need<MapData>().tapArea = Resources.Load<SceneObject>("Gameplay/Notes/TapArea")!.Clone(active: false);
        _ = new SceneObject("Charm", drums);
        (LevelController.ins.mapPreload, LevelController.ins.mapPreloadId) = (stage, "first-lantern");
        Preferences.SetString("NOTE-InUseCharacter", "seals");

        // The charm hung on the stage's own drums. It must be found on the chosen ones, whose
        // receptor picture comes from the seals.
        var shown = Reload().tTapArea;

        Assert.NotNull(shown.Child("Charm"));
        Assert.Equal("Notes/seals/0-receptor", shown.Need<TapAreaController>().sNotesLayer1[0].picture!.Path);
    }

    [Fact]
    public void OnlyItsOwnPreparedStageIsTakenUnlessOneIsTested()
    {
        (LevelController.ins.mapPreload, LevelController.ins.mapPreloadId) = (Resources.Load<SceneObject>("maps/stone-lion"), "lantern");
        // The prepared stage is filed under "lantern", which is only a part of "first-lantern".
        // The ids have to match as a whole, so the stone lion is passed over and also let go.
        Assert.Equal("first-lantern", Reload().mapData!.Object.Name);
        Assert.Null(LevelController.ins.mapPreload);

        // A TestMap in the scene goes before the stage that belongs to the song.
        play.Scene.Add<TestMap>(test => test.mapData = Resources.Load<SceneObject>("maps/stone-lion")!.Clone(test.Object).Need<MapData>());
        Assert.Equal("stone-lion", Reload().mapData!.Object.Name);
    }

    [Fact]
    public void AHealthBarOfTheStageHearsOfTheHealthAndHasItsPlaceForTheTimeBar()
    {
        var controller = play.Controller;
        var look = controller.healthBar.Object.Clone(active: false);
        var place = new SceneObject("Place", look) { LocalPosition = new(30, -70, 0) };
        look.Need<HealthBar>().timeBarTransformPosition = place;
        look.Add<GameHealthChangeEventHandler>();
        // Has to be set before LoadHealthBarCosmetic runs, which puts this look in place of the
        // usual bar.
        controller.mapData!.healthBarCustom = look;

        var loading = controller.LoadHealthBarCosmetic(controller.mapData);
        // Steps through the coroutine by hand until it ends, without a frame passing in between.
        while (loading.MoveNext())
        {
        }

        controller.PlaceCustomTimeBar();
        play.Scene.Step();

        // The handler came with the look and not with the stage, so loading has to enter it in the
        // list of the stage.
        Assert.Contains(controller.healthBar.Object.Get<GameHealthChangeEventHandler>(), controller.mapData.listGameHealthChangeHandlers);
        Assert.Equal(new Vector3(30, -70, 0), controller.timeBar!.Object.Position - controller.healthBar.Object.Position);
    }

    [Fact]
    public void AStageReactsToChangesOfTheHealthAndNotToItsStart()
    {
        // Loads in two stages: the listeners are attached once mapData exists but before the level
        // is loaded, so they would hear it if setting the initial health fired an event.
        play.Reload();
        var controller = play.Controller;
        play.Load(() => controller.mapData is not null);
        var heard = new List<float>();
        foreach (var range in controller.mapData!.Object.Find<GameHealthChangeEventHandler>()!.listEvents)
            range.trigger.Add(() => heard.Add(range.min));

        play.Load(() => controller.isLevelLoaded);
        Assert.Empty(heard);
        controller.healthBar.SetPlayerHealth(0.1f);
        // Each range reports its own min, so the 0 stands for the range that starts at 0, into
        // which a health of 0.1 falls. No other range may answer.
        Assert.Equal([0], heard);
    }

    [Fact]
    public void SkippingStopsAtWhatHasToBeSeen()
    {
        var controller = play.Controller;
        // Three end animations, of which only the middle one can't be skipped. ToList is needed
        // because Select would otherwise create new objects each time it is enumerated.
        var seen = Enumerable.Range(0, 3).Select(i =>
        {
            var animation = new SceneObject($"Part{i}", controller.mapData!.Object);
            animation.SetActive(false);
            animation.Add<AnimationTool>();
            animation.Add<Animator>(a => a.machine = Resources.Load<Machine>("Stages/Finale"));
            animation.Add<InGameAnimationControl>(c => c.canIgnore = i != 1);
            return animation;
        }).ToList();
        controller.mapData!.listEndAnimation = seen;
        controller.EndSong();
        play.Until(() => seen[0].IsActive, 1);

        controller.healthBar.Decrease(999);   // too late to lose
        Assert.Equal(GameState.PRE_GAME_OVER, controller.gameState);
        // The first press jumps from part 0 to part 1. The second must change nothing, as part 1
        // has to be seen to its end.
        for (int press = 0; press < 2; press++)
        {
            controller.SkipAnimation();
            play.Scene.Step();
            Assert.Equal([false, true, false], seen.Select(static o => o.IsActive));
        }

        // Part 1 ends by itself, which brings on the last part; that one can be skipped again.
        play.Until(() => seen[2].IsActive, 5);
        controller.SkipAnimation();
        play.Scene.Step();

        Assert.False(seen[2].IsActive);
        Assert.True(controller.isReadyToStart, "The way on isn't free.");
    }

    [Fact]
    public void AnotherSongCanFollowInTheSameScene()
    {
        var controller = play.Controller;
        controller.ClearStage();
        // Events left over from the first song would fire during the next.
        Assert.Empty(Qel.EventHandler.ins!.noteEvents);

        LevelController.ins.Begin(new("goldfish") { IsBot = true });
        controller.initGame(LevelController.ins.GetCurrentSong(), "", 0);
        play.Load(() => controller.isLevelLoaded && play.Music.CanStartGame());
        play.Until(() => play.Music.HeardTime > 12, 40);

        // The id, the title and the count of misses all have to belong to the new song, as the
        // controller is still the same object.
        Assert.Equal(("goldfish", "Goldfish in a Bag", 0), (play.Music.currentSong.id, controller.gameUI.songTitle!.content, controller.missCount));
        Assert.True(controller.perfectCount > 3);
    }

    /// <summary>
    /// Builds the scene anew with whatever was chosen before the call. The controller is read only
    /// after the load, so the caller gets the one of the new play.
    /// </summary>
    private GameController Reload()
    {
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded);
        return play.Controller;
    }
}

/*
 * Checks what differs when the game is played in landscape: where keys, drums and touches hit, the
 * opponent's own lanes and drums, the stage camera, and the window turning back at the end. Most
 * tests start with Begin, which makes a TestPlay from a few notes and a control layout, and wait
 * for a moment in the song. Positions in the world are turned into screen positions by the camera
 * that draws them, so that input and checks use what the player sees.
 */
using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public class LandscapeTests
{
    /// <summary>Wherever the lanes are, each key and each drum hits its own lane and no other.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(1, GameMode.FreePlayNoteUpLandscape)]
    public void KeysAndDrumsHitTheirLanes(int control, GameMode mode = GameMode.FreePlayLandscape)
    {
        var play = new TestPlay(mode: mode, control: control, chart: TestPlay.Notes((0, 2, 0), (1, 2.4f, 0), (2, 2.8f, 0), (3, 3.2f, 0), (0, 4, 0), (1, 4.4f, 0), (2, 4.8f, 0), (3, 5.2f, 0), (3, 9, 0)));
        var controller = play.Controller;

        // The first four notes are hit by keys, one lane every 0.4 s from 2 s on; the next four,
        // from 4 s on, by touching the drums.
        for (int lane = 0; lane < 4; lane++)
            play.Tap(TestPlay.Keys[lane], 2 + 0.4 * lane);
        Assert.Equal((4, 0), (controller.perfectCount, controller.missCount));

        for (int lane = 0; lane < 4; lane++)
        {
            // The miss animation moves the drum, and the touch goes to where the drum is drawn
            // just then, so the hit must not depend on its resting place.
            controller.side.PlayTouchAnimMiss(lane);   // the shaking drum must not move away from the touch
            play.Until(() => play.Music.HeardTime >= 4 + 0.4 * lane, 9);
            var drum = controller.mainCamera.ToScreen(controller.side.drums!.sNotesLayer1[lane].Object.Position);
            play.Scene.Move(TouchPhase.Began, drum);
            play.Scene.Move(TouchPhase.Ended, drum);
        }

        Assert.Equal((8, 0), (controller.perfectCount, controller.missCount));
    }

    /// <summary>
    /// With control 3 each lane takes a quarter of the 1920 pixels. The second goes from 480 to
    /// 960, so 490 and 700 hit lane 1 while 1000 doesn't.
    /// </summary>
    [Theory]
    [InlineData(1, 0, -300, 0)]       // beside the lanes
    [InlineData(1, 1500, -300, 1)]
    [InlineData(1, 1500, 300, 0)]     // the upper half is not for playing
    [InlineData(2, 960, -300, 0)]
    [InlineData(2, 182, -300, 1)]
    [InlineData(3, 700, 300, 1)]      // anywhere in the second quarter
    [InlineData(3, 490, -500, 1)]
    [InlineData(3, 1000, 0, 0)]       // the third quarter is another lane
    public void TouchesCountWhereTheLaneIs(int control, float pixelsFromLeft, float up, int expectedHits)
    {
        var play = Begin(control, (1, 2, 0), (3, 9, 0));

        play.Until(() => play.Music.HeardTime >= 2, 9);
        // Screen positions count from the middle, so 960 is taken off: 700 from the left becomes
        // -260.
        play.Scene.Move(TouchPhase.Began, new Vector2(pixelsFromLeft - 960, up));

        Assert.Equal(expectedHits, play.Controller.combo);
    }

    [Fact]
    public void AStageMayBringOtherDrumsForTheOpponent()
    {
        var play = Begin(1);
        var stage = Resources.Load<SceneObject>("maps/first-lantern")!.Clone();
        // The stage is preloaded under the song's id, so the reload takes this one with its own
        // drums. They must go to the opponent, while the player keeps the usual ones.
        var drums = stage.Need<MapData>().perfectArea = Resources.Load<SceneObject>("Gameplay/Notes/TapArea")!.Clone(active: false);
        drums.Name = "Theirs";
        (LevelController.ins.mapPreload, LevelController.ins.mapPreloadId) = (stage, "first-lantern");
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded);

        Assert.Equal(("tTapArea", "Theirs"), (play.Controller.tTapArea.Name, play.Controller.tTapArea2!.Name));
    }

    [Fact]
    public void TheOpponentHasLanesAndDrumsOfItsOwn()
    {
        var play = Begin(1, (2, 2, 0), (3, 9, 0));
        // Turns the note into one of the opponent's. This has to happen before the note is
        // created, as its side decides its lane and size.
        play.Music.levelData.boxes[0].mustHitSection = false;
        var (controller, other) = (play.Controller, play.Controller.otherSide!);

        play.Until(() => controller.noteMaker.lastCreatedNote is not null, 9);
        var note = controller.noteMaker.lastCreatedNote!;

        Assert.Equal(other.lanes[2].Position.X, note.Object.Position.X, 1e-4f);
        Assert.Equal(other.drums!.sNotesLayer1[2].Object.Position.X, note.Object.Position.X, 1e-4f);
        Assert.Equal(other.noteScale, note.Object.LocalScale.X);
        play.Until(() => note.isTouched, 9);
        // Nobody presses anything, so the opponent must touch the note by itself, within two
        // frames of its time.
        Assert.Equal(2, play.Music.HeardTime, 2 * play.Frame);
    }

    [Fact]
    public void TheStageZoomsAsInPortrait()
    {
        var controller = Begin(1, (3, 9, 0)).Controller;
        float usual = controller.mapCamera.HalfHeight;

        controller.stageCamera.Zoom(2, 0, Ease.Linear);

        // Zooming by 2 shows half of the height, as seen by the camera of the stage.
        Assert.Equal(usual / 2, controller.mapCamera.HalfHeight, 1e-3f);
    }

    [Theory]
    [InlineData(4.5f, true)]    // behind the player's drums
    [InlineData(0, false)]      // between the lanes
    public void WhatCanBeTappedOnTheStageIsLiftedOverTheDrums(float x, bool isLifted)
    {
        var play = Begin(1, (3, 9, 0));
        var controller = play.Controller;
        play.Scene.Run(0.6f);   // until the drums are in their place
        var frog = new SceneObject("Frog", controller.mapData!.Object) { Position = new(x, -2.5f, 0) };
        var body = frog.Add<BoxCollider>(box => box.size = new(1, 1));
        frog.Add<OnTapSprite>(sprite => sprite.boxCollider = body);

        controller.ApplyMapLayers();

        Assert.Equal(isLifted, frog.Position.Y > -2.5f);
        // The stage and the drums are drawn by different cameras, so the lower edge of the body
        // and the drums can only be compared on the screen.
        Assert.Equal(isLifted, controller.mapCamera.ToScreen(new(0, body.Bounds.Min.Y, 0)).Y > controller.mainCamera.ToScreen(controller.tTapArea.Position).Y);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryWayOutTurnsTheWindowBack(bool isWon)
    {
        var play = Begin(1, (3, 9, 0));
        // Turned by hand and checked first, so that portrait at the end proves a real change.
        SceneController.SetScreenOrientation("GameLandscape");
        Assert.Equal(ScreenOrientation.LandscapeLeft, Screen.Orientation);

        if (isWon)
            play.Controller.WinResult();
        else
            play.Controller.GoToHome();
        // After a win this second call must not replace the way to the result by the way home.
        play.Controller.GoToHome();   // somebody presses everything

        play.Load(() => Scenes.ActiveName != "GameLandscape", 1 / 60f);
        Assert.Equal(isWon, Scenes.ActiveName == SceneController.SCENE_GAME_RESULT);
        Assert.Equal(ScreenOrientation.Portrait, Screen.Orientation);
    }

    private static TestPlay Begin(int control, params (int Lane, float Start, float Length)[] notes) =>
        new(chart: TestPlay.Notes(notes), mode: GameMode.FreePlayLandscape, control: control);
}

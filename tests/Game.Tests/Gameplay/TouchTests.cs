/*
 * Plays small charts with keys and fingers to check holds, releases, wrong taps and slides.
 * TestPlay.Press and Tap wait for a moment of the song and then run a frame, so calls must come in
 * the order of their times. Scene.Press and Scene.Move hand over input without that wait, for
 * cases where several things happen in one frame. The results are read from the controller's
 * combo, counters and held notes.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class TouchTests
{
    /// <summary>The value of a hold depends on how long it was held, not on the number of frames.</summary>
    [Theory]
    [InlineData(0.3, 30)]
    [InlineData(0.3, 240)]
    [InlineData(1.5, 30)]
    [InlineData(1.5, 240)]
    public void AHoldCountsUntilItIsLetGo(double held, int framesPerSecond)
    {
        var play = new TestPlay(framesPerSecond: framesPerSecond, chart: TestPlay.Notes((1, 2, 1), (3, 5, 0)));
        BoxBase? hold = null;
        // Keeps the first note touched and ignores later ones.
        play.Controller.onTouchBox += note => hold ??= note;

        play.Press(Key.F, isDown: true, 2);
        play.Press(Key.F, isDown: false, 2 + held);

        // The note lasts 1 s, so holding it for 1.5 s is worth no more than 1.
        double seconds = Math.Min(held, 1);
        Assert.True(hold!.isTouchEnded);
        // heldLength is a distance, so dividing by the speed gives seconds. A hold that runs out
        // by itself may be off by up to a frame.
        Assert.Equal(seconds, hold.heldLength / play.Controller.boxSpeed, 1e-3 + (held > 1 ? play.Frame : 0));
    }

    [Fact]
    public void SeveralKeysHoldAndTapAtOnce()
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 2, 1), (2, 2, 0), (1, 2.5f, 0), (3, 9, 0)));

        play.Scene.Press(Key.K, isDown: false, 0);   // a key that was never down
        play.Press(Key.D, isDown: true, 2);
        play.Press(Key.J, isDown: true, 2.01);
        play.Press(Key.J, isDown: false, 2.1);
        // The arrow key serves the same lane as F, whose note is due now.
        play.Tap(Key.Down, 2.5);
        // The hold counts towards the combo from its press on, while D is still down.
        Assert.Equal((3, 0), (play.Controller.combo, play.Controller.missCount));
        Assert.Single(play.Controller.fingers.heldNotes);
        play.Press(Key.D, isDown: false, 3.1);

        Assert.Equal((3, 0), (play.Controller.perfectCount, play.Controller.missCount));
        Assert.Empty(play.Controller.fingers.heldNotes);
    }

    /// <summary>Whoever pauses just before a note has to press it as soon as the song goes on, and may be a little early.</summary>
    /// <param name="pause">When the song is paused. The note is due at 2 s.</param>
    /// <param name="firstFrame">Seconds of the first frame after the pause.</param>
    [Theory]
    [InlineData(1.97, 0.016f, 1, 0)]
    [InlineData(1.97, 0.16f, 1, 0)]
    [InlineData(2.33, 0.016f, 0, 1)]   // it was missed before the pause
    public void APressJustBeforeTheSongGoesOnCounts(double pause, float firstFrame, int hits, int misses)
    {
        var play = new TestPlay(difficulty: GameDifficultMode.hell, chart: TestPlay.Notes((0, 2, 0), (3, 9, 0)));
        play.Until(() => play.Music.HeardTime > pause, 10);
        play.Controller.PauseGame();
        play.Scene.Run(0.5f);
        play.Controller.ResumeGame();
        // Strikes the key over and over until the play goes on, so the last press comes just
        // before the first running frame. Strike has to run frames itself, or this loop would
        // never end.
        while (!play.Controller.isPlaying())
            play.Scene.Strike(Key.D);
        // A single step of the given length. One of 0.16 s carries the song from 1.97 s past the
        // note in one go, and the earlier press must still count.
        play.Scene.Step(firstFrame);
        play.Scene.Run(0.5f);

        Assert.Equal((hits, misses), (play.Controller.combo, play.Controller.missCount));
    }

    [Fact]
    public void AnotherFingerCanTakeOverAHold()
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 2, 1), (3, 9, 0)));
        BoxBase? hold = null;
        play.Controller.onTouchBox += note => hold ??= note;

        play.Press(Key.Left, isDown: true, 2);
        // Stops on the same condition that Press waits for. The release below therefore finds its
        // wait already over, and no frame runs between D going down and Left going up.
        play.Until(() => play.Music.HeardTime + play.Frame >= 2.5, 1);
        play.Scene.Press(Key.D, isDown: true, Time.SinceStart);   // in the same frame
        play.Press(Key.Left, isDown: false, 2.5);
        play.Press(Key.D, isDown: false, 2.9);

        // The hold runs on from 2 s to 2.9 s as if one finger had kept it.
        Assert.Equal(0.9, hold!.heldLength / play.Controller.boxSpeed, 1e-3);
    }

    [Fact]
    public void OnlyAWrongTapCosts()
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 0.2f, 0), (0, 3, 0), (3, 9, 0)));
        var controller = play.Controller;

        play.Tap(Key.D, 0.2);
        float health = controller.healthBar.currentHealth;
        // The next note is due only at 3 s, so neither this tap nor the one in the other lane
        // costs anything.
        play.Tap(Key.D, 0.3);   // nothing is seen any more
        play.Tap(Key.F, 0.5);
        Assert.Equal((0, health), (controller.missCount, controller.healthBar.currentHealth));

        // Now the note at 3 s is in sight, and a tap in an empty lane costs one miss and one point
        // of health.
        play.Tap(Key.F, 2.7);
        Assert.Equal((1, health - 1), (controller.missCount, controller.healthBar.currentHealth));
        Assert.Equal(("MissNote1", true), (controller.mapData!.CurrentMyPlayer!.curAnim, controller.background.Tint != Colour.White));   // singer and stage show it

        // The flag is static, so it is reset right after the tap, or it would stay on for other
        // plays.
        GameSessionFlags.GhostTap = true;
        play.Tap(Key.F, 2.9);
        GameSessionFlags.Reset();
        Assert.Equal(1, controller.missCount);

        play.Until(() => play.Music.HeardTime > 4, 5);   // the note has passed
        Assert.Equal((2, 0), (controller.missCount, controller.combo));
    }

    [Theory]
    [InlineData(0.6f)]
    [InlineData(1.8f)]
    public void KeysHitTheirLanesHoweverFarTheCameraIs(float zoom)
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 2, 0), (1, 2.5f, 0), (2, 3, 0), (3, 3.5f, 0), (3, 9, 0)));
        play.Until(() => play.Music.HeardTime > 1, 5);   // the drums are in their place
        // Scales what the camera shows to 0.6 or 1.8 times the present height. The keys must still
        // find their lanes.
        play.Controller.stageCamera.ShowNotes(play.Controller.mainCamera.HalfHeight * zoom, 0.1f);

        for (int lane = 0; lane < 4; lane++)
        {
            play.Tap(TestPlay.Keys[lane], 2 + lane * 0.5);
            Assert.Equal($"Sing{lane}", play.Controller.mapData!.CurrentMyPlayer!.curAnim);   // it moves to the side of the lane
        }

        Assert.Equal((4, 0), (play.Controller.perfectCount, play.Controller.missCount));
    }

    [Fact]
    public void AFingerThatSlidesTapsInTheNextLane()
    {
        var play = new TestPlay(chart: TestPlay.Notes((1, 2, 0), (2, 2.3f, 0), (3, 9, 0)));
        var camera = play.Controller.mainCamera;
        // Takes the lane's own position and changes only its height, which gives a screen point
        // low in each lane.
        var lanes = play.Controller.defaulBoxPos.ConvertAll(lane => camera.ToScreen(lane.Position with { Y = -4 }));

        play.Until(() => play.Music.HeardTime >= 2, 9);
        var onStage = camera.ToScreen(play.Controller.defaulBoxPos[1].Position with { Y = 2 });
        // The note of this very lane is due now, so a touch up here would hit it if it counted.
        play.Scene.Move(TouchPhase.Began, onStage);   // plays nothing, and costs nothing
        play.Scene.Move(TouchPhase.Ended, onStage);
        Assert.Equal((0, 0), (play.Controller.combo, play.Controller.missCount));

        play.Scene.Move(TouchPhase.Began, lanes[1]);
        play.Until(() => play.Music.HeardTime >= 2.3, 9);
        play.Scene.Move(TouchPhase.Moved, lanes[2]);
        // Lane 3 has no note until 9 s, so sliding into it must not count as a wrong tap.
        play.Scene.Move(TouchPhase.Moved, lanes[3]);

        Assert.Equal((2, 0), (play.Controller.combo, play.Controller.missCount));
    }
}

/*
 * Checks that notes, music and grades agree in time, whatever the frame rate, scroll speed, pauses
 * or hitches. The tests build a TestPlay, often with a small chart of their own, and drive it by
 * song time through Tap and Until. RunWatched is the strict way to let time pass: it steps single
 * frames and measures with Error how far notes are from where the heard music wants them. The
 * counters of the controller then tell how presses were judged.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class TimingTests
{
    private const double Tolerance = 0.002;   // seconds

    /// <summary>Whatever happens, a note reaches the line when its sound is heard.</summary>
    [Fact]
    public void NotesStayWithTheMusic()
    {
        var play = new TestPlay(bot: true);
        var controller = play.Controller;
        RunWatched(play, 5);

        controller.PauseGame();
        // RunWatched would fail here, since it demands that the play is running.
        play.Scene.Run(0.7f);
        controller.ResumeGame();
        play.Until(controller.isPlaying, 5);
        RunWatched(play, 2);

        play.Scene.Step(0.3f);   // a hitch
        RunWatched(play, 2);

        controller.ChangeScrollSpeed(1.6f, 1);
        RunWatched(play, 2);
        // With 0 as the second argument the new speed holds at once, as the ratio is read before
        // another frame runs.
        controller.ChangeScrollSpeed(0.7f, 0);
        Assert.Equal(0.7f, controller.boxSpeed / controller.GetStartSpeed(), 0.001f);
        RunWatched(play, 2);

        controller.StartSlowMotion();
        float begun = play.Music.HeardTime;
        RunWatched(play, 1);
        // Slow motion halves the song, so 1 s of frames brings about 0.5 s of music.
        Assert.Equal(0.5f, play.Music.HeardTime - begun, 0.03f);
        controller.FinishSlowMotion();
        RunWatched(play, 2);
        Time.SetScale("speed", 1.25f);
        RunWatched(play, 2);

        play.Scene.Resize(1700, 900);
        RunWatched(play, 2);

        Settings.TapAreaPositionSetting = 1;   // the player puts the line higher
        controller.LoadTapAreaPositionConfig();
        controller.UpdateTapAreaPosition(0.5f);
        RunWatched(play, 2);

        controller.OnAudioConfigurationChanged(deviceChanged: true);
        play.Scene.Run(1);
        controller.startGame(0);
        play.Until(controller.isPlaying, 5);
        RunWatched(play, 5);
        // The bot plays throughout, so a miss would mean that one of the changes above threw it
        // off.
        Assert.Equal(0, controller.missCount);
    }

    [Fact]
    public void WhoeverIsRevivedFindsNotesAndMusicTogether()
    {
        var play = new TestPlay("last-spark", GameDifficultMode.hard);
        var controller = play.Controller;
        play.Until(() => controller.gameState == GameState.GAME_OVER, 60);   // nobody touches anything
        float lost = play.Music.GetCurrentTimePlay();
        play.Scene.Run(8);   // the player reads why, and what can be done

        controller.Revival(half: false);
        play.Until(controller.isPlaying, 9);
        // The song goes back by at least 2 s, and by no more than timeMoving and 0.1 s beyond
        // that.
        Assert.InRange(play.Music.GetCurrentTimePlay(), lost - 2 - controller.timeMoving - 0.1f, lost - 2);
        RunWatched(play, 2);

        Assert.Equal(controller.healthBar.MAX_HEALTH, controller.healthBar.currentHealth);
        RunWatched(play, 3);
        // A missed note has either passed or is still on the field with its flag set. The sum
        // shows that going back in the song counts none of them twice or loses any.
        Assert.Equal(controller.missCount, controller.passedOwnNoteCount + controller.fieldNotes.Count(static note => note is { isOpponent: false, isTriggerMissed: true }));
    }

    [Fact]
    public void ASongCanBeFasterWhereItIsHarder()
    {
        var play = new TestPlay(difficulty: GameDifficultMode.hard);
        var (song, usual) = (play.Music.currentSong, play.Controller.GetStartSpeed());

        // The level is already loaded, so this works only because GetStartSpeed reads the
        // multiplier at each call.
        song.speedMultipleHard = 2 * song.GetSpeedMultiple(GameDifficultMode.hard);

        Assert.Equal(2 * usual, play.Controller.GetStartSpeed(), 0.001f);
    }

    /// <summary>Videos of the stage, and the ball of Lantern Hop, start together with the music.</summary>
    [Fact]
    public void AfterAHitchInTheCountInTheStageStartsWithTheMusic()
    {
        // The only note is due at 60 s, long after the test ends, so nothing is hit or missed
        // meanwhile.
        var play = new TestPlay(chart: TestPlay.Notes((0, 60, 0)));
        // NaN compares as less than 0, so the range check also fails if the event never comes.
        float started = float.NaN;
        play.Controller.onMusicStarted += () => started = play.Music.HeardTime;

        play.Scene.Step(0.6f);
        play.Until(() => play.Music.HeardTime > 1, 5);

        Assert.InRange(started, 0, 2 * play.Frame);
    }

    /// <summary>The moment of a touch counts, not the frame that handles it.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void ATouchGetsTheGradeOfItsMoment(int framesPerSecond)
    {
        (int Milliseconds, TouchGrade Grade)[] script =
        [
            (0, TouchGrade.PERFECT), (-79, TouchGrade.PERFECT), (79, TouchGrade.PERFECT),
            (-81, TouchGrade.GOOD), (81, TouchGrade.GOOD), (-119, TouchGrade.GOOD), (119, TouchGrade.GOOD),
            (-121, TouchGrade.COOL), (121, TouchGrade.COOL), (-143, TouchGrade.COOL), (143, TouchGrade.COOL),
            (-146, TouchGrade.BAD), (146, TouchGrade.BAD), (-235, TouchGrade.BAD), (235, TouchGrade.BAD),
        ];
        // Notes lie 1 s apart from 2 s on and go round the lanes, so even an offset of 235 ms
        // stays far from the neighbours. At 30 frames per second a frame lasts 33 ms, much more
        // than the 2 ms between -79 and -81, so a grade taken from the frame would be wrong.
        var play = new TestPlay(framesPerSecond: framesPerSecond, chart: TestPlay.Notes([.. script.Select((_, i) => (i % 4, 2f + i, 0f))]));
        var got = new List<TouchGrade>();
        play.Controller.onTouchBox += note =>
        {
            if (note is { isOpponent: false })
                got.Add(note.grade);
        };

        // Zip pairs by position, which works because Notes sorts by start time and the script's
        // notes are already in that order. The second note is due at 3 s and is tapped at 2.921 s.
        foreach (var (note, touch) in play.Music.levelData.boxes.Zip(script))
            play.Tap(TestPlay.Keys[note.note_id], note.start_time + touch.Milliseconds / 1000.0);

        Assert.Equal(script.Select(s => s.Grade), got);
    }

    /// <summary>In a fast run, a late tap may be closer to the next note. It must still hit the one that was meant.</summary>
    [Theory]
    [InlineData(0.119, Boosts.None, 0, 8)]
    [InlineData(0.079, Boosts.None, 8, 0)]
    [InlineData(-0.119, Boosts.None, 0, 8)]
    [InlineData(0.119, Boosts.SpeedUp, 0, 0)]   // bad hits, but no misses
    public void EveryPressMeansItsOwnNote(double late, Boosts boosts, int perfect, int good)
    {
        // Notes in one lane follow each other by 0.16 s. A tap 0.119 s late is only 0.041 s from
        // the next note, yet must count for its own. The note at 9 s comes after the check and is
        // neither hit nor missed.
        var play = new TestPlay(new PlaySetup("last-spark") { Difficulty = GameDifficultMode.hell, Boosts = boosts }, chart: TestPlay.Notes([.. Enumerable.Range(0, 8).Select(static i => (1, 2 + i * 0.16f, 0f)), (3, 9, 0)]));

        for (int i = 0; i < 8; i++)
            play.Tap(Key.F, 2 + i * 0.16 + late);

        Assert.Equal((perfect, good, 0), (play.Controller.perfectCount, play.Controller.goodCount, play.Controller.missCount));
    }

    /// <summary>A dense chart with a word game and holds, in every way that notes go.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay)]
    [InlineData(GameMode.FreePlayNoteUp)]
    [InlineData(GameMode.FreePlayLandscape)]
    [InlineData(GameMode.FreePlayNoteUpLandscape)]
    public void WhoIsAlwaysLateMissesNothing(GameMode mode)
    {
        var play = new TestPlay("noodle-singer", GameDifficultMode.hell, mode: mode);
        // The opponent's notes are left out, as nobody has to press them.
        var own = play.Music.levelData.boxes.FindAll(static note => note.mustHitSection);

        // Tap lets go after 0.05 s, so holds are released early here too, and still must count as
        // good and not as missed.
        foreach (var note in own)
            play.Tap(TestPlay.Keys[note.note_id], note.start_time + 0.119);

        Assert.Equal((own.Count, 0), (play.Controller.goodCount, play.Controller.missCount));
    }

    /// <summary>The missed note is still within reach when the next one has to be hit.</summary>
    [Fact]
    public void OneMissInARunIsOne()
    {
        var play = new TestPlay("last-spark", GameDifficultMode.hell, chart: TestPlay.Notes([.. Enumerable.Range(0, 8).Select(static i => (1, 2 + i * 0.16f, 0f)), (3, 9, 0)]));

        // Starts at 1, so the note at 2 s is left out. At the first tap it is 0.16 s late, which
        // would still be a bad hit, but the tap has to go to the note due at 2.16 s.
        for (int i = 1; i < 8; i++)
            play.Tap(Key.F, 2 + i * 0.16);
        // Gives the untouched note time to be counted as missed.
        play.Scene.Run(1);

        Assert.Equal((7, 0, 1), (play.Controller.perfectCount, play.Controller.badCount, play.Controller.missCount));
    }

    /// <summary>Where the line is close to the edge of the field, fast notes leave it while they could still be hit.</summary>
    [Theory]
    [InlineData(GameMode.FreePlayNoteUp)]
    [InlineData(GameMode.FreePlayShottingGame)]
    public void FastNotesCanBeMissedToo(GameMode mode)
    {
        var play = new TestPlay(new PlaySetup("goldfish") { Mode = mode, Boosts = Boosts.SpeedUp }, chart: TestPlay.Notes((1, 2, 0), (2, 3, 1), (3, 9, 0)));
        play.Until(() => play.Music.HeardTime > 6, 20);
        // Nothing is pressed, so by 6 s both the tap note and the hold, which ends at 4 s, are
        // missed and gone. The note at 9 s is not due yet.
        Assert.Equal((2, 2), (play.Controller.missCount, play.Controller.passedOwnNoteCount));
    }

    /// <summary>
    /// Runs the play and checks all notes on the field after each frame, the opponent's too, so
    /// that a short jump cannot hide between two checks. The play must be running from start to
    /// end.
    /// </summary>
    private static void RunWatched(TestPlay play, float seconds)
    {
        for (float passed = 0; passed < seconds; passed += play.Frame)
        {
            play.Scene.Step(play.Frame);
            Assert.True(play.Controller.isPlaying(), $"{play.Controller.gameState} after {passed} s");
            foreach (var note in play.Controller.fieldNotes)
                Assert.InRange(Error(play, note), -Tolerance, Tolerance);
        }
    }

    /// <summary>Seconds by which a note comes too early or too late.</summary>
    private static double Error(TestPlay play, BoxBase note)
    {
        // Distance to the line divided by speed gives the seconds the note still needs. With 5
        // units left at 10 units per second it needs 0.5 s; if it is due at 3 s and 2.5 s are
        // heard, the error is 0. A positive error means too late.
        double away = (note.Object.Position.Y - play.Controller.side.LinePosition.Y) / play.Controller.boxSpeed;
        return away - (note.noteStartTime - play.Music.HeardTime);
    }
}

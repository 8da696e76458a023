/*
 * Lets songs run in a TestPlay and checks what controller, music and stage do over time: practised
 * parts, speed changes, pauses, a changed sound device, videos, keys, the looks of a hit and the
 * bot. A test builds its own play, waits with Until or Load for a moment, acts on the controller
 * and compares the state. Load serves where files or the video decoder work in their own time.
 * After a changed sound device, the play rests until the first button of CommonPopup is clicked.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public class PlayTests
{
    /// <summary>The play starts early enough for the first notes to fall down to the line, and ends with the chosen part.</summary>
    [Fact]
    public void APartOfASongCanBePractised()
    {
        var play = new TestPlay(bot: true, part: (20, 30));
        var controller = play.Controller;
        // The clock starts up to timeMoving before second 20, with 0.1 s to spare for steps that
        // have already run.
        Assert.InRange(play.Music.GetCurrentTimePlay(), 20 - controller.timeMoving - 0.1f, 20);
        // Notes from before the part must not appear; either none has been made yet or those on
        // the field start at 19 or later.
        Assert.True(controller.noteMaker.generatedNoteCount == 0 || controller.fieldNotes.All(note => note.noteStartTime >= 19));

        play.Until(() => !controller.isPlaying(), 15);

        // The play ends at second 30 of the music, not with the song.
        Assert.InRange(play.Music.GetCurrentTimePlay(), 29.5f, 30.1f);
        Assert.Equal(0, controller.missCount);
        // Without this, a part that brought no notes would also pass with 0 misses.
        Assert.True(controller.perfectCount > 5);
    }

    /// <summary>The song has become faster before this part. The second time, its music is in memory and ready before the stage.</summary>
    [Fact]
    public void APartIsAsFastAsInTheWholeSong()
    {
        for (int time = 1; time <= 2; time++)
        {
            var play = new TestPlay("patchwork-dragon", bot: true, part: (20, 30)).Controller;
            // The speed change lies before second 20 and is never played here, so the start has to
            // take it over. Comparing with baseBoxSpeed leaves only the factor 1.2.
            Assert.Equal(1.2f, play.boxSpeed / play.baseBoxSpeed, 3);
        }
    }

    /// <summary>The second time, the music is in memory and ready before the stage.</summary>
    [Fact]
    public void EventsAtTheStartWaitForTheMusic()
    {
        var play = new TestPlay("patchwork-dragon", bot: true);
        var last = DataEventHandler.ins;
        play.Reload();
        // The handler of the old stage still has its events and would end the wait at once, so
        // only another one counts.
        play.Load(() => DataEventHandler.ins is { listNoteEventsDataRuntime.Count: > 0 } next && next != last);
        var first = new NoteEventData(-1, "", "", "", "", "", startTime: 0, mustHitSection: true);
        // The event is due at time 0 and gets into the list before the stage is ready, so it would
        // be the first to go off too early.
        DataEventHandler.ins!.listNoteEventsDataRuntime.Insert(0, first);

        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());
        // Level and music are ready but nothing has been heard yet, so the event must still wait.
        Assert.False(first.isTrigger);
        play.Until(() => play.Music.HeardTime > 0.1f, 10);
        Assert.True(first.isTrigger);
    }

    /// <summary>The first of these songs ends before its music does.</summary>
    [Theory]
    [InlineData("night-shift_puddle", 70, GameMode.FreePlay)]
    [InlineData("goldfish", 999, GameMode.PlinkrowFreePlay)]
    public void AStartBehindTheEndBringsTheWholeSong(string song, int start, GameMode mode)
    {
        // The start at 70 lies behind the 61 s of the first song, the one at 999 behind the
        // second. An end of 0 sets no end.
        var play = new TestPlay(song, bot: true, part: (start, 0), mode: mode);

        play.Until(() => play.Controller.perfectCount > 0, 30);

        // The first hit comes within the first 20 s of the music, so the play began at the front
        // and not at the asked start.
        Assert.InRange(play.Music.HeardTime, 0, 20);
    }

    /// <summary>After a loss, players read how far they got. The first of these songs ends before its music does, and of the other one only a part is played.</summary>
    [Theory]
    [InlineData("night-shift_puddle", 0, 0, 61)]
    [InlineData("goldfish", 20, 50, 30)]
    public void TheRecordTellsHowMuchOfTheSongWasSung(string song, int start, int end, float length)
    {
        var play = new TestPlay(song, part: (start, end));
        // Both plays are taken 25 s past their start. For the part from 20 to 50 that is second
        // 45, recorded as 25 of 30 s.
        play.Controller.SeekToTime(start + 25);

        play.Controller.FillResultRecord();

        Assert.Equal((25, length), (play.Controller.resultRecord.SungSeconds, play.Controller.resultRecord.SongSeconds));
    }

    /// <summary>Another sound device sets back only a running play, and only once. A lost play stays lost.</summary>
    [Fact]
    public void APlayThatStandsStillStaysWhereItIs()
    {
        // The only note lies at 60 s, so no hit or miss changes the play while the test runs.
        var play = new TestPlay(chart: TestPlay.Notes((0, 60, 0)));
        var controller = play.Controller;
        play.Until(() => play.Music.HeardTime > 6, 15);
        controller.PauseGame();
        // One step lets the pause settle before the time is read, so that the comparison below can
        // be exact.
        play.Scene.Step();
        float time = play.Music.GetCurrentTimePlay();
        controller.OnAudioConfigurationChanged(deviceChanged: true);
        play.Scene.Run(1);
        Assert.Equal((GameState.PAUSE, time), (controller.gameState, play.Music.GetCurrentTimePlay()));

        controller.ResumeGame();
        play.Until(controller.isPlaying, 5);
        time = play.Music.GetCurrentTimePlay();
        // Three changes in a row must take off the rollback and timeMoving once, not three times.
        // The second that runs afterwards adds nothing, because the play waits for the popup.
        for (int i = 0; i < 3; i++)
            controller.OnAudioConfigurationChanged(deviceChanged: true);
        play.Scene.Run(1);
        Assert.Equal(time - GameConfig.TIME_MUSIC_ROLLBACK_AFTER_REVIVAL - controller.timeMoving, play.Music.GetCurrentTimePlay(), 2);

        CommonPopup.ins.OnClickButton1();
        play.Until(controller.isPlaying, 5);
        // Taking 999 empties the health bar. Neither pausing, resuming nor a new device may then
        // lead out of GAME_OVER.
        controller.healthBar.Decrease(999);
        controller.PauseGame();
        controller.ResumeGame();
        controller.OnAudioConfigurationChanged(deviceChanged: true);
        Assert.Equal(GameState.GAME_OVER, controller.gameState);
    }

    [Fact]
    public void TheCountdownWaitsForANewSoundDevice()
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 60, 0)));
        var (controller, ui) = (play.Controller, play.Controller.gameUI);
        // The countdown counts as visible while either of its two sprites is active.
        bool IsCounting() => ui.introData!.setSprite!.IsActive || ui.introData.goSprite!.IsActive;
        play.Until(IsCounting, 15);

        controller.OnAudioConfigurationChanged(deviceChanged: true);
        // The check comes before the step, so the countdown must be gone right after the change
        // and stay away for all 180 steps.
        for (int i = 0; i < 180; i++, play.Scene.Step())
            Assert.False(IsCounting());

        CommonPopup.ins.OnClickButton1();
        play.Until(IsCounting, 15);
        // Once the popup is answered the countdown comes again, and the play begins only when it
        // is over.
        play.Until(() => !IsCounting() && controller.isPlaying(), 15);
    }

    [Fact]
    public void AVideoOnTheStageWaitsDuringAPauseAndForANewSoundDevice()
    {
        string folder = Directory.CreateTempSubdirectory().FullName, video = Path.Combine(folder, "stage.mp4");
        // Make tells whether there is a video to test with; if not, only the folder is removed.
        if (TestVideo.Make(video))
        {
            var play = new TestPlay(chart: TestPlay.Notes((0, 60, 0)));
            var controller = play.Controller;
            // The film hangs below the map object, the map that Prepare is given next.
            var film = new SceneObject("Video", controller.mapData!.Object).Add<Video>(film => film.source = video);
            controller.StartRoutine(controller.stageVideos.Prepare(controller.mapData));
            play.Load(() => film.IsPrepared);
            controller.stageVideos.Play();
            play.Load(() => film.Seconds > 0.5, play.Frame);

            controller.PauseGame();
            // The position is read after pausing and must be the same a second later; after
            // resuming it has to grow beyond this value.
            double seen = film.Seconds;
            play.Scene.Run(1);
            Assert.Equal((false, seen), (film.IsPlaying, film.Seconds));
            controller.ResumeGame();
            play.Load(() => film.Seconds > seen, play.Frame);

            controller.OnAudioConfigurationChanged(deviceChanged: true);
            play.Scene.Run(1);
            // A new device does more than a pause: the film goes back to 0 and stands there until
            // the popup is answered.
            Assert.Equal((false, 0), (film.IsPlaying, film.Seconds));

            CommonPopup.ins.OnClickButton1();
            play.Until(() => film.IsPlaying, 9);
        }

        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AVideoBeforeTheSongWaitsDuringAPause(bool isHeard)
    {
        string folder = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(folder, "intro.mp4");
        if (TestVideo.Make(file))
        {
            const float Hair = 0.0005f;   // the decoder works in its own time
            var play = new TestPlay(chart: TestPlay.Notes((0, 60, 0)));
            var controller = play.Controller;
            var intro = new SceneObject("Intro", controller.mapData!.Object).Add<Video>(video => video.source = file);
            // In the second case the object also carries a VideoSiteVideoPlayer; pausing and
            // ending must work the same with it.
            if (isHeard)
                intro.Object.Add<VideoSiteVideoPlayer>();
            controller.StartRoutine(controller.stageVideos.Prepare(controller.mapData));
            play.Load(() => intro.IsPrepared);
            bool isOver = false;
            controller.StartRoutine(Show());
            // Preparing the film is not enough here, as its sound may still be pending; the pause
            // below is to meet a film that is running.
            play.Load(() => intro.IsPrepared && !Sound.IsAnyPending);
            play.Load(() => intro.Seconds > 0, Hair);

            controller.PauseGame();
            play.Scene.Run(1);
            // While paused, the routine must neither finish nor hide the film, or whatever waits
            // for it would go on during the pause.
            Assert.Equal((false, true), (isOver, intro.Object.IsActive));
            controller.ResumeGame();
            play.Load(() => isOver, Hair);
            Assert.False(intro.Object.IsActive);

            // The yield holds this routine until PlayAnimationObject is done, so isOver turns true
            // only when the film is through.
            System.Collections.IEnumerator Show()
            {
                yield return controller.stageAnimations.PlayAnimationObject(intro.Object);
                isOver = true;
            }
        }

        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void KeysBelongToTheSheetWhileAPlayRests()
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 60, 0)));
        play.Until(play.Controller.isPlaying, 15);

        Assert.Equal(1, TouchesOf(Key.Left));
        play.Controller.PauseGame();
        play.Scene.Step();
        // During a pause the key makes no touch for the lanes. One step after ResumeGame it does
        // so again.
        Assert.Equal(0, TouchesOf(Key.Left));
        play.Controller.ResumeGame();
        play.Scene.Step();
        Assert.Equal(1, TouchesOf(Key.Left));

        // Presses the key for one step and counts the touches. The release and the second step
        // clear the way for the next call.
        int TouchesOf(Key key)
        {
            play.Scene.Press(key, isDown: true, Time.SinceStart);
            play.Scene.Step();
            int touches = Input.Touches.Count;
            play.Scene.Press(key, isDown: false, Time.SinceStart);
            play.Scene.Step();
            return touches;
        }
    }

    /// <summary>The note runs into its drum, which moves and sparkles, a text tells how late the hit was, and the faces tell who is losing.</summary>
    [Fact]
    public void AHitAndItsHealthAreSeen()
    {
        // Two notes 0.1 s apart are on the field together at 1.8 s, in different lanes. The one at
        // 9 s keeps the song going after them.
        var play = new TestPlay(chart: TestPlay.Notes((0, 2, 0), (1, 2.1f, 0), (3, 9, 0)));
        var (controller, singer) = (play.Controller, play.Controller.mapData!.CurrentMyPlayer!);
        var drums = controller.side.drums!.animator!;
        play.Until(() => play.Music.HeardTime > 1.8, 9);
        // Sorted by lane, notes[0] is the one that Key.D hits.
        BoxBase[] notes = [.. controller.fieldNotes.OrderBy(static note => note.lane)];
        string still = drums.StateName;
        Assert.NotEqual(notes[0].icon!.picture, notes[1].icon!.picture);   // each lane has its own

        play.Tap(Key.D, 2.03);
        List<TextScoreBonusEffect> texts = [];
        Scenes.Root.GetAllBelow(texts);
        // The tap at 2.03 is 0.03 s behind the note at 2, thus 30ms. Single also fails if more
        // than one text is showing.
        Assert.Equal("30ms", texts.Single(static text => text.Object.ActiveInScene).mainText!.Written);
        Assert.NotEqual(still, drums.StateName);
        Assert.Equal((false, true), (notes[0].icon!.visible, controller.side.Effects[0] is not null));

        // With health at 1 the player's icon must change to one of the singer's iconDieAnimated
        // pictures within a step.
        controller.healthBar.SetPlayerHealth(1);
        play.Scene.Step();
        Assert.Contains(controller.healthBar.myIcon!.picture, singer.iconDieAnimated);
    }

    [Fact]
    public void TheBotPlaysWithoutAMiss()
    {
        var play = new TestPlay(bot: true);
        // The counts are read two seconds before the end, while the play still runs.
        float end = play.Music.GetTotalTimePlay() - 2;

        play.Until(() => play.Music.GetCurrentTimePlay() > end, 100);

        Assert.Equal(0, play.Controller.missCount);
        Assert.True(play.Controller.perfectCount > 20);
        // The combo equals the perfect hits only if no hit was of a lesser kind and nothing broke
        // the row.
        Assert.Equal(play.Controller.perfectCount, play.Controller.combo);
        Assert.Equal(0, play.Controller.score);   // points are for players
    }
}

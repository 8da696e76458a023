/*
 * Checks the ways out of a play: the song runs out, health is lost, the player leaves, or the song
 * can't be loaded. Most tests build a TestPlay, bring its controller into a state by playing notes
 * or draining health, and let frames pass until a panel, state or scene appears. A loss leads
 * through GAME_OVER to the game over panel, whose next button opens the replay screen or, once the
 * revivals are used up, the result. LevelController.ins, PlaySetup.Current and GameConfig are
 * static, so what a test sets there can be seen by the next play.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public class EndingTests
{
    /// <summary>Some songs end before their music does. Players must not see notes that never reach the line.</summary>
    [Fact]
    public void ASongThatEndsEarlyStillBringsAllOfItsNotes()
    {
        var play = new TestPlay("night-shift_rattle", GameDifficultMode.hard, bot: true);
        // Notes without mustHitSection belong to the opponent and don't count for the player, so
        // they are left out of the number the bot has to reach.
        int notes = play.Music.levelData.boxes.Count(static note => note.mustHitSection);

        play.Until(() => !play.Controller.isPlaying(), 70);

        Assert.InRange(play.Music.currentTime, 60, 62);
        Assert.Equal(0, play.Music.musicPlayer.Level, 0.03f);   // faded out, not cut off
        Assert.Equal((notes, 0), (play.Controller.perfectCount, play.Controller.missCount));
    }

    [Fact]
    public void NumbersDontComeBackOnceTheSongIsOver()
    {
        var play = new TestPlay("goldfish");
        var numbers = play.Controller.gameUI.numbers!;
        Assert.True(numbers.IsActive);

        play.Controller.EndSong();
        // The wait also stops as soon as the numbers are back, so even a single frame of them is
        // caught. Waiting for the result alone would miss it.
        play.Load(() => Scenes.ActiveName == SceneController.SCENE_GAME_RESULT || numbers.IsActive, 1 / 60f);

        Assert.False(numbers.IsActive);
    }

    /// <summary>An operator can set either to 0.</summary>
    [Fact]
    public void WithoutHealthForHoldsOrItemsForSongsAPlayStillEnds()
    {
        // These settings are static, so they are kept here and put back in the finally block, even
        // when an assertion fails.
        var usual = (GameConfig.MAX_HEALTH_LONG_NOTE_CHANGE, GameConfig.MAX_NUM_ITEM_BONUS_EACH_SONG);
        (GameConfig.MAX_HEALTH_LONG_NOTE_CHANGE, GameConfig.MAX_NUM_ITEM_BONUS_EACH_SONG) = (0, 0);
        try
        {
            // The first note starts at 1 s in lane 0 and is held for 1 s, so letting go at 2.1 s
            // comes after its end.
            var play = new TestPlay(chart: TestPlay.Notes((0, 1, 1), (3, 9, 0)));
            play.Press(Key.D, isDown: true, 1);
            play.Press(Key.D, isDown: false, 2.1);
            play.Controller.EndSong();

            Assert.Equal(16, play.Controller.healthBar.currentHealth);   // one for the hit
            Assert.Empty(DataTransaction.Instance.listGachaItemRewards);
        }
        finally
        {
            (GameConfig.MAX_HEALTH_LONG_NOTE_CHANGE, GameConfig.MAX_NUM_ITEM_BONUS_EACH_SONG) = usual;
        }
    }

    [Fact]
    public void WhoDoesNothingLosesIsRevivedTwiceAndThenLosesForGood()
    {
        var play = new TestPlay("last-spark", GameDifficultMode.hard);
        var controller = play.Controller;
        var ui = controller.gameUI;
        for (int revival = 0; revival < GameConfig.NUMBER_REVIVAL_TIME; revival++)
        {
            play.Until(() => controller.gameState == GameState.GAME_OVER, 60);
            // The pause button goes away with the last health and must be back after the revival,
            // as checked further down.
            Assert.Equal((0, false), (controller.healthBar.currentHealth, ui.buttonPause!.IsActive));
            controller.PreGameOver();   // must change nothing now
            play.Until(() => ui.gGameOver!.Object.IsActive, 10);
            float lostAt = play.Music.GetCurrentTimePlay();

            ui.gGameOver!.OnClickNextBtn();
            Assert.True(ui.gReplayScreen!.IsActive);
            // Called directly, as if an advertisement had just been watched to its end.
            ui.OnRevivalAdRewarded();
            play.Until(controller.isPlaying, 10);

            Assert.Equal((controller.healthBar.MAX_HEALTH, true), (controller.healthBar.currentHealth, ui.buttonPause.IsActive));
            // The music goes back to before the loss, so the player gets a run-up to the place
            // where it happened.
            Assert.True(play.Music.GetCurrentTimePlay() < lostAt);
            // Right after a revival a missed note costs nothing, so health stays full.
            controller.MissNote(0, 5, "");
            Assert.Equal(controller.healthBar.MAX_HEALTH, controller.healthBar.currentHealth);
        }

        // The protection after a revival stops MissNote but not a Decrease on the bar itself, so
        // this kills at once. With all revivals used, the same button now leads to the result
        // instead of the replay screen.
        controller.healthBar.Decrease(999);
        play.Until(() => ui.gGameOver!.Object.IsActive, 10);
        ui.gGameOver!.OnClickNextBtn();

        Assert.Equal(PlayOutcome.LOSE, DataTransaction.Instance.gameResult);
        play.Load(() => Scenes.ActiveName == SceneController.SCENE_GAME_RESULT, 1 / 60f);
    }

    [Fact]
    public void AStagesOwnGameOverCoversTheNotesUntilItHasEnded()
    {
        var play = new TestPlay("goldfish");
        var (controller, ui) = (play.Controller, play.Controller.gameUI);
        // The animation starts inactive, so being active later proves that the loss switched it
        // on.
        var own = new SceneObject("Sunk", controller.mapData!.Object, active: false).Add<Animator>();
        controller.mapData.animCustomGameOver = own;
        controller.healthBar.Decrease(999);
        play.Until(() => ui.gGameOver!.Object.IsActive, 10);
        // The stage's own animation is lifted to the effects layer, and the usual character of the
        // panel must not appear beside it.
        Assert.Equal((true, Layers.Effects, false), (own.Object.IsActive, own.Object.Layer, ui.gGameOver!.charSprite!.Object.ActiveInScene));

        ui.gGameOver.OnClickNextBtn();
        // The replay screen has to wait for the animation: it is still closed 0.9 s after the
        // click and open at 1.1 s, when the animation is gone.
        play.Scene.Run(0.9f);
        Assert.False(ui.gReplayScreen!.IsActive);
        play.Scene.Run(0.2f);
        Assert.Equal((true, false), (ui.gReplayScreen.IsActive, own.Object.IsActive));

        ui.gReplayScreen.Find<ReplayGame>()!.FreeRevival();   // at the beginning of a song it is free, but brings only half of the health
        Assert.Equal(controller.healthBar.MAX_HEALTH / 2, controller.healthBar.currentHealth);
    }

    /// <summary>Before the end, the last mistake is shown. That must be the one that cost the last health.</summary>
    [Fact]
    public void AnEarlierMistakeIsNotShownAsTheReasonForALoss()
    {
        var play = new TestPlay(chart: chart =>
        {
            // Notes returns an action that fills the chart, so it is run first and the second note
            // is then given to the opponent. Nobody hits the player's note at 2 s, and the
            // opponent's at 4 s brings the loss.
            TestPlay.Notes((0, 2, 0), (1, 4, 0))(chart);
            chart.boxes[1].mustHitSection = false;
        });
        var (controller, panel) = (play.Controller, PreGameOverController.Instance!);
        controller.mapData!.enemyDamage = 999;

        play.Until(() => controller.missCount == 1, 5);
        Assert.Equal(GameOverReason.MISS_NOTE, panel.gameOverReason);
        play.Until(() => controller.gameState == GameState.GAME_OVER, 5);
        // The opponent's note took the last health, so the reason from the earlier miss must have
        // been cleared.
        Assert.Equal(GameOverReason.NONE, panel.gameOverReason);

        controller.Revival(half: false);
        // Ends the protection after the revival; otherwise the wrong press below could not cost
        // the one health that is left.
        controller.undyingUntil = 0;
        controller.healthBar.SetPlayerHealth(1);
        // Set by hand so that the press counts at once, without waiting for the play to go on.
        controller.gameState = GameState.PLAYING;
        controller.MissPressButton(0, controller.side);
        Assert.Equal((GameState.GAME_OVER, GameOverReason.WRONG_NOTE), (controller.gameState, panel.gameOverReason));
    }

    /// <summary>On hell the opponent's notes cost health.</summary>
    [Fact]
    public void AfterARevivalTheOpponentCantHurtAndStagesCanHeal()
    {
        var play = new TestPlay(difficulty: GameDifficultMode.hell);
        var controller = play.Controller;
        float health = controller.healthBar.currentHealth;
        // Far beyond the 30 s that the wait below may take, so both hits fall into the protected
        // time.
        controller.undyingUntil = 100;
        int hits = 0;
        controller.onTouchBox += note => hits += note!.isOpponent ? 1 : 0;

        play.Until(() => hits > 1, 30);

        Assert.Equal(health, controller.healthBar.currentHealth);
        // A negative loss heals. The protection must hold back only real losses, so this still
        // adds 5.
        controller.DecreaseHP(-5, 0);
        Assert.Equal(health + 5, controller.healthBar.currentHealth);
    }

    /// <summary>The second note was late, but not yet missed, when the first one cost the last health.</summary>
    [Fact]
    public void AfterARevivalNotesComeAsBrightAsBefore()
    {
        // The note at 2 s takes the last health when it is missed, a moment later than its time.
        // By then the one at 2.15 s is late as well and already has another tint.
        var play = new TestPlay(chart: TestPlay.Notes((0, 2, 0), (1, 2.15f, 0), (3, 9, 0)));
        var controller = play.Controller;
        controller.healthBar.SetPlayerHealth(1);
        play.Until(() => controller.gameState == GameState.GAME_OVER, 5);
        var late = controller.fieldNotes.Single(static note => note.lane == 1);
        Assert.NotEqual(late.customColors[1], late.icon!.tint);

        controller.Revival(half: false);
        play.Until(controller.isPlaying, 9);
        play.Scene.Step();
        // The lane is compared along with the tint, so that a note object now standing for another
        // lane can't pass.
        Assert.Equal((1, late.customColors[1]), (late.lane, late.icon.tint));
    }

    [Fact]
    public void ANewPlayersFirstRevivalIsFree()
    {
        var play = new TestPlay("goldfish");
        // Marks this player as one who has not been offered the free revival yet; the first loss
        // uses it up, so the second round expects no free button.
        PlayerProgressStore.IsFreeRevivalOffered = false;
        var ui = play.Controller.gameUI;
        // Nobody plays here, so health must be large enough to last through every miss until 12 s
        // are over.
        play.Controller.healthBar.SetMaxHealth(9999);
        play.Controller.healthBar.RefillFull();
        foreach (bool isFree in new[] { true, false })
        {
            // A loss at the beginning of a song is free for everybody. Only a later one shows
            // whether the offer to new players makes the difference.
            play.Until(() => play.Music.HeardTime > 12 && play.Controller.isPlaying(), 60);
            play.Controller.healthBar.Decrease(9999);
            play.Until(() => ui.gGameOver!.Object.IsActive, 60);
            ui.gGameOver!.OnClickNextBtn();
            Assert.Equal(isFree, ui.gReplayScreen!.Find<ReplayGame>()!.btnFreeRevival!.IsActive);
            ui.OnRevivalAdRewarded();
        }
    }

    [Fact]
    public void WhoHasSeenTheMistakeNeedntWait()
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 1, 0), (1, 9, 0)));
        var controller = play.Controller;
        // With one health left, missing the note at 1 s is enough to lose.
        controller.healthBar.SetPlayerHealth(1);
        play.Until(() => controller.gameState == GameState.GAME_OVER, 10);
        play.Scene.Strike(Key.D);   // was meant for a note
        play.Scene.Run(1.3f);
        // A key for notes must not shorten the wait, so after 1.3 s the panel is still closed.
        Assert.False(controller.gameUI.gGameOver!.Object.IsActive);

        play.Scene.Strike(Key.Enter);
        // Enter cuts the wait short: the panel must open within 0.2 s, and time must run at its
        // normal speed again.
        play.Until(() => controller.gameUI.gGameOver!.Object.IsActive, 0.2f);
        Assert.Equal(1, Engine.Time.Scale);
    }

    [Fact]
    public void ANoteThatKillsIsSeenOnceMore()
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 1, 0), (1, 9, 0)));
        var controller = play.Controller;
        // This event fires when a note is touched and takes all health, so the play is lost in the
        // middle of handling a successful hit.
        var hurt = new Qel.NoteEventItem(Qel.EventHandler.ID_FOR_ALL_NOTE, "", "", null, null, null, true, -1, Qel.NoteEventKind.TOUCHED_NOTE, -1, -1);
        hurt.onTrigger.Add(() => controller.healthBar.Decrease(999));
        Qel.EventHandler.ins!.noteEvents.Add(hurt);

        play.Press(Key.D, isDown: true, 1);
        play.Scene.Run(0.5f);

        // What is shown once more is an object without BoxBase, so it can be seen but doesn't act
        // as a note. Single also demands that there is just one.
        var shown = controller.boxsContainer.Children.Single(static o => o.IsActive && o.Get<BoxBase>() is null);
        Assert.Contains(shown.Children, static part => part.Get<Sprite>()?.visible == true);
    }

    [Fact]
    public void WhoLeavesRightAfterARevivalIsntCalledBack()
    {
        var play = new TestPlay();
        var controller = play.Controller;
        controller.healthBar.Decrease(999);
        play.Until(() => controller.gameUI.gGameOver!.Object.IsActive, 10);

        controller.Revival(half: true);
        // The first press has already left the game over state, so the second must neither count
        // as another revival nor turn half health into full.
        controller.Revival(half: false);   // was pressed twice
        Assert.Equal((GameState.PREPARING, 1), (controller.gameState, LevelController.ins.numRevival));
        Assert.Equal(controller.healthBar.MAX_HEALTH / 2, controller.healthBar.currentHealth);
        controller.GoToHome();
        play.Scene.Run(0.6f);

        // The revival was still preparing when the player left. It must not bring the state on to
        // PLAYING afterwards.
        Assert.Equal(GameState.PRE_GAME_OVER, controller.gameState);
    }

    [Theory]
    [InlineData("home")]
    [InlineData("again")]
    [InlineData("pause")]
    public void WhatWasChosenForOnePlayEndsWithIt(string way)
    {
        // Both boosts and a part of the song are set, so the check at the end can tell what is
        // dropped from what is kept.
        var play = new TestPlay(new PlaySetup("goldfish") { Boosts = Boosts.SpeedUp | Boosts.GhostTap, Start = 10, End = 40 });
        var ui = play.Controller.gameUI;
        if (way == "pause")
        {
            ui.OnPauseButtonClick(ui.gPause!);
            play.Scene.Run(0.2f);
            ui.OnPauseScreenExitButtonClick();
        }
        else
        {
            play.Controller.healthBar.Decrease(999);
            play.Until(() => ui.gGameOver!.Object.IsActive, 10);
            if (way == "home")
                ui.OnBtnHomeClick();
            else
                ui.OnBtnReplayClick();
        }

        play.Load(() => GameController.THIS != play.Controller, 1 / 60f);
        var setup = PlaySetup.Current;
        Assert.Equal((Boosts.None, way == "again"), (setup.Boosts, setup.IsCustom));   // who practises a part may repeat it
    }

    [Fact]
    public void AReplayFromTheResultBeginsAnew()
    {
        // Only the first 20 s are played, and the same end must still be set after the replay.
        var play = new TestPlay("goldfish", part: (0, 20));
        play.Controller.AutoPlay();
        // Set by hand, so that going back to 0 can be seen. The check for a score other than 0
        // does the same for the score.
        LevelController.ins.numRevival = 2;
        play.Load(() => Scenes.ActiveName == SceneController.SCENE_GAME_RESULT, 1 / 60f);
        play.Scene.Run(1);
        Assert.NotEqual(0, LevelController.ins.currentScore);

        GameResultSceneController.ins.OnBtnReplayClick();

        play.Load(() => GameController.THIS is { isGameStarted: true } next && next != play.Controller, 1 / 60f);
        Assert.Equal((0, 0, 20), (LevelController.ins.currentScore, LevelController.ins.numRevival, PlaySetup.Current.End));
    }

    [Fact]
    public void LeavingAtAnyMomentLeavesNothingBehind()
    {
        var play = new TestPlay();
        // Weak references let the collector take the old controllers; a list of the controllers
        // themselves would keep every one alive and spoil the test.
        var left = new List<WeakReference>();
        int services = 0;
        for (int i = 0; i < 20; i++)
        {
            left.Add(Leave(play, i));
            // The first five rounds have used each way of leaving at least once, so services made
            // on demand exist by now and the count must not grow any more.
            if (i == 4)
                services = Scenes.Permanent.Children.Count;   // all that a play needs was made once
        }

        play.Scene.Run(0.2f);
        // The first collection finds objects with finalizers, the wait lets those run, and the
        // second collection frees what they still held.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();

        Assert.Equal(services, Scenes.Permanent.Children.Count);
        Assert.DoesNotContain(left.Skip(1), static controller => controller.IsAlive);   // the first is the fixture's
        Assert.Equal(1, Engine.Time.Scale);
    }

    [Fact]
    public void OnlyTheLastSongKeepsItsMusicInMemory()
    {
        var play = new TestPlay();
        var music = Music();
        LevelController.ins.StartGame(GameMode.FreePlay, "goldfish", isTryWeek: false);
        play.Controller.ReloadScene();
        play.Load(() => GameController.THIS is { songID: "goldfish", isGameStarted: true });
        play.Scene.Run(0.2f);
        GC.Collect();

        Assert.False(music.IsAlive);

        // Only the weak reference leaves this function, so no local variable of the test keeps the
        // clip in memory.
        static WeakReference Music() => new(GameController.THIS!.mapData!.musicInst!.Clip);
    }

    [Theory]
    [InlineData("stage")]
    [InlineData("chart")]
    [InlineData("music")]
    public void ABrokenSongIsReportedOnceAndLeadsHome(string missing)
    {
        var play = new TestPlay();
        if (missing == "music")
        {
            // The play itself has loaded well; only the music of an unknown song is asked for.
            play.Music.musicPlayer.LoadSongAudio(new Song { id = "lost" }, stage: null);
        }
        else if (missing == "chart")
        {
            var stage = Resources.Load<SceneObject>("maps/first-lantern")!.Clone();
            // The JSON breaks off after its first key. All four charts get it, so the chosen
            // difficulty makes no difference, and preloading the stage under the song's id makes
            // the reload use it.
            stage.Need<MapData>().noteDatas = [.. Enumerable.Repeat(new TextAsset("broken", "{\"song\":"), 4)];
            (LevelController.ins.mapPreload, LevelController.ins.mapPreloadId) = (stage, "first-lantern");
            play.Controller.ReloadScene();
        }
        else
        {
            // A new song object with an id that has no stage takes the place in the list; the
            // object that stood there keeps its own id.
            LevelController.ins.listSong[LevelController.ins.currentSongId] = new(LevelController.ins.GetCurrentSong()) { id = "lost" };
            play.Controller.ReloadScene();
        }

        var popup = CommonPopup.ins;
        play.Load(() => popup.container.IsActive);
        popup.button1.onClick.Invoke();
        // The popup was just closed by its button, so a second report would open it again within
        // the next half second.
        GameController.THIS!.OnSongDownloadFailed(LevelController.ins.GetCurrentSong());   // a second problem must not be reported again
        play.Scene.Run(0.5f);

        Assert.False(popup.container.IsActive);
        play.Load(() => Scenes.ActiveName == SceneController.SCENE_HOME);
    }

    /// <summary>A method of its own, so that no local variable keeps the play in memory.</summary>
    private static WeakReference Leave(TestPlay play, int round)
    {
        var controller = GameController.THIS!;
        if (round % 4 != 0)
            play.Load(() => controller.isLevelLoaded && controller.musicController.CanStartGame());   // else it is left while it loads
        // Each round stays 20 frames longer than the last, up to 380 frames or about 6.3 s in
        // round 19, so the plays are left at different moments.
        for (int frame = 0; frame < round * 20; frame++)
            play.Scene.Step(1 / 60f);
        // The remainder by 4 chooses the state that is left: 0 while loading, 1 during play, 2
        // from the pause, 3 just after a loss. The remainder by 3 chooses replay or reload, so
        // both ways meet all four states within 12 rounds.
        if (round % 4 == 2)
            controller.gameUI.OnPauseButtonClick(controller.gameUI.gPause!);
        if (round % 4 == 3)
            controller.healthBar.Decrease(999);
        if (round % 3 == 0)
            controller.ReplayLevel();
        else
            controller.ReloadScene();
        play.Load(() => GameController.THIS is { } next && next != controller, 1 / 60f);
        return new(controller);
    }
}

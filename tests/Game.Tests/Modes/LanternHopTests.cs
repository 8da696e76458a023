/*
 * Plays the lantern hop through TestPlay and checks that the ball keeps to the song, that steering
 * works, and what landings, falls, pauses and revivals do to health, stars and counts. Open starts
 * a play and gives its controller and ball, whose levelGenerator knows the raft that the ball left
 * last and the one it flies to. Most checks compare the times of these two rafts with ChartTime.
 * Tests that change the notes call ProcessData, Replay and StartMoving in this order, so that the
 * rafts are laid anew before the ball sets off.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Tools;
using Plinkrow;
using Xunit;

namespace LanternBeat.Modes;

public class LanternHopTests
{
    private const float Pixels = 79.9f;   // of a unit in the ball's row, upright

    /// <summary>
    /// The dice are seeded before the play is made, so that what is thrown while the canal is laid
    /// is the same in each run.
    /// </summary>
    private static (TestPlay Play, PlinkrowGameController Hop, Player Ball) Open(string song = "first-lantern", GameDifficultMode difficulty = GameDifficultMode.normal, bool bot = false, int framesPerSecond = 60)
    {
        Dice.Seed(5);
        var play = new TestPlay(song, difficulty, bot, framesPerSecond, mode: GameMode.PlinkrowFreePlay);
        var hop = (PlinkrowGameController)play.Controller;
        return (play, hop, hop.gameManager.player);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void EveryLandingFallsOnItsNote(int framesPerSecond)
    {
        var (play, hop, ball) = Open("puddle-frog", GameDifficultMode.hard, bot: true, framesPerSecond);
        var rafts = ball.levelGenerator;
        play.Until(() => hop.ChartTime > 0, 3);
        while (play.Music.HeardTime < 45)
        {
            play.Scene.Step(play.Frame);
            float now = hop.ChartTime;
            // The ball's way is the song's time multiplied by its speed. Being checked after each
            // frame, at three frame rates, it can't drift away from the music unnoticed.
            Assert.Equal(now * ball.SpeedMoving, ball.Object.LocalPosition.Z, 0.01f);
            Assert.True(rafts.Current.timePlay <= now && now < rafts.Target.timePlay, $"At {now} s the ball is between the rafts of {rafts.Current.timePlay} and {rafts.Target.timePlay} s.");
        }

        // Only notes that the player must hit and whose time has come are due. All of them must be
        // perfect, and the last line makes sure that there were enough to prove something.
        int due = ((PlinkrowLevelData)play.Music.levelData).listNotesData.Count(note => note.mustHit && note.time <= hop.ChartTime);
        Assert.Equal((due, 0), (hop.perfectCount, hop.missCount));
        Assert.True(due > 40);
    }

    [Fact]
    public void AHandShowsHowToSteerUntilThatIsKnown()
    {
        var (play, hop, _) = Open();
        var hand = Scenes.Find<SteeringGuide>()!.Object;
        play.Until(() => hop.ChartTime > 0, 3);
        Assert.Equal(1, hand.Alpha);

        // Three landings in a row count as knowing how to steer. The combo is set by hand, so
        // nobody has to steer here.
        hop.combo = 3;
        play.Scene.Run(0.5f);
        Assert.True(hand.IsDestroyed);
    }

    /// <summary>Ghost taps aren't offered for the hop. With one from another song, nobody could fall.</summary>
    [Fact]
    public void AGhostTapWaitsForAnotherMode()
    {
        var play = new TestPlay(new PlaySetup("first-lantern") { Mode = GameMode.PlinkrowFreePlay, Boosts = Boosts.GhostTap | Boosts.SpeedUp });
        // Only the ghost tap is held back, while the other boost works at once.
        Assert.Equal((false, true), (GameSessionFlags.GhostTap, GameSessionFlags.SpeedUp));

        // Nobody steers, so the song must be lost, which a working ghost tap would prevent.
        // Afterwards the unused boost is still there and the used one is gone.
        play.Until(static () => Progression.DataTransaction.Instance.gameResult == PlayOutcome.LOSE, 60);
        play.Controller.GoToHome();
        play.Load(static () => Scenes.ActiveName == SceneNames.ModeSelect, 1 / 60f);
        Assert.Equal(Boosts.GhostTap, PlaySetup.Current.Boosts);
    }

    [Fact]
    public void MouseFingerAndKeysSteer()
    {
        var (play, _, ball) = Open();

        // The mouse needs no button, and one that is pressed and let go changes nothing.
        Point(play, TouchPhase.Moved, 3);
        AssertSettled(3);
        Point(play, TouchPhase.Began, 3);
        Point(play, TouchPhase.Ended, 3);
        AssertSettled(3);
        play.Scene.Run(2);   // until the camera has followed
        // When the camera has come to rest, the ball must be right below the pointer, within two
        // pixels.
        Assert.Equal(3 * Pixels, ball.view.ToScreen(ball.Object.LocalPosition)!.Value.X, 2f);

        // A finger takes the ball along from where it is, wherever it touches.
        Point(play, TouchPhase.Began, -1, finger: 7);
        AssertSettled(3);
        Point(play, TouchPhase.Moved, -3, finger: 7);
        AssertSettled(1);
        Point(play, TouchPhase.Ended, -3, finger: 7);
        AssertSettled(1);

        // These five keys lead straight to the five lanes, which are two units apart.
        foreach (var (key, x) in new[] { (Key.D, -4f), (Key.F, -2), (Key.Space, 0), (Key.J, 2), (Key.K, 4) })
        {
            Strike(play, key, seconds: 0.05f);
            AssertSettled(x);
        }

        // An arrow moves the ball for as long as it is held: half a second takes it from 4 to -2,
        // which is 12 units a second.
        Strike(play, Key.Left, seconds: 0.5f);
        AssertSettled(-2);
        Assert.True(play.Controller.isPlaying());   // Space is no button here

        // With twice the sensitivity, the mouse at 1 puts the ball at 2.
        SettingController.PlayerSensitivity *= 2;
        Point(play, TouchPhase.Moved, 1);
        AssertSettled(2);

        void AssertSettled(float x)
        {
            play.Scene.Run(0.3f);
            Assert.Equal(x, ball.sideOffset, 0.25f);
        }
    }

    [Fact]
    public void WhoNeverSteersLosesAndMayGoOnFromTheLastRaft()
    {
        var (play, hop, ball) = Open("rattle-drum", GameDifficultMode.easy);
        play.Until(() => hop.gameState == GameState.GAME_OVER, 60);
        // Misses are noted before the revival, because it must neither forgive them nor add any.
        int misses = hop.missCount;
        play.Scene.Run(6);
        Assert.Equal(0, ball.Object.Alpha);   // it has sunk
        float raft = ball.levelGenerator.Current.timePlay;

        hop.Revival(half: true);
        play.Until(() => hop.isPlaying(), 10);
        // Play goes on from the raft that was left last. The song's time begins no later than a
        // frame after that raft, and at the raft the ball must be where the song is again.
        Assert.Equal(raft, ball.levelGenerator.Current.timePlay);
        Assert.True(hop.ChartTime < raft + play.Frame);
        play.Until(() => hop.ChartTime > raft, 3);
        Assert.Equal(raft * ball.SpeedMoving, ball.Object.LocalPosition.Z, 0.5f);
        Assert.Equal((15, misses), ((int)hop.healthBar.currentHealth, hop.missCount));
    }

    /// <summary>Both notes are handled in the same frame.</summary>
    [Fact]
    public void AFallDoesNotSilenceWhoSingsNext()
    {
        // At 20 frames a second a frame lasts 50 ms, so notes only 1 ms apart are handled
        // together.
        var (play, hop, ball) = Open(framesPerSecond: 20);
        var chart = play.Music.levelData;
        chart.boxes = [new() { start_time = 2, mustHitSection = true }, new() { start_time = 2.001f }];
        chart.ProcessData();
        hop.gameManager.Replay();
        ball.StartMoving();
        // K steers the ball to the outermost lane, away from the raft, so that the first note is
        // missed.
        Strike(play, Key.K, seconds: 0.05f);

        play.Until(() => hop.missCount == 1, 5);
        // The second note is the other singer's. Handling the miss must not leave that voice off.
        Assert.Equal(1, play.Music.musicPlayer.Singing);
    }

    /// <summary>Stars are for landing on three fifths of the rafts, on 85 percent of them, and on all.</summary>
    [Theory]
    [InlineData(0.55f, 0)]
    [InlineData(0.65f, 1)]
    [InlineData(0.9f, 2)]
    [InlineData(1, 3)]
    public void LandingsHealAndBringStarsAndFallsCostTwice(float landed, int stars)
    {
        var (play, hop, ball) = Open();
        play.Until(() => hop.ChartTime > 0, 3);
        var raft = ball.levelGenerator.NextRaft;
        float health = hop.healthBar.currentHealth;
        // One landing fewer than the share is entered by hand, and LandOn adds the last one, so
        // the stars are calculated by the code under test. A share of 1 thus becomes all rafts.
        hop.goodCount = (int)(ball.levelGenerator.RaftCount * landed) - 1;

        hop.LandOn(raft, raft.noteData!, 0);
        Assert.Equal((stars, health + 1), (hop.resultRecord.Stars, hop.healthBar.currentHealth));
        hop.FallPast(raft, raft.noteData!, 0);
        // Landing brings 1 and falling costs 2, so the health ends 1 below where it began. The
        // fall takes no star away.
        Assert.Equal((stars, health - 1), (hop.resultRecord.Stars, hop.healthBar.currentHealth));
    }

    [Fact]
    public void StarsStayAfterARevivalAndALoss()
    {
        var (play, hop, ball) = Open("rattle-drum", GameDifficultMode.easy);
        // This share is enough for two stars. It is set only once, before the first loss, so it
        // has to outlast the revival to be stored at the second.
        hop.goodCount = ball.levelGenerator.RaftCount * 85 / 100;
        play.Until(() => hop.gameState == GameState.GAME_OVER, 60);
        play.Scene.Run(6);
        hop.Revival(half: true);
        play.Until(() => hop.isPlaying(), 10);

        hop.gameOver();
        Assert.Equal(2, PlayerProgressStore.GetStars("rattle-drum"));
    }

    [Fact]
    public void APauseInMidAirCostsNothing()
    {
        var (play, hop, ball) = Open(bot: true);
        var rafts = ball.levelGenerator;
        for (int i = 0; i < 3; i++)
        {
            // The ball must be past the middle of its flight and have a real note ahead. A pause
            // there is the hardest case, since the next landing is near.
            play.Until(() => rafts.Target.noteData is not null && hop.ChartTime > (rafts.Current.timePlay + rafts.Target.timePlay) / 2, 20);
            float raft = rafts.Current.timePlay;
            hop.PauseGame();
            float before = hop.ChartTime;
            Settings.SetTimeNoteDelay(-100 * i, "");   // shorter every time, which must not move the ball on
            hop.TakeSettings();
            Assert.Equal(before, hop.ChartTime, 0.01f);
            play.Scene.Run(1);
            hop.ResumeGame();
            play.Until(() => hop.isPlaying(), 5);
            // After resuming, the ball must still come from the same raft: no landing may be
            // skipped or counted twice. Only then may it go on to the next.
            Assert.Equal(raft, rafts.Current.timePlay);
            play.Until(() => rafts.Current.timePlay > raft, 5);
        }

        // The bot plays to the end, and the totals show that three pauses have cost no note and
        // added none.
        play.Until(() => !hop.isPlaying(), 200);
        Assert.Equal((GameState.PRE_GAME_OVER, 0), (hop.gameState, hop.missCount));
        Assert.Equal(((PlinkrowLevelData)play.Music.levelData).listNotesData.Count(note => note.mustHit), hop.perfectCount);
    }

    [Fact]
    public void WhoLooksAwayWhileTheCanalIsLaidFindsThePause()
    {
        var (play, _, _) = Open();
        // Loading again gives a moment at which the level isn't ready. The focus must be lost just
        // then, which the assert makes sure of.
        play.Reload();
        Assert.False(play.Controller.isLevelLoaded);

        play.Scene.Focus(false);
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame(), play.Frame);
        // The pause has to be in force as soon as loading ends, with time standing still, until
        // Escape lets the play go on.
        Assert.Equal((GameState.PAUSE, 0), (play.Controller.gameState, Time.Scale));

        play.Scene.Strike(Key.Escape);
        play.Until(play.Controller.isPlaying, 10);
    }

    /// <summary>The song goes on while the computer is busy, and the ball may pass all rafts that were in sight.</summary>
    [Fact]
    public void AfterAVeryLongFrameTheBallIsWhereTheSongIs()
    {
        var (play, hop, ball) = Open(bot: true);
        play.Until(() => hop.ChartTime > 3, 10);

        // A single step of nine seconds passes many rafts at once. The second that follows gives
        // the canal time to lay new ones before the places are compared.
        play.Scene.Step(9);
        play.Scene.Run(1);

        Assert.Equal(hop.ChartTime * ball.SpeedMoving, ball.Object.LocalPosition.Z, 0.01f);
        Assert.InRange(hop.ChartTime, ball.levelGenerator.Current.timePlay, ball.levelGenerator.Target.timePlay);
    }

    [Fact]
    public void ADriftingRaftWaitsWithTheBallInAPause()
    {
        var (play, hop, ball) = Open(difficulty: GameDifficultMode.easy);
        play.Until(() => ball.levelGenerator.Current.IsMoving, 60);
        // The wait ends at the first raft that drifts. The lower bound proves that none did so
        // before seven own notes had passed.
        Assert.InRange(hop.passedOwnNoteCount, 7, 12);   // the first rafts never drift
        var raft = ball.levelGenerator.Current;
        hop.PauseGame();
        hop.ResumeGame();
        // Goes on until play has resumed and the song has reached the raft's time again. In all
        // these frames the ball must stay on the raft, even where the raft is moving.
        while (hop.ChartTime < raft.timePlay || !hop.isPlaying())
        {
            play.Scene.Step(play.Frame);
            Assert.Equal(raft.raft.LocalPosition.X, ball.sideOffset, 0.01f);
        }
    }

    /// <param name="length">Length of the first of two notes.</param>
    /// <param name="expected">Times at which the ball lands.</param>
    [Theory]
    [InlineData(0.39f, new[] { 1, 2f })]
    [InlineData(0.4f, new[] { 1, 1.2f, 2 })]
    [InlineData(1, new[] { 1, 1.2f, 1.4f, 1.6f, 1.8f, 2 })]
    public void LongNotesAreRowsOfRafts(float length, float[] expected)
    {
        // A piece lasts about 0.2 s, and a note needs two of them to be divided: 0.39 s stays one
        // raft, and 0.4 s gives rafts at 1 and 1.2. A length of 1 s gives five, the last at 1.8,
        // since the end itself is no landing and the raft at 2 is the next note.
        var chart = new PlinkrowLevelData
        {
            boxes = [new() { start_time = 1, length = length, mustHitSection = true }, new() { start_time = 2, mustHitSection = true }, new() { start_time = 2 }],
        };

        chart.ProcessData();
        Assert.Equal(expected, Own().Select(note => MathF.Round(note.time, 3)));
        Assert.Equal(expected.Length > 2, Own().Any(note => note.isLastPiece));

        // Swapped, only the other side's single note is the player's. Swapping back must give the
        // same number of rafts as before, so pieces aren't divided again.
        chart.SwapData();
        Assert.Single(Own());
        chart.SwapData();
        Assert.Equal(expected.Length, Own().Count());

        IEnumerable<PlinkrowNote> Own() => chart.listNotesData.Where(note => note.mustHit);
    }

    [Fact]
    public void QuickHopsLeadToTheNextLaneAndNobodyFliesForLong()
    {
        var (play, hop, ball) = Open("last-spark", GameDifficultMode.hell, bot: true);
        hop.SkipTime(40);
        var rafts = ball.levelGenerator;
        Platform? last = null;
        for (int i = 0; i < 30 * 60; i++)
        {
            play.Scene.Step(play.Frame);
            // This holds for rafts without notes too: they fill long gaps, so that no flight takes
            // more than two seconds.
            Assert.InRange(rafts.Target.timePlay - rafts.Current.timePlay, 0.139f, 2.01f);
            // Lanes are compared once for each raft, and only between two that have notes.
            if (rafts.Current == last || rafts is not { Current.noteData: not null, Target.noteData: not null })
                continue;
            last = rafts.Current;
            int lanes = Math.Abs(rafts.Target.currentLane - last.currentLane);
            // A hop shorter than 0.3 s may lead at most one lane aside. A longer one may cross all
            // five, which is a distance of 4.
            Assert.InRange(lanes, 0, rafts.Target.timePlay - last.timePlay < 0.3f ? 1 : 4);
        }

        Assert.True(hop.perfectCount > 60);
        Assert.Equal(0, hop.missCount);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void AFewNotesAreEnough(int count)
    {
        var (play, hop, ball) = Open(bot: true);
        // The notes come at 3 and 6 s, or there are none at all. Fifteen seconds therefore reach
        // past the last one, and the empty chart must run without a miss.
        TestPlay.Notes([.. Enumerable.Range(1, count).Select(i => (i, i * 3f, 0f))])(play.Music.levelData);
        play.Music.levelData.ProcessData();
        hop.gameManager.Replay();
        ball.StartMoving();

        play.Scene.Run(15);
        Assert.Equal((count, 0), (hop.perfectCount, hop.missCount));
    }

    [Fact]
    public void APartOfASongBeginsWithTheBallOnALine()
    {
        var play = new TestPlay("goldfish", bot: true, part: (30, 45), mode: GameMode.PlinkrowFreePlay);
        var hop = (PlinkrowGameController)play.Controller;
        Assert.Equal(30, hop.gameManager.player.levelGenerator.Current.timePlay, 0.2f);

        play.Until(() => !hop.isPlaying(), 30);
        // Notes within the first 0.2 s lie around the starting line and may or may not be counted,
        // so up to four more hits are allowed than are surely due.
        int due = ((PlinkrowLevelData)play.Music.levelData).listNotesData.Count(note => note.mustHit && note.time > 30.2f);   // none comes too late to be reached
        Assert.InRange(hop.perfectCount, due, due + 4);
        Assert.Equal((0, 1), (hop.missCount, hop.LandedShare));
    }

    /// <summary>The canal has moved the stage, but a conversation must be where its buttons are touched.</summary>
    [Fact]
    public void TheQuestionAfterTheFirstSongOverBluetoothCanBeAnswered()
    {
        var (play, hop, _) = Open();
        AudioOutputDevice.Choose("bluetooth");
        hop.EndSong();
        play.Scene.Run(2);
        var question = Scenes.Find<RecommendAdjustLatencyDialog>()!;
        // This is read before the tap, because the tap must close the question and the assert has
        // to know that it was there.
        bool isAsked = question.Object.ActiveInScene;
        play.Scene.Tap(question.buttonNo);

        Assert.Equal((true, false), (isAsked, question.Object.ActiveInScene));
    }

    /// <summary>
    /// Takes the place in the ball's units and turns it into pixels. One frame follows, so that the
    /// play has seen the event before the next one comes.
    /// </summary>
    private static void Point(TestPlay play, TouchPhase phase, float x, int finger = 0)
    {
        play.Scene.Move(phase, new(x * Pixels, -500), finger);
        play.Scene.Step(play.Frame);
    }

    /// <summary>
    /// The key stays down for as long as the scene runs, which matters for the arrows. The step at
    /// the end lets the release be handled.
    /// </summary>
    private static void Strike(TestPlay play, Key key, float seconds)
    {
        play.Scene.Press(key, isDown: true, Engine.Time.SinceStart);
        play.Scene.Run(seconds);
        play.Scene.Press(key, isDown: false, Engine.Time.SinceStart);
        play.Scene.Step(play.Frame);
    }
}

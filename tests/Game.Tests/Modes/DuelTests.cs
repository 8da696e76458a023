/*
 * Checks duels from the chart to the result screen: how points are counted and split, which side a
 * press belongs to, where the camera looks and which scene is chosen. Some tests feed
 * DuelScoreCounter, DuelBalance or DuelPlayerStats directly, and others play a song through
 * TestPlay. The Play helpers replace the notes of a real song by a few given ones, and the outcome
 * is then read from DataTransaction.Instance.twoDornelGamePlay. The setup, LevelController and
 * DataTransaction are reached through static members, so a side or mode has to be set before the
 * code that reads it runs.
 */
using System.Numerics;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;
using Xunit;

namespace LanternBeat.Modes;

/// <summary>Two players at one song.</summary>
public class DuelTests
{
    [Theory]
    [MemberData(nameof(OurChartsTests.Charts), MemberType = typeof(OurChartsTests))]
    public void WhoeverHitsEverythingIsAsGoodAsTheOther(string song, int difficulty, float density, float thumb)
    {
        // The rows are shared with OurChartsTests and have four values. xUnit needs a parameter
        // for each, though two of them don't matter here.
        _ = (density, thumb);
        var chart = new TestScene(Assets.Folder).Add<LevelData>();
        PlaySetup.Current = new(song) { Mode = GameMode.TwoDornel };
        chart.Init(Resources.Load<TextAsset>("Level/" + song + GameUtils.GetDifficultySuffix(difficulty))!);
        var parts = new DuelScoreCounter(chart);
        // Each player is rated by the units, notes and score rate of their own side. That is what
        // lets sides with different numbers of notes reach the same sum.
        var balance = new DuelBalance(
            new("P1", parts.firstUnits, parts.firstNotes, null, parts.firstScoreRate), new("P2", parts.secondUnits, parts.secondNotes, null, parts.secondScoreRate));

        foreach (var note in chart.boxes)
            if (note.mustHitSection)
                balance.AddToSideA(1, TouchGrade.PERFECT);
            else
                balance.AddToSideB(1, TouchGrade.PERFECT);

        // Without this, a draw of nothing against nothing would pass too.
        Assert.True(balance.FirstPlayer.Score > 100);
        Assert.Equal(DuelResult.Draw, balance.UpdateLeader());
    }

    /// <summary>
    /// The first run brings 4 + 5 + 6 + 7 + 8 + 8 + 8 = 46. After the miss the perfect hit is worth
    /// 4 again, and the last three hits bring the remaining 5 of the 55 points. Rounding hit by hit
    /// would already turn the 18.4 points of the first run into 18.
    /// </summary>
    [Fact]
    public void RunsAreWorthMoreAndOnlyTheSumIsRounded()
    {
        var player = new DuelPlayerStats("P1", 10, 10, null, 0.4);
        Assert.Equal("miss: 0, hit: 0, perfect: 0, total notes: 10, note score: 20", player.ToString());

        player.AddMiss();
        for (int i = 0; i < 7; i++)
            player.AddJudgement(1, TouchGrade.PERFECT);   // 4, 5, 6, 7, and three times 8
        player.AddMiss();
        player.AddJudgement(3, TouchGrade.PERFECT);       // 4 again
        player.AddJudgement(1, TouchGrade.GOOD);
        player.AddJudgement(1, TouchGrade.GOOD);
        player.AddJudgement(1, TouchGrade.BAD);

        // GOOD and BAD go on with a run, as only a miss ends it: the combo is 4 after one perfect,
        // two good and one bad hit. Hits are counted by calls, so the one with 3 as its first
        // argument adds 1, and 7 + 1 + 2 + 1 makes 11.
        Assert.Equal((22, 4, 2, 11), (player.Score, player.Combo, player.Miss, player.Hit));   // 0.4 × 55
    }

    /// <summary>On easy, notes that are too close to each other are left out. That must happen on both sides, or one player could win less.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BotsDrawInARealPlay(bool isSecondOwn)
    {
        var play = new TestPlay(new PlaySetup("rattle-drum") { Mode = GameMode.TwoDornel, Difficulty = GameDifficultMode.easy, IsBot = true, End = 30 });
        // The side is changed when the play already exists, so NoOpHook has to run again to
        // calculate the scores for it.
        LevelController.ins.isSelectPlayer1 = !isSecondOwn;
        play.Controller.NoOpHook();
        play.Until(() => DataTransaction.Instance.twoDornelGamePlay is not null, 40);

        var result = DataTransaction.Instance.twoDornelGamePlay!;
        Assert.Equal((DuelResult.Draw, 0, 0), (result.Leader, result.FirstPlayer.Miss, result.SecondPlayer.Miss));
        // A bot that hit nothing would draw as well, so a number of perfect hits is asked for.
        Assert.True(result.FirstPlayer.Perfect > 10);
    }

    /// <summary>Goals count what the first player has done. A hold of one player must not protect the other from wrong taps.</summary>
    [Fact]
    public void EveryPressIsJudgedByWhatItHits()
    {
        // The first player holds lane 0 from 2 to 4 s, and the second has notes at 2.2 and 3.8 s.
        // K hits the one at 2.2. J and Left hit nothing while the hold is on, and the note at 3.8
        // is never played, which makes three misses for the second player. Letting go at 3.9 s, a
        // tenth too early, costs the first player nothing.
        var play = Play((0, 2, 2, true), (1, 2.2f, 0, false), (2, 3.8f, 0, false));

        play.Press(Key.A, isDown: true, 2);
        play.Tap(Key.K, 2.2);
        play.Tap(Key.J, 2.6);   // there is nothing
        play.Tap(Key.Left, 2.9);
        play.Press(Key.A, isDown: false, 3.9);
        play.Until(() => play.Music.HeardTime > 6, 10);
        play.Controller.EndSong();

        var result = DataTransaction.Instance.twoDornelGamePlay!;
        Assert.Equal((1, 0), (result.FirstPlayer.Perfect, result.FirstPlayer.Miss));
        Assert.Equal((1, 3), (result.SecondPlayer.Perfect, result.SecondPlayer.Miss));
        Assert.Equal(DuelResult.FirstPlayerWin, result.Leader);
        // The record has the first player's numbers only, so the three misses of the other leave
        // the accuracy at 100.
        Assert.Equal((1, 0, 100), (play.Controller.resultRecord.PerfectCount, play.Controller.resultRecord.MissCount, play.Controller.resultRecord.Accuracy));
    }

    [Fact]
    public void EightFingersHoldEightNotes()
    {
        // Indices 0 to 3 give the first side its four lanes, and 4 to 7 give the other side the
        // same lanes, all from 2 to 4 s.
        var play = Play([.. Enumerable.Range(0, 8).Select(i => (i % 4, 2f, 2f, i < 4))]);

        // The wait stops within a frame of the notes, so the presses are handled in the frame in
        // which the notes are due.
        play.Until(() => play.Music.HeardTime + play.Frame >= 2, 10);
        // A press carries a time of the engine's clock. Adding what is left until 2 s in the song
        // puts all eight exactly on their notes, whatever the frame rate is.
        foreach (var key in (Key[])[Key.A, Key.S, Key.D, Key.F, Key.J, Key.K, Key.L, Key.Semicolon])
            play.Scene.Press(key, isDown: true, Engine.Time.SinceStart + 2 - play.Music.HeardTime);
        play.Until(() => play.Music.HeardTime > 3, 10);

        Assert.Equal(8, play.Controller.fingers.heldNotes.Count);
    }

    [Fact]
    public void PerfectHoldsGoOnSparklingOnBothSides()
    {
        var play = Play((0, 2, 3, true), (1, 2, 3, false));
        play.Press(Key.A, isDown: true, 2);
        play.Press(Key.K, isDown: true, 2);
        // Both holds last from 2 to 5 s, so at 4.5 s they are still held and both must have gone
        // on with their effect.
        play.Until(() => play.Music.HeardTime > 4.5f, 10);

        Assert.Equal(2, play.Controller.fieldNotes.Count(static note => note.lastRepeatEffectLength > 0));
    }

    /// <summary>Charts that are made from beatmaps have no notes for an opponent.</summary>
    [Fact]
    public void BothPlayAChartThatIsForOne()
    {
        var chart = new TestScene(Assets.Folder).Add<LevelData>();
        PlaySetup.Current = new("goldfish") { Mode = GameMode.TwoDornel };

        // Both notes are for the player, and each must appear a second time for the opponent at
        // the same moment. The file counts in milliseconds, so 1000 becomes 1 s.
        chart.LoadV2("""{"song": {"bpm": 120, "speed": 1, "notes": [{"mustHitSection": true, "sectionNotes": [[1000, 0, 0], [2000, 1, 0]]}]}}""");

        Assert.Equal([(1, true), (1, false), (2, true), (2, false)], chart.boxes.Select(static note => (note.start_time, note.mustHitSection)));

        // The same object reads another format here. The single note also shows that the four from
        // before have been replaced.
        chart.LoadV1("""{"bpm": 120, "track_1": [{"notes": [[{"start_time": 1, "mustHitSection": true}]]}]}""");
        Assert.Single(chart.boxes);   // a voice, which would otherwise sing twice
    }

    /// <summary>A player who does nothing has missed all notes. Without notes, nobody wins.</summary>
    [Fact]
    public void WhoDoesNothingWinsNothing()
    {
        // Both notes belong to the first player and the second has none. That is still a draw,
        // since neither has scored.
        var play = Play((0, 2, 0, true), (1, 2.5f, 0, true));
        play.Until(() => play.Music.HeardTime > 4, 10);
        play.Controller.EndSong();

        var result = DataTransaction.Instance.twoDornelGamePlay!;
        Assert.Equal((DuelResult.Draw, 2, 0f), (result.Leader, play.Controller.resultRecord.MissCount, play.Controller.resultRecord.Accuracy));
    }

    /// <summary>As on every result, nobody has to wait for the buttons.</summary>
    [Fact]
    public void EscapeLeavesTheResultAtOnce()
    {
        var play = Play((0, 2, 0, true));
        play.Controller.EndSong();
        play.Load(static () => Scenes.ActiveName == "TwoDornelGameResult", 1 / 60f);

        // The result has only just appeared, well before the two seconds that another test gives
        // it to finish. The key alone must be enough to leave.
        play.Scene.Run(0.2f);
        play.Scene.Strike(Key.Escape);

        Assert.True(GameResultSceneController.ins.isLeaving);
    }

    /// <summary>Each player has one note, and only the winner hits it.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void TheResultTellsWhoHasWonWhicheverPartTheySang(bool isFirstOwn, bool hasFirstWon)
    {
        // The note at 2 s is always player 1's and the one at 2.5 s player 2's, because IsOwn is
        // turned round together with isFirstOwn. Only which singer performs them changes.
        var play = Play(isFirstOwn, (0, 2, 0, isFirstOwn), (0, 2.5f, 0, !isFirstOwn));
        var stage = play.Controller.mapData!;
        // The pictures are put in the order of the players, not of the parts: player 1 has the
        // stage's own singer only if they chose that part.
        Picture?[] singers = isFirstOwn ? [stage.myPlayer!.icon, stage.opPlayer!.icon] : [stage.opPlayer!.icon, stage.myPlayer!.icon];
        play.Tap(hasFirstWon ? Key.A : Key.J, hasFirstWon ? 2 : 2.5);
        play.Until(() => play.Music.HeardTime > 4, 10);
        var rope = (TwoDornelHealthBar)play.Controller.healthBar;
        // The share is 0 when player 1 has taken everything and 1 when player 2 has.
        Assert.Equal(hasFirstWon ? 0 : 1, rope.ShownShare, 0.01f);
        // The two texts are sorted by where they are on the screen, since the part decides which
        // of them belongs to player 1. The left one must be player 1's, so it reads 0 if they have
        // lost.
        Assert.Equal([!hasFirstWon, hasFirstWon], new[] { rope.txtPlayerHealth, rope.txtOpponentHealth }.OrderBy(static points => points.Object.Position.X).Select(static points => points.Written == "0"));
        play.Controller.EndSong();
        play.Load(static () => Scenes.ActiveName == "TwoDornelGameResult", 1 / 60f);
        play.Scene.Run(2);

        var result = Scenes.Find<TwoDornelGameResult>()!;
        DuelPlayerPanel[] panels = [result.firstPlayerContainer, result.secondPlayerContainer];
        Assert.EndsWith(hasFirstWon ? "P1" : "P2", result.gameResult.Written, StringComparison.Ordinal);
        Assert.Equal([hasFirstWon, !hasFirstWon], panels.Select(static panel => panel.crown.ActiveInScene));
        // Each text is the panel's perfect hits followed by its misses. The winner has 1 and 0,
        // the loser 0 and 1.
        Assert.Equal(hasFirstWon ? ["1 0", "0 1"] : ["0 1", "1 0"], panels.Select(static panel => $"{panel.perfect.Written} {panel.miss.Written}"));
        Assert.Equal(singers, panels.Select(static panel => panel.singer.face.picture));
        Assert.Equal(hasFirstWon ? 0 : 1, play.Controller.resultRecord.MissCount);   // goals count what player 1 has done
    }

    [Theory]
    [InlineData("Characters/fox-icon-normal")]
    [InlineData("Characters/gif/dot-face")]   // has no rig, as players' own singers
    public void EveryWinnerWearsTheCrown(string icon)
    {
        var scene = new TestScene(Assets.Folder);
        scene.Enter("TwoDornelGameResult");
        var panel = Scenes.Find<DuelPlayerPanel>()!;

        panel.singer.Show(Resources.Load<Picture>(icon), "win");

        Assert.True(panel.crown.ActiveInScene);
    }

    /// <summary>They help only one player, who has watched a film for them.</summary>
    [Fact]
    public void BoostsWaitUntilAfterTheDuel()
    {
        // Both boosts are asked for, but the boxes must keep their default speed during the duel.
        var play = new TestPlay(new PlaySetup("goldfish") { Mode = GameMode.TwoDornel, IsWide = true, Boosts = Boosts.SpeedUp | Boosts.Health });
        Assert.Equal(GameConfig.DEFAULT_BOX_SPEED, play.Controller.boxSpeed);

        play.Controller.GoToHome();
        play.Load(static () => Scenes.ActiveName == SceneNames.ModeSelect, 1 / 60f);
        // This song is begun without naming any boost, so the flags can only come from those that
        // the duel has left over.
        LevelController.ins.Begin(new("goldfish"));

        Assert.True(GameSessionFlags.SpeedUp && GameSessionFlags.Health);
    }

    /// <summary>Misses and hits of the same frame count in the order of their moments. So the frame rate can't decide a duel.</summary>
    [Fact]
    public void FramesDontChangeAScore()
    {
        // At 15 frames a second a frame lasts about 67 ms, longer than the 50 ms for which a key
        // is down. A press and its release may then fall into one frame, which hardly happens at
        // 144.
        Assert.Equal(ScoresAt(15), ScoresAt(144));

        static (int, int, int, int) ScoresAt(int framesPerSecond)
        {
            var play = new TestPlay(new PlaySetup("goldfish") { Mode = GameMode.TwoDornel, Difficulty = GameDifficultMode.hell, IsWide = true, End = 40 }, framesPerSecond);
            // The fixed seed gives both runs the same strokes, as long as the notes come in the
            // same order. About four fifths of the notes are tried, up to 0.15 s late, so hits of
            // varying quality and misses both occur.
            var random = new Random(3);
            Key[] keys = [Key.A, Key.S, Key.D, Key.F, Key.J, Key.K, Key.L, Key.Semicolon];
            List<(double Time, Key Key, bool IsDown)> strokes = [];
            foreach (var note in play.Music.levelData.boxes.Where(_ => random.NextDouble() < 0.8))
            {
                // The first four keys are for notes with mustHitSection and the last four for the
                // others. For example, note_id 6 of the other side is lane 2, and 2 + 4 gives L.
                var key = keys[note.note_id % 4 + (note.mustHitSection ? 0 : 4)];
                double time = note.start_time + random.NextDouble() * 0.15;
                strokes.AddRange([(time, key, true), (time + 0.05, key, false)]);
            }

            // Strokes were added note by note, but a release may come after the next note's press.
            // They have to be sorted, because the loop can only wait forwards in the song.
            foreach (var (time, key, isDown) in strokes.OrderBy(static stroke => stroke.Time))
            {
                play.Until(() => play.Music.HeardTime + play.Frame >= time, 30);
                // The stroke keeps its exact moment in the song, turned into the engine's time.
                // Pressing at the start of a frame instead would make the lateness depend on the
                // frame rate.
                play.Scene.Press(key, isDown, Engine.Time.SinceStart + time - play.Music.HeardTime);
            }

            play.Until(() => DataTransaction.Instance.twoDornelGamePlay is not null, 10);
            var (first, second) = (DataTransaction.Instance.twoDornelGamePlay!.FirstPlayer, DataTransaction.Instance.twoDornelGamePlay.SecondPlayer);
            return (first.Score, first.Miss, second.Score, second.Miss);
        }
    }

    [Fact]
    public void TheCameraTurnsWithTheLastNoteOfATurn()
    {
        // The first singer has notes at 2 and 2.7 s, the other at 4 s. At 2.2 s the turn isn't
        // over, but at 2.9 s the camera must already be with the other, more than a second before
        // that singer's note.
        var play = Play((0, 2, 0, true), (1, 2.7f, 0, true), (2, 4, 0, false));
        var (stage, focus) = (play.Controller.mapData!, play.Controller.stageFocus);

        play.Until(() => play.Music.HeardTime > 2.2, 10);
        Assert.Equal(stage.CurrentMyPlayer, focus.Singer);
        float before = play.Controller.mapCamera.Object.Position.X;
        play.Until(() => play.Music.HeardTime > 2.9, 10);
        Assert.Equal(stage.CurrentOpPlayer, focus.Singer);
        play.Scene.Run(0.5f);
        // The camera has to move towards the other singer, on whichever side of the stage that one
        // stands.
        Assert.Equal(stage.CurrentOpPlayer!.Object.Position.X > stage.CurrentMyPlayer!.Object.Position.X, play.Controller.mapCamera.Object.Position.X > before);
    }

    [Fact]
    public void TheCameraStaysWithASingerWhoPauses()
    {
        // There are four seconds between the notes, but the next one is the same singer's, so the
        // camera has no reason to leave at 4.5 s.
        var play = Play((0, 2, 0, true), (1, 6, 0, true));
        play.Until(() => play.Music.HeardTime > 4.5, 10);
        Assert.Equal(play.Controller.mapData!.CurrentMyPlayer, play.Controller.stageFocus.Singer);
    }

    /// <summary>Players with keys or a mouse sit in front of a screen. Only a touch screen may lie between them on a table.</summary>
    [Theory]
    [InlineData(true, "GameTwoDornel")]
    [InlineData(false, "GameTwoDornelLandscape")]
    public void OnlyAFingerLaysAnUprightScreenOnTheTable(bool isFinger, string expected)
    {
        Preferences.Close();
        var scene = new TestScene(Assets.Folder);
        scene.Resize(1080, 1920);
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OpenSubScreen(nameof(ModeSelectScreen.TwoDornel));
        scene.Step();
        var list = Scenes.Find<ListSongController>()!;
        PlayGate.Play(list.Lines[0].Song, new PlaySetup(list.Lines[0].Song.id) { Mode = GameMode.TwoDornel });
        scene.Run(1);
        var pair = TwoDornelSongUIDetail.ins!;

        // The choice runs for a while. The side and the start that are asked for meanwhile must be
        // ignored, and four seconds later the choice must be over.
        pair.SelectRandomCharacter();
        pair.SelectCharacter2();
        pair.PlaySong();   // both buttons do nothing while the random choice runs
        scene.Run(4);
        Assert.False(pair.isRandomizing);
        // This time it counts: it is why isSelectPlayer1 is expected to be false at the end.
        pair.SelectCharacter2();
        // What was used last decides whether the players have a touch screen, so only the kind of
        // input differs between the two cases.
        if (isFinger)
            scene.Drag(new Vector2(0, 900));
        else
            scene.Strike(Key.Space);
        // The window is turned both ways because the half turn must come and go with its shape:
        // 180 degrees only for a finger on an upright screen, and 0 in the other three cases.
        foreach (var (width, height) in new[] { (1920, 1080), (1080, 1920) })
        {
            scene.Resize(width, height);
            scene.Step();
            Assert.Equal(isFinger && height > width ? 180 : 0, pair.character1.Object.Parent!.LocalRotation.Z);   // player 2 has it
        }

        pair.PlaySong();
        // The setup changes some time after PlaySong, so this waits for the song and the mode
        // before it reads the scene.
        scene.WaitFor(() => PlaySetup.Current.SongId == list.Lines[0].Song.id && PlaySetup.Current.Mode == GameMode.TwoDornel, 0.02f);

        Assert.Equal((expected, false), (PlaySetup.Current.Scene, LevelController.ins.isSelectPlayer1));
    }

    /// <summary>A wide duel with these notes.</summary>
    private static TestPlay Play(params (int Lane, float Start, float Length, bool IsOwn)[] notes) => Play(isFirstOwn: true, notes);

    /// <summary>
    /// IsOwn becomes mustHitSection, which is the stage's own singer and not necessarily player 1:
    /// with isFirstOwn false, player 1 has the notes that are not own. The side is set in the
    /// before callback, and the notes are replaced while the play is being made.
    /// </summary>
    private static TestPlay Play(bool isFirstOwn, params (int Lane, float Start, float Length, bool IsOwn)[] notes)
    {
        var play = new TestPlay(new PlaySetup("goldfish") { Mode = GameMode.TwoDornel, IsWide = true }, chart: chart =>
        {
            chart.boxes.Clear();
            chart.boxes.AddRange(notes.Select(note => new BoxBaseData { note_id = note.Lane, start_time = note.Start, length = note.Length, mustHitSection = note.IsOwn }));
        }, before: () => LevelController.ins.isSelectPlayer1 = isFirstOwn);
        play.Controller.NoOpHook();   // calculates the scores for the new chart
        return play;
    }
}

/*
 * Plays the range, where a held key, the mouse or a finger moves a sight over the lanes and a
 * target is lit when it arrives behind it. The Range helpers start a play with a song or with a
 * small chart thinned out by OneHand, and the tests send touches with exact times and then read
 * the counts of grades and misses. Some show that good aim always has enough time, others that
 * holding still or sweeping over the lanes loses.
 */
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Modes;

/// <summary>Targets at the range, lit with a sight.</summary>
public class SparklerRangeTests
{
    /// <summary>Charts for hell, where there is the least time between notes.</summary>
    public static IEnumerable<object[]> Songs => OurChartsTests.Charts().Where(static chart => (int)chart[1] == (int)GameDifficultMode.hell).Select(static chart => new[] { chart[0] });

    /// <summary>
    /// Plays each song by moving the sight to whichever note NextLane returns, and demands that not
    /// one is missed, even with only 20 frames a second.
    /// </summary>
    [Theory]
    [MemberData(nameof(Songs))]
    public void WhoAimsWellLightsEveryTargetInTime(string song)
    {
        var play = Range(song, GameDifficultMode.hell, framesPerSecond: 20);
        for (int held = -1; play.Controller.isPlaying(); play.Scene.Step(play.Frame))
        {
            // Nothing to do while no note is on the field or the sight is already in its lane. The
            // key stays down then, which also keeps long notes held.
            if (NextLane(play) is not { } lane || lane == held)
                continue;
            // The new key goes down before the old one is let go, so the sight goes straight from
            // lane to lane.
            play.Scene.Press(TestPlay.Keys[lane], isDown: true, Time.SinceStart);
            if (held >= 0)
                play.Scene.Press(TestPlay.Keys[held], isDown: false, Time.SinceStart);
            held = lane;
        }

        // At least 100 hits, so that a play that ended early or had no notes can't pass.
        Assert.InRange(play.Controller.perfectCount, 100, int.MaxValue);
        Assert.Equal((play.Controller.perfectCount, 0), (play.Controller.combo, play.Controller.missCount));
        Assert.Equal("SFC", play.Controller.GetRatingFC());
    }

    /// <summary>Times at which the key goes down and up again. The target arrives at 2 s.</summary>
    [Theory]
    [InlineData(1.9, 1.95, TouchGrade.PERFECT)]   // it may end a little before the target has come
    [InlineData(1.5, 2.1, TouchGrade.PERFECT)]
    [InlineData(2.1, 2.2, TouchGrade.GOOD)]       // the target was there before the sight
    [InlineData(2.17, 2.3, TouchGrade.BAD)]
    [InlineData(1.7, 1.8, null)]
    [InlineData(2.3, 2.4, null)]
    public void ATargetIsLitOnceItIsOnTheRopeBehindTheSight(double down, double up, TouchGrade? expected)
    {
        // The target is in lane 3, whose key is K. The note at 60 s keeps the song from ending
        // before the result is read.
        var play = Range(TestPlay.Notes((3, 2, 0), (0, 60, 0)));

        play.Press(Key.K, isDown: true, down);
        play.Press(Key.K, isDown: false, up);
        play.Until(() => play.Music.HeardTime > 3, 10);

        var judged = new[] { play.Controller.perfectCount, play.Controller.goodCount, play.Controller.coolCount, play.Controller.badCount, play.Controller.missCount };
        // The counts stand in the order of the TouchGrade values, so the grade is also the index
        // of the only 1. No grade means index 4, the misses.
        Assert.Equal((int?)expected ?? 4, Array.IndexOf(judged, 1));
        Assert.Equal(1, judged.Sum());
        // As a miss costs two, 13 means a start at 15, so a lit target gives one, even with the
        // worst grade.
        Assert.Equal(expected is null ? 13 : 16, play.Controller.healthBar.currentHealth);   // a miss costs two
    }

    /// <summary>The mouse needs no button to aim, a finger takes the sight along from where it is.</summary>
    [Fact]
    public void WhatIsHeldEndsWhenTheSightLeaves()
    {
        var play = Range(TestPlay.Notes((2, 2, 2), (0, 60, 0)));
        var range = (ShottingGameController)play.Controller;

        play.Scene.Move(TouchPhase.Moved, new(300, 0), finger: 0);
        Assert.Equal(1.9f, range.gun.X, 0.01f);
        play.Scene.Move(TouchPhase.Began, new(-400, 0));
        play.Scene.Move(TouchPhase.Moved, new(-490, 0));
        // The finger moved 90 to the left from where it came down, and the sight went from 1.9 to
        // 0.89. The place of the finger itself doesn't matter.
        Assert.Equal(0.89f, range.gun.X, 0.01f);
        play.Until(() => play.Music.HeardTime > 3, 10);
        var held = range.fieldNotes.Holds.Notes[0];

        // Slightly outside the lane the note is still held. Only the next move, clearly further,
        // ends it.
        play.Scene.Move(TouchPhase.Moved, new(-587, 0));
        Assert.False(held.isTouchEnded);   // just beside its lane
        play.Scene.Move(TouchPhase.Moved, new(-640, 0));

        Assert.True(held.isTouchEnded);
        // The held length is a distance, so it is divided by the speed to get seconds: from 2 s to
        // about 3 s, half of the note. Leaving early still counts as perfect and isn't a miss.
        Assert.Equal(1, held.heldLength / range.boxSpeed, 0.1f);
        Assert.Equal((1, 0), (range.perfectCount, range.missCount));
    }

    /// <summary>There are no wrong taps in this mode, so the star saves the player from misses instead.</summary>
    [Fact]
    public void TheSightTakesAStarWhichMakesMissesFree()
    {
        var play = Range(TestPlay.Notes((3, 4, 0), (0, 60, 0)));
        LuckyItemManager.ins!.GetListLuckyItemsByType(LuckyItemType.LuckyStar)!.GenerateItem();

        // F aims at lane 1, so the sight meets the star but misses the target in lane 3. The
        // doubled score shows that the star was taken.
        play.Press(Key.F, isDown: true, 0.5);
        play.Until(() => LuckyItemManager.ins.GetScoreBoost() == 2, 3);
        // Read after the star and before the miss, so only the miss could change it.
        float health = play.Controller.healthBar.currentHealth;
        play.Until(() => play.Controller.missCount == 1, 10);

        Assert.Equal(health, play.Controller.healthBar.currentHealth);
    }

    [Fact]
    public void WhoNeverMovesTheSightLoses()
    {
        var play = Range("goldfish", GameDifficultMode.normal, framesPerSecond: 20);
        // The key is never let go, so the targets of one lane are lit, more than 10 of them, but
        // the misses in the others use up the health.
        play.Scene.Press(Key.F, isDown: true, Time.SinceStart);
        play.Until(() => !play.Controller.isPlaying(), 100);
        Assert.Equal(GameState.GAME_OVER, play.Controller.gameState);
        Assert.True(play.Controller.perfectCount > 10);
    }

    /// <summary>Keys that are rolled over the lanes, or pressed together, meet every target without aiming at any.</summary>
    [Theory]
    [InlineData(0.05f, 0.2f)]
    [InlineData(0.15f, 0.6f)]
    [InlineData(0.01f, 0.44f)]   // together, to the beat
    public void WhoOnlySweepsOverTheLanesLoses(float betweenKeys, float round)
    {
        var play = Range("parasol", GameDifficultMode.normal, framesPerSecond: 60);
        for (int i = 0; play.Controller.isPlaying(); play.Scene.Step(play.Frame))
        {
            // Sends each press that is due before the next frame, with its own time, so that the
            // rhythm isn't rounded to frames.
            for (; Due(i) <= play.Frame; i++)
            {
                // A key is let go only when its next turn comes, so after the first round all four
                // are down at once.
                play.Scene.Press(TestPlay.Keys[i % 4], isDown: false, Time.SinceStart + Due(i));
                play.Scene.Press(TestPlay.Keys[i % 4], isDown: true, Time.SinceStart + Due(i));
            }
        }

        Assert.Equal(GameState.GAME_OVER, play.Controller.gameState);

        // Seconds from now until a press. The first division is a whole one: with 0.05 and 0.2,
        // press 5 is in round 1 at lane 1, so it is due at 0.2 + 0.05 = 0.25 s of the song.
        float Due(int press) => press / 4 * round + press % 4 * betweenKeys - play.Music.HeardTime;
    }

    /// <summary>A wrong key on the way doesn't make the sight a sweeping one, nor does dragging it from one side to the other.</summary>
    [Fact]
    public void WhoAimsMayBeLateAfterAWrongLane()
    {
        var play = Range(TestPlay.Notes((0, 2, 0), (3, 2.2f, 0), (1, 2.4f, 0), (0, 60, 0)));
        play.Tap(Key.D, 2.05);
        // Nothing comes in lane 2. The other taps are each 0.05 s late for lanes 0, 3 and 1, and
        // all three must still be perfect.
        play.Tap(Key.J, 2.16);
        play.Tap(Key.K, 2.25);
        play.Tap(Key.F, 2.45);
        play.Until(() => play.Music.HeardTime > 3, 10);
        Assert.Equal((3, 0), (play.Controller.perfectCount, play.Controller.missCount));
    }

    [Fact]
    public void InAWideWindowAChosenCountdownIsOverTheRange()
    {
        var play = new TestPlay(new PlaySetup("goldfish") { Mode = GameMode.FreePlayShottingGame, IsWide = true });
        Preferences.SetString("countdown-InUseCharacter", "boats");
        // The countdown was chosen after the first load, so only a second one can bring it.
        play.Reload();
        play.Load(() => play.Controller.gameUI.introData is not null, play.Frame);
        Assert.Equal(play.Controller.mapData!.introAsset, play.Controller.gameUI.introData);
        Assert.InRange(play.Controller.gameUI.introData!.Object.Position.X, 3, 6);
    }

    [Fact]
    public void WhoLetsGoInAPauseHasLetGo()
    {
        var play = Range(TestPlay.Notes((1, 6, 0), (0, 60, 0)));
        play.Press(Key.F, isDown: true, 1);
        play.Controller.PauseGame();
        // Let go during the pause, long before the target at 6 s. If this were lost, the sight
        // would still be in lane 1 and light it.
        play.Scene.Press(Key.F, isDown: false, Time.SinceStart);
        play.Scene.Run(0.1f);

        play.Controller.ResumeGame();
        play.Until(() => play.Music.HeardTime > 7, 20);

        Assert.Equal((0, 1), (play.Controller.perfectCount, play.Controller.missCount));
    }

    /// <summary>
    /// A saved id that no sparkler has must not leave the player without one.
    /// </summary>
    [Fact]
    public void AnUnknownSparklerIsTheFirst()
    {
        PlayerProgressStore.SetItemInUse("", "gun-1", "Weapon");
        Assert.Equal("sparkler-tube", GunsConfig.Current.Chosen.gunID);
    }

    private static TestPlay Range(string song, GameDifficultMode difficulty, int framesPerSecond) =>
        new(song, difficulty, framesPerSecond: framesPerSecond, mode: GameMode.FreePlayShottingGame);

    private static TestPlay Range(Action<LevelData> chart) => new(chart: level =>
    {
        chart(level);
        // Decides which of the given notes a single hand can reach. It needs the finished chart,
        // so it runs after the notes were put in.
        OneHand.Choose(level.boxes);
    }, mode: GameMode.FreePlayShottingGame);

    /// <summary>Returns the lane of the note that is held or comes next.</summary>
    private static int? NextLane(TestPlay play)
    {
        // Looks for the earliest start among the player's notes that aren't over. A long note
        // stays the earliest until it ends, so the sight doesn't leave it for a later one. Null
        // means that none is on the field.
        BoxBase? next = null;
        foreach (var note in play.Controller.fieldNotes)
            if (!note.isOpponent && !note.isTouchEnded && (next is null || note.noteStartTime < next.noteStartTime))
                next = note;
        return next?.lane;
    }
}

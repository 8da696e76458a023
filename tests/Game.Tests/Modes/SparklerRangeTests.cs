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

    [Theory]
    [MemberData(nameof(Songs))]
    public void WhoAimsWellLightsEveryTargetInTime(string song)
    {
        var play = Range(song, GameDifficultMode.hell, framesPerSecond: 20);
        for (int held = -1; play.Controller.isPlaying(); play.Scene.Step(play.Frame))
        {
            if (NextLane(play) is not { } lane || lane == held)
                continue;
            play.Scene.Press(TestPlay.Keys[lane], isDown: true, Time.SinceStart);
            if (held >= 0)
                play.Scene.Press(TestPlay.Keys[held], isDown: false, Time.SinceStart);
            held = lane;
        }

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
        var play = Range(TestPlay.Notes((3, 2, 0), (0, 60, 0)));

        play.Press(Key.K, isDown: true, down);
        play.Press(Key.K, isDown: false, up);
        play.Until(() => play.Music.HeardTime > 3, 10);

        var judged = new[] { play.Controller.perfectCount, play.Controller.goodCount, play.Controller.coolCount, play.Controller.badCount, play.Controller.missCount };
        Assert.Equal((int?)expected ?? 4, Array.IndexOf(judged, 1));
        Assert.Equal(1, judged.Sum());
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
        Assert.Equal(0.89f, range.gun.X, 0.01f);
        play.Until(() => play.Music.HeardTime > 3, 10);
        var held = range.fieldNotes.Holds.Notes[0];

        play.Scene.Move(TouchPhase.Moved, new(-587, 0));
        Assert.False(held.isTouchEnded);   // just beside its lane
        play.Scene.Move(TouchPhase.Moved, new(-640, 0));

        Assert.True(held.isTouchEnded);
        Assert.Equal(1, held.heldLength / range.boxSpeed, 0.1f);
        Assert.Equal((1, 0), (range.perfectCount, range.missCount));
    }

    /// <summary>There are no wrong taps in this mode, so the star saves the player from misses instead.</summary>
    [Fact]
    public void TheSightTakesAStarWhichMakesMissesFree()
    {
        var play = Range(TestPlay.Notes((3, 4, 0), (0, 60, 0)));
        LuckyItemManager.ins!.GetListLuckyItemsByType(LuckyItemType.LuckyStar)!.GenerateItem();

        play.Press(Key.F, isDown: true, 0.5);
        play.Until(() => LuckyItemManager.ins.GetScoreBoost() == 2, 3);
        float health = play.Controller.healthBar.currentHealth;
        play.Until(() => play.Controller.missCount == 1, 10);

        Assert.Equal(health, play.Controller.healthBar.currentHealth);
    }

    [Fact]
    public void WhoNeverMovesTheSightLoses()
    {
        var play = Range("goldfish", GameDifficultMode.normal, framesPerSecond: 20);
        play.Scene.Press(Key.F, isDown: true, Time.SinceStart);
        play.Until(() => !play.Controller.isPlaying(), 100);
        Assert.Equal(GameState.GAME_OVER, play.Controller.gameState);
        Assert.True(play.Controller.perfectCount > 10);
    }

    [Fact]
    public void InAWideWindowAChosenCountdownIsOverTheRange()
    {
        var play = new TestPlay(new PlaySetup("goldfish") { Mode = GameMode.FreePlayShottingGame, IsWide = true });
        Preferences.SetString("countdown-InUseCharacter", "boats");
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
        play.Scene.Press(Key.F, isDown: false, Time.SinceStart);
        play.Scene.Run(0.1f);

        play.Controller.ResumeGame();
        play.Until(() => play.Music.HeardTime > 7, 20);

        Assert.Equal((0, 1), (play.Controller.perfectCount, play.Controller.missCount));
    }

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
        OneHand.Choose(level.boxes);
    }, mode: GameMode.FreePlayShottingGame);

    /// <summary>Returns the lane of the note that is held or comes next.</summary>
    private static int? NextLane(TestPlay play)
    {
        BoxBase? next = null;
        foreach (var note in play.Controller.fieldNotes)
            if (!note.isOpponent && !note.isTouchEnded && (next is null || note.noteStartTime < next.noteStartTime))
                next = note;
        return next?.lane;
    }
}

using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Modes;

/// <summary>Targets at the range, lit with a sight.</summary>
public class SparklerRangeTests
{
    /// <summary>On hell there is the least time between them.</summary>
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

    /// <summary>A tap of 50 ms, or one that lasts.</summary>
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

    private static TestPlay Range(string song, GameDifficultMode difficulty, int framesPerSecond) =>
        new(song, difficulty, framesPerSecond: framesPerSecond, mode: GameMode.FreePlayShottingGame);

    private static TestPlay Range(Action<LevelData> chart) => new(chart: level =>
    {
        chart(level);
        OneHand.Choose(level.boxes);
    }, mode: GameMode.FreePlayShottingGame);

    /// <summary>Of what is held or comes next.</summary>
    private static int? NextLane(TestPlay play)
    {
        BoxBase? next = null;
        foreach (var pool in play.Controller.NotePools)
            foreach (var note in pool.Notes)
                if (!note.isOpponent && !note.isTouchEnded && (next is null || note.noteStartTime < next.noteStartTime))
                    next = note;
        return next?.lane;
    }
}

/*
 * Checks numbers that change over time: counters that run to a value, coins that land one by one,
 * and countdowns. The tests advance the scene by frames or seconds, read the number back from the
 * text through Shown, and count callbacks to prove that an end is told exactly as often as it
 * should be.
 */
using System.Globalization;
using Engine;
using Xunit;

namespace LanternBeat.Ui;

public class CountingTests
{
    private readonly TestScene scene = new();

    [Theory]
    [InlineData(0, 100, 1.2f)]
    [InlineData(100, 0, 1.2f)]     // slows down on its way down too
    [InlineData(7, 7, 0.1f)]
    public void ANumberRunsToItsEndAndTellsOnce(int from, int to, float seconds)
    {
        var number = New<NumberRunning>();
        (number.isSlowDownAtEnd, number.slowDownRange, number.slowDownOffset) = (true, 10, 50);
        int done = 0;
        var shown = new List<int>();
        number.startRun(from, to, 1, () => done++);
        for (float time = 0; time < seconds; time += 1 / 60f)
        {
            scene.Step();
            shown.Add(Shown(number.text));
        }

        Assert.Equal((to, 1), (shown[^1], done));
        // A hundred in one second is about 1.67 a frame at 60 frames, so rounded steps of up to 2
        // are fine; a jump where the slowing begins would exceed that.
        Assert.True(shown.Zip(shown.Skip(1)).All(pair => Math.Abs(pair.Second - pair.First) <= 2), string.Join(' ', shown));
    }

    [Fact]
    public void ATextCountsOnFromWhatItShows()
    {
        var text = scene.Add<Text>();
        text.CountTo(100);
        var seen = new List<int> { Shown(text) };
        foreach (int coins in new[] { 160, 40 })
        {
            // Each count starts from the number on show, not from the last goal: halfway from 100
            // to 160 is 130, and halfway from 130 to 40 is 85.
            text.CountTo(coins);
            scene.Run(0.3f);   // half of the way
            seen.Add(Shown(text));
        }

        text.Object.Need<NumberRunning>().Skip();
        seen.Add(Shown(text));

        // Rounding to the nearest 5 absorbs a frame more or less: 129 / 5 is 25.8, which becomes
        // 26 and then 130.
        Assert.Equal([100, 130, 85, 40], seen.Select(static number => (int)Math.Round(number / 5.0) * 5));
    }

    /// <summary>A song was bought while the counter was hidden.</summary>
    [Theory]
    [InlineData(316, 276)]
    [InlineData(276, 316)]
    public void WithoutTimeToCountTheNumberIsThereAtOnce(int from, int to)
    {
        var text = scene.Add<Text>();
        text.CountTo(from, 0);
        text.CountTo(to, 0);
        Assert.Equal(to, Shown(text));
        // Some frames later the number must still stand, so no earlier run may write over it.
        scene.Run(0.1f);
        Assert.Equal(to, Shown(text));
    }

    [Theory]
    [InlineData(20, 2.3f, 1, 20)]
    [InlineData(20, 0.25f, 1, 0)]
    [InlineData(0, 1, 0, 0)]
    public void CoinsArriveOneAfterAnotherOrAllAtOnce(int count, float seconds, int most, int before)
    {
        var o = new SceneObject("Coins", scene.Root);
        var coins = o.Add<CoinAnimationController>(c => (c.coinPrefab, c.fromPosition, c.toPosition) = (new SceneObject("Coin"), o, new SceneObject("Purse", o)));
        int landed = 0, together = 0, last = 0;
        coins.onLand.Add(() => landed++);
        coins.PlayAnimation(count);
        // The variable last is updated after the loop body, so landed - last is what landed in
        // this one frame.
        for (float time = 0; time < seconds; time += 1 / 60f, last = landed)
        {
            scene.Step();
            together = Math.Max(together, landed - last);
        }

        // Up to three coins may still be on their way: 17 to 20 pass for 20, and only 0 passes for
        // 0.
        Assert.InRange(landed, Math.Max(0, before - 3), before);
        Assert.InRange(together, 0, most);
        // The purse is a child too, so 20 coins have to make do with at most six further objects.
        Assert.InRange(o.Children.Count, 1, 7);   // used again

        coins.Skip();
        scene.Run(0.2f);
        // Skipping lands the coins still missing, and none of those that had landed already counts
        // twice.
        Assert.Equal(count, landed);
    }

    [Fact]
    public void ACountdownEndsAtZeroEvenWhileTheGameIsPaused()
    {
        var countdown = New<TimeCountDown>();
        var seconds = new List<int>();
        int ends = 0;
        Time.SetScale("pause", 0);
        countdown.StartRun(3, _ => ends++, seconds.Add);
        scene.Run(4.5f);

        // The starting 3 is not reported, only the seconds after it, down to and including 0.
        Assert.Equal([2, 1, 0], seconds);
        Assert.Equal((0, 1), (Shown(countdown.text), ends));
    }

    [Fact]
    public void ACountdownCanBeginAgainAtItsEnd()
    {
        var countdown = New<TimeCountDown>();
        int ends = 0;
        countdown.StartRun(1, Again);
        scene.Run(3.5f);

        Assert.Equal(3, ends);

        void Again(bool finished)
        {
            // Starts anew from inside the end callback, after the first and second end; three runs
            // of one second fit into the 3.5 above.
            if (++ends < 3)
                countdown.StartRun(1, Again);
        }
    }

    /// <summary>
    /// Sets the field by its name, since T is known only as a Component; a T without a public field
    /// called text would fail here.
    /// </summary>
    private T New<T>() where T : Component
    {
        var text = scene.Add<Text>();
        return text.Object.Add<T>(c => c.GetType().GetField("text")!.SetValue(c, text));
    }

    /// <summary>
    /// An empty text gives -1, because parsing it would throw.
    /// </summary>
    private static int Shown(Text text) => text.Length == 0 ? -1 : int.Parse(text.Written, CultureInfo.InvariantCulture);
}

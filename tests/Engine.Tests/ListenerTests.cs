/*
 * Feeds synthetic sound into the shared mixer and checks what a Listener in a scene reports while
 * the scene runs. One test compares the loudest spectrum band with the pitch played, the other
 * compares the times of reported beats with the times of the drum hits.
 */
using Xunit;

namespace Engine.Tests;

public class ListenerTests
{
    private readonly TestScene scene = new();

    [Theory]
    [InlineData(60, 1)]
    [InlineData(1000, 8)]
    [InlineData(9000, 14)]
    public void ATonePlaysInItsBand(int pitch, int band)
    {
        float[] heard = [];
        scene.Add<Listener>().onSpectrum.Add(values => heard = values);
        Sounds.Mixer.Play(Clip(i => Math.Sin(i * pitch * Math.Tau / Mixer.Rate)));
        scene.Run(0.2f);

        Assert.Equal(band, Array.IndexOf(heard, heard.Max()));
        Assert.InRange(heard[band], 0.4f, 0.6f);
        Assert.Equal(0, Garbage.Of(() => scene.Run(0.5f)));
    }

    /// <summary>A drum twice a second, with a steady tone beside it.</summary>
    [Fact]
    public void BeatsAreFound()
    {
        var beats = new List<double>();
        scene.Add<Listener>().onBeat.Add(() => beats.Add(Time.SinceStart));
        Sounds.Mixer.Play(Clip(i =>
        {
            // Seconds since the last hit. The remainder restarts at 0 every half second of
            // samples, and with it the 70 Hz thump and its decay.
            double since = i % (Mixer.Rate / 2) / (double)Mixer.Rate;
            return Math.Sin(since * 70 * Math.Tau) * Math.Exp(-since * 14) + 0.3 * Math.Sin(i * 0.1);
        }));
        scene.Run(4);

        // Hits at 0, 0.5 and so on up to 3.5 make eight in 4 s, of which one may go unreported.
        Assert.InRange(beats.Count, 7, 8);
        // A beat may be reported up to 0.1 s after its hit, but not before it: 0.49 would leave a
        // remainder of 0.49 and fail.
        Assert.All(beats, time => Assert.InRange(time % 0.5, 0, 0.1));
    }

    private static Clip Clip(Func<int, double> sample) =>
        new([.. Enumerable.Range(0, Mixer.Rate * 5).Select(i => (short)(16000 * sample(i)))], 1, Mixer.Rate);
}

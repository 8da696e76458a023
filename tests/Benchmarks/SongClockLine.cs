using Engine;
using SDL;

namespace Benchmarks;

/// <summary>Measures how evenly the time of a song advances from frame to frame, although the sound device works in uneven steps.</summary>
internal static class SongClockLine
{
    private const double Frame = 1 / 60.0;
    private const int WarmUp = 120, Frames = 600;

    public static string Measure()
    {
        var mixer = new Mixer();
        using var device = new SoundDevice(mixer);
        var clock = new SongClock(device.Clock, mixer.Play(new Clip(new short[Mixer.Rate * 30], 1, Mixer.Rate))) { Latency = device.Latency };
        var points = new List<(double Now, double Song)>(Frames);
        double next = SoundDevice.Now, last = double.NegativeInfinity, backward = 0;
        for (int i = -WarmUp; i < Frames; i++)
        {
            next += Frame;
            SDL3.SDL_DelayPrecise((ulong)Math.Max(0, (next - SoundDevice.Now) * 1e9));
            double now = SoundDevice.Now;
            clock.Latch(now);
            backward = Math.Max(backward, last - clock.Time);
            last = clock.Time;
            if (i >= 0)
                points.Add((now, clock.Time));
        }

        return $"""
            Song clock against an even line, {Frames} frames{(device.Problem is null ? "" : ", without a sound card")}
              deviation      {Deviation(points) * 1000:0.000} ms (budget 0.2)
              backward       {Math.Max(0, backward) * 1000:0.000} ms (budget 0)

            """;
    }

    /// <summary>Standard deviation from the line that fits best.</summary>
    private static double Deviation(List<(double Now, double Song)> points)
    {
        double x = points.Average(p => p.Now), y = points.Average(p => p.Song);
        double slope = points.Sum(p => (p.Now - x) * (p.Song - y)) / points.Sum(p => (p.Now - x) * (p.Now - x));
        return Math.Sqrt(points.Average(p => Math.Pow(p.Song - y - (p.Now - x) * slope, 2)));
    }
}

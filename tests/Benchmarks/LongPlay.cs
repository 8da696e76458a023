using System.Diagnostics;
using Engine;

namespace Benchmarks;

/// <summary>Two minutes of a play, frame by frame: a single long one is seen as a jerk.</summary>
internal static class LongPlay
{
    private const int Frames = 2 * 60 * 60;

    public static string Measure(WindowSurface surface)
    {
        var game = new GameRunner(surface);
        PlayFrame.Open(game, surface);
        var times = new double[Frames];
        int collections = GC.CollectionCount(0);
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            game.Step(1 / 60f);
            game.Draw();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            surface.Finish();
        }

        Array.Sort(times);
        return $"""
            Two minutes of a play, what the program itself takes of a frame
              longest        {times[^1]:0.0} ms (budget 33, twice a frame of 60 Hz)
              median         {times[Frames / 2]:0.000} ms
              collections    {GC.CollectionCount(0) - collections}

            """;
    }
}

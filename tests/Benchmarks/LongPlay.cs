using System.Diagnostics;
using Engine;
using LanternBeat.Gameplay;

namespace Benchmarks;

/// <summary>Times every frame of a song, for two minutes at most. Even a single long frame can be seen as a jerk.</summary>
internal static class LongPlay
{
    private const int Frames = 2 * 60 * 60;
    private const string Medley = "ferry-folk_last-ferry";   // changes its stage five times

    public static string Measure(WindowSurface surface) => Measure(PlayFrame.Song, surface) + Measure(Medley, surface);

    private static string Measure(string song, WindowSurface surface)
    {
        var game = new GameRunner(surface);
        PlayFrame.Open(game, surface, song);
        var play = Scenes.Find<GameController>()!;
        var times = new List<double>(Frames);
        int collections = GC.CollectionCount(0);
        var garbage = new List<long>(Frames);
        while (times.Count < Frames && play.gameState == GameState.PLAYING)
        {
            long start = Stopwatch.GetTimestamp(), allocated = GC.GetAllocatedBytesForCurrentThread();
            game.Step(1 / 60f);
            game.Draw();
            garbage.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            surface.Finish();
        }

        times.Sort();
        var messy = garbage.FindAll(static bytes => bytes > 0);
        return $"""
            {times.Count / 60} s of {song}, what the program itself takes of a frame
              longest        {times[^1]:0.0} ms (budget 33, twice a frame of 60 Hz)
              median         {times[times.Count / 2]:0.000} ms
              garbage        {messy.Sum() / 1000.0:0.0} KB in {messy.Count} frames of {times.Count}, for events of the stage and for pictures of what comes to rest; none in the others
              collections    {GC.CollectionCount(0) - collections} (budget 0)

            """;
    }
}

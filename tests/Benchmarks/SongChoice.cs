using System.Diagnostics;
using Engine;
using LanternBeat;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace Benchmarks;

/// <summary>Times the way from the choice of a packed song to the start of its countdown, and counts the garbage until it is well under way.</summary>
internal static class SongChoice
{
    private const int Choices = 5;
    private const double Beginning = 10;   // seconds of the song

    public static string Measure(WindowSurface surface)
    {
        var game = new GameRunner(surface);
        Startup.CreateServices();
        double first = 0;
        string garbage = GarbageOf(() => first = Choose(game, surface, PlayFrame.Song), game, surface);
        string another = GarbageOf(() => Choose(game, surface, "goldfish"), game, surface);
        double later = Enumerable.Range(0, Choices).Select(_ => Choose(game, surface, "goldfish")).Order().ElementAt(Choices / 2);
        return $"""
            From the choice of a song to its countdown
              first time     {first:0} ms
              later          {later:0} ms, median of {Choices} (budget 700)
            Garbage until {Beginning} s of it are heard
              first song     {garbage}
              another one    {another}

            """;
    }

    private static string GarbageOf(Action choice, GameRunner game, WindowSurface surface)
    {
        long bytes = GC.GetTotalAllocatedBytes();
        var pauses = GC.GetTotalPauseDuration();
        int[] collections = [.. Enumerable.Range(0, 3).Select(GC.CollectionCount)];
        choice();
        Run(game, surface, static () => Sounds.Playing?.Time > Beginning);
        return $"{(GC.GetTotalAllocatedBytes() - bytes) / 1e6:0} MB, {GC.CollectionCount(0) - collections[0]} collections, "
            + $"{GC.CollectionCount(2) - collections[2]} of them whole, {(GC.GetTotalPauseDuration() - pauses).TotalMilliseconds:0} ms of pauses";
    }

    private static double Choose(GameRunner game, WindowSurface surface, string song)
    {
        Open("Home", game, surface, static () => true);
        long start = Stopwatch.GetTimestamp();
        LevelController.ins.Begin(new(song));
        Open("Game", game, surface, static () => Scenes.Find<GameUI>()?.countdownRoutine is not null);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static void Open(string scene, GameRunner game, WindowSurface surface, Func<bool> isThere)
    {
        var loading = Scenes.Load(scene);
        Run(game, surface, () => loading.IsDone && isThere());
    }

    private static void Run(GameRunner game, WindowSurface surface, Func<bool> isDone)
    {
        for (long last = Stopwatch.GetTimestamp(); !isDone();)
        {
            float passed = (float)Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
            game.Step(passed);
            game.Draw();
            surface.Present();
        }
    }
}

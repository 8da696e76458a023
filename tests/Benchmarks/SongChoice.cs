using System.Diagnostics;
using Engine;
using LanternBeat;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace Benchmarks;

/// <summary>Times the way from the choice of a packed song to the start of its countdown.</summary>
internal static class SongChoice
{
    private const int Choices = 5;

    public static string Measure(WindowSurface surface)
    {
        var game = new GameRunner(surface);
        Startup.CreateServices();
        double first = Choose(game, surface);
        double later = Enumerable.Range(0, Choices).Select(_ => Choose(game, surface)).Order().ElementAt(Choices / 2);
        return $"""
            From the choice of a song to its countdown
              first time     {first:0} ms
              later          {later:0} ms, median of {Choices} (budget 700)

            """;
    }

    private static double Choose(GameRunner game, WindowSurface surface)
    {
        Open("Home", game, surface, static () => true);
        long start = Stopwatch.GetTimestamp();
        LevelController.ins.Begin(new(PlayFrame.Song));
        Open("Game", game, surface, static () => Scenes.Find<GameUI>()?.countdownRoutine is not null);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static void Open(string scene, GameRunner game, WindowSurface surface, Func<bool> isThere)
    {
        var loading = Scenes.Load(scene);
        for (long last = Stopwatch.GetTimestamp(); !loading.IsDone || !isThere();)
        {
            float passed = (float)Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
            game.Step(passed);
            game.Draw();
            surface.Present();
        }
    }
}

using Engine;
using LanternBeat;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Progression;

namespace Benchmarks;

/// <summary>Measures what screens cost all processors together. Without a graphics card, that is mostly the drawing.</summary>
internal static class ProcessorTime
{
    private const int Rate = 60;
    private const int Rest = 5 * Rate;   // frames until a screen has come to rest
    private const int Frames = 10 * Rate;

    public static string Measure(WindowSurface surface)
    {
        var game = new GameRunner(surface);
        Startup.CreateServices();
        PlayerProgressStore.IsLoginBonusShown = true;
        PlayFrame.Load(SceneNames.Home, game, surface);
        string home = Measure(game, surface);

        Scenes.Find<LoginBonusController>()!.Open();
        string lanterns = Measure(game, surface);

        PlayFrame.Open(game, surface);
        string play = Measure(game, surface);

        var screen = Scenes.Find<GameUI>()!;
        screen.OnPauseButtonClick(screen.gPause!);
        return $"""
            Processor time for a second of {Rate} frames
              first screen     {home}
              daily lanterns   {lanterns}
              play             {play}
              pause            {Measure(game, surface)}

            """;
    }

    private static string Measure(GameRunner game, WindowSurface surface)
    {
        for (int i = 0; i < Rest; i++)
            PlayFrame.Show(game, surface);
        var start = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < Frames; i++)
            PlayFrame.Show(game, surface);
        surface.Finish();
        return $"{(Environment.CpuUsage.TotalTime - start).TotalMilliseconds * Rate / Frames:0} ms";
    }
}

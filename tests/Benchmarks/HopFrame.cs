using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Plinkrow;

namespace Benchmarks;

/// <summary>Compares Lantern Hop, with as many rafts as a chart ever shows at once, with an ordinary play of the same song.</summary>
internal static class HopFrame
{
    private const string Song = "patchwork-dragon";
    private const int Rafts = 34;

    public static string Measure(WindowSurface surface)
    {
        var usual = Play(surface, GameMode.FreePlay, static () => true);
        var hop = Play(surface, GameMode.PlinkrowFreePlay, static () =>
        {
            var rafts = Scenes.Find<LevelGenerator>()!.Platforms;
            int count = 0;
            for (int i = 0; i < rafts.Count; i++)
                count += rafts[i].noteData is null ? 0 : 1;
            return count >= Rafts;
        });
        return Timing.Compare($"Canal with {Rafts} rafts", hop, "the usual play", usual);
    }

    /// <summary>Times the first frames of the song for which <paramref name="counts"/> is true.</summary>
    private static Timing Play(WindowSurface surface, GameMode mode, Func<bool> counts)
    {
        var game = new GameRunner(surface);
        PlayFrame.Open(game, surface, Song, mode);
        var play = Scenes.Find<GameController>()!;
        var timing = new Timing();
        for (int rounds = 0; rounds < Timing.Rounds && play.gameState == GameState.PLAYING;)
        {
            bool isTimed = counts();
            rounds += isTimed ? 1 : 0;
            if (isTimed)
                timing.Begin();
            game.Step(1 / 60f);
            game.Draw();
            if (isTimed)
                timing.Called();
            surface.Finish();
            if (isTimed)
                timing.End();
        }

        return timing;
    }
}

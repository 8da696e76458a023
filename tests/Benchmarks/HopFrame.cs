using Engine;
using LanternBeat.Core;
using Plinkrow;
using SkiaSharp;

namespace Benchmarks;

/// <summary>
/// Compares Lantern Hop, with as many rafts in sight as a chart ever brings, to the usual play of the same song.
/// Only one scene can run at a time, so the frames of both are recorded first, and then drawn alternately.
/// </summary>
internal static class HopFrame
{
    private const string Song = "patchwork-dragon";
    private const int Rafts = 34;
    private const int Frames = 50;
    private const double Budget = 1.2;   // all of the canal moves, while much of a usual stage stands still and is kept as one picture

    public static string Measure(WindowSurface surface)
    {
        var game = new GameRunner(surface);   // one for both, as in the game, or the software renderer often draws a frame in many parts
        var usual = Play(game, surface, GameMode.FreePlay, static () => true);
        var hop = Play(game, surface, GameMode.PlinkrowFreePlay, static () =>
        {
            var rafts = Scenes.Find<LevelGenerator>()!.Platforms;
            int count = 0;
            for (int i = 0; i < rafts.Count; i++)
                count += rafts[i].noteData is null ? 0 : 1;
            return count >= Rafts;
        });

        var (canal, stage) = (new Timing(), new Timing());
        for (int i = 0; i < Timing.Rounds; i++)
        {
            PlayFrame.Draw(hop[i % Frames], surface, canal);
            PlayFrame.Draw(usual[i % Frames], surface, stage);
        }

        usual.ForEach(static frame => frame.Dispose());
        hop.ForEach(static frame => frame.Dispose());
        return Timing.Compare($"Canal with {Rafts} rafts", canal, "the usual play", stage, Budget);
    }

    /// <summary>Returns the first frames of the song for which the condition is true.</summary>
    private static List<SKPicture> Play(GameRunner game, WindowSurface surface, GameMode mode, Func<bool> counts)
    {
        PlayFrame.Open(game, surface, Song, mode);
        var frames = new List<SKPicture>();
        while (frames.Count < Frames)
        {
            game.Step(1 / 60f);
            var frame = PlayFrame.Record(game, surface);
            if (counts())
                frames.Add(frame);
            else
                frame.Dispose();
        }

        return frames;
    }
}

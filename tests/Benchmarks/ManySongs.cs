using Engine;
using LanternBeat;
using LanternBeat.Menus;

namespace Benchmarks;

/// <summary>Plays ten songs one after another, three times. Memory that each round adds would add up in an evening.</summary>
internal static class ManySongs
{
    private const int Songs = 10;
    private const int Rounds = 3;   // the first one fills the caches
    private const int Frames = 400;   // of each song, until its notes appear

    public static string Measure(WindowSurface surface)
    {
        if (LevelController.ins is null)
            Startup.CreateServices();
        var game = new GameRunner(surface);
        string[] songs = [.. LevelController.ins!.listSong.Where(static s => s.isIncludeInBuild).Take(Songs).Select(static s => s.id)];
        string[] rounds = [.. Enumerable.Range(0, Rounds).Select(_ => PlayAll(songs, game, surface))];
        return $"""
            Memory after {songs.Length} songs, and after playing them again
              {string.Join("\n  ", rounds)}

            """;
    }

    private static string PlayAll(string[] songs, GameRunner game, WindowSurface surface)
    {
        foreach (string song in songs)
            PlayFrame.Open(game, surface, song, frames: Frames);
        GC.Collect();
        GC.WaitForPendingFinalizers();   // finalizers tell the surface what it may free
        GC.Collect();
        return $"objects {GC.GetTotalMemory(false) / 1e6:0.0} MB, program {Environment.WorkingSet / 1e6:0} MB";
    }
}

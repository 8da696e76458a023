using System.Diagnostics;
using Engine;
using LanternBeat;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace Benchmarks;

/// <summary>Opens a list of two thousand songs, scrolls through it and searches in it.</summary>
internal static class SongList
{
    private const int Songs = 2000;
    private const int Frames = 600;
    private const double Budget = 1000 / 60.0;

    public static string Measure(WindowSurface surface)
    {
        var game = new GameRunner(surface);
        Startup.CreateServices();
        var packed = LevelController.ins.songData!.listSong;
        LevelController.ins.PrepareListSong(new SongData
        {
            listSong = [.. Enumerable.Range(0, Songs).Select(i => new Song(packed[i % packed.Count]) { id = $"song-{i}", songName = $"{packed[i % packed.Count].songName} {i}", weekId = $"week-{i / 7}", modId = $"pack-{i / 70}" })],
        });
        var loading = Scenes.Load(SceneNames.ModeSelect);
        while (!loading.IsDone)
            Step();
        for (int i = 0; i < 90; i++)
            Step();   // no player is faster, and the screen is created in the meantime

        long start = Stopwatch.GetTimestamp();
        Scenes.Find<ModeSelectController>()!.OnClickFreePlay();
        double opened = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        var list = Scenes.Find<ListSongController>()!;
        double[] frames = new double[Frames];
        Scroll(list, frames);   // afterwards there are enough rows of each kind
        list.ScrollToTop();
        for (int i = 0; i < 60; i++)
            Step();

        long before = GC.GetAllocatedBytesForCurrentThread();
        Scroll(list, frames);
        long garbage = GC.GetAllocatedBytesForCurrentThread() - before;

        list.OnSearchSong("m");
        double[] keys = [.. "moonlight 19".Select((_, i) => Time(() => list.OnSearchSong("moonlight 19"[..(i + 1)])))];
        double rebuilt = Enumerable.Range(0, 20).Select(_ => Time(LevelController.ins.UpdateListSong)).Average();
        return $"""
            {Songs} songs in a list
              another mode   {rebuilt:0.0} ms
              opened         {opened:0.0} ms
              a frame        {frames.Average():0.00} ms while it scrolls, at most {frames.Max():0.0} (budget {Budget:0.0})
              garbage        {garbage / Frames} bytes a frame (budget 0)
              a key typed    {keys.Average():0.0} ms, at most {keys.Max():0.0} (budget {Budget:0.0})

            """;

        void Step()
        {
            game.Step(1 / 60f);
            game.Draw();
            surface.Present();
        }

        void Scroll(ListSongController songs, double[] times)
        {
            for (int i = 0; i < times.Length; i++)
            {
                songs.scroller.scroll.Position += 60;
                long begun = Stopwatch.GetTimestamp();
                game.Step(1 / 60f);
                times[i] = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            }
        }
    }

    private static double Time(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}

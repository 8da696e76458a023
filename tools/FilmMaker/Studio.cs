using System.Diagnostics;
using System.Globalization;
using Engine;
using LanternBeat;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace FilmMaker;

/// <summary>Runs the first screen without a window, and films it frame by frame.</summary>
public sealed class Studio
{
    private const int FramesPerSecond = 30;
    private const float SecondsBefore = 0.1f;   // run by the program before its first scene; the lanterns in the sky have moved on by then

    private readonly GameRunner game;

    /// <param name="width">Width of the film in pixels.</param>
    /// <param name="height">Height of the film in pixels.</param>
    public Studio(int width, int height)
    {
        Application.PackageId = GameConfig.PACKAGE_ID;
        Resources.Open(Startup.FindAssets() ?? throw new DirectoryNotFoundException("There is no folder assets above the program."));
        game = new(new CpuSurface(width, height));
        Scenes.Home = nameof(Home);
        Startup.CreateServices();
        Dice.Seed(1);   // so that the same source gives the same film
        game.Step(SecondsBefore);
        var loading = Scenes.Load(Scenes.Home);
        while (!loading.IsDone)
        {
            game.Step(0);
            game.FinishLoading();
        }

        Scenes.Find<Home>()!.Object.Add<Intro>();
    }

    /// <summary>Films the whole intro, with the music of the menus.</summary>
    public void Film(string file)
    {
        var pictures = Directory.CreateTempSubdirectory("film-");
        try
        {
            TakeStills(pictures.FullName, 0);
            Encode(pictures.FullName, file);
        }
        finally
        {
            pictures.Delete(recursive: true);
        }
    }

    /// <summary>Saves a picture every so many seconds, or every frame if that is 0. They are numbered from 0000.png on.</summary>
    public void TakeStills(string folder, float every)
    {
        int step = Math.Max(1, (int)(every * FramesPerSecond));
        for (int i = 0; i < Intro.Seconds * FramesPerSecond; i++)
        {
            while (Sound.IsAnyPending || Resources.IsAnyPending)
                Thread.Yield();
            game.Step(1f / FramesPerSecond);
            game.FinishLoading();
            if (i % step == 0)
                game.Save(Path.Combine(folder, (i / step).ToString("0000", CultureInfo.InvariantCulture) + ".png"));
        }
    }

    private static void Encode(string pictures, string file)
    {
        string seconds = Intro.Seconds.ToString(CultureInfo.InvariantCulture);
        string end = (Intro.Seconds - 0.5).ToString(CultureInfo.InvariantCulture);
        using var coder = Process.Start(
            "ffmpeg",
            [
                "-v", "error", "-y", "-framerate", $"{FramesPerSecond}", "-i", Path.Combine(pictures, "%04d.png"), "-i", Path.Combine(Resources.Folder!, "Music", "menu.ogg"),
                "-t", seconds, "-vf", "scale=out_color_matrix=bt709:out_range=tv", "-af", $"afade=out:st={end}:d=0.5",
                "-c:v", "libx264", "-preset", "veryslow", "-tune", "animation", "-crf", "27", "-pix_fmt", "yuv420p",
                "-colorspace", "bt709", "-color_primaries", "bt709", "-color_trc", "bt709", "-c:a", "aac", "-b:a", "80k", "-map_metadata", "-1", "-movflags", "+faststart", file,
            ]);
        coder.WaitForExit();
        if (coder.ExitCode != 0)
            throw new IOException($"ffmpeg could not write {file}");
    }
}

/*
 * Checks video playback, the sound taken from a video, error reports and the parsing of raw
 * frames. Make has ffmpeg write a clip of two seconds, Add puts a player into the scene that logs
 * its events, and Until steps the scene until the decoder has caught up. Program is static, so
 * Dispose sets it back after each test.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Text;
using Xunit;

namespace Engine.Tests;

public sealed class VideoTests : IDisposable
{
    private readonly CpuSurface surface = new(40, 72);
    private readonly TestScene scene = new();
    private readonly List<string> log = [];
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>A second of red, a second of blue. Where ffmpeg is missing the video must say so.</summary>
    [Fact]
    public void PlaysSeeksAndEnds()
    {
        // The apostrophe, the spaces and the word with a leading dash check that the name reaches
        // ffmpeg unharmed.
        string file = Path.Combine(folder, "it's -a video.mp4");
        bool isInstalled = Make(file);
        var game = new GameRunner(surface);
        var video = Add(file);
        video.Prepare();
        if (!isInstalled)
        {
            Assert.Contains("ffmpeg", Assert.Single(log), StringComparison.Ordinal);
            return;
        }

        Until(() => video.IsPrepared);
        // The first picture can be seen once the video is prepared, before it is played.
        Assert.Equal((2, "red"), (Math.Round(video.Length), Colour()));
        video.Play();
        Until(() => video.Seconds > 1.1);
        Assert.Equal("blue", Colour());
        video.Seek(0.2);
        Until(() => video.IsPrepared);
        Assert.Equal((true, "red"), (video.IsPlaying, Colour()));
        video.Pause();
        // Without the pause, 1.5 s more would lead from 0.2 into the blue half.
        scene.Run(1.5f);
        Assert.Equal((0.2, "red"), (Math.Round(video.Seconds, 2), Colour()));
        video.Play();
        Until(() => !video.IsPlaying);
        // The seek prepares the video a second time, but does not count as an end.
        Assert.Equal(["prepared", "start", "prepared", "start", "end"], log);

        video.loop = true;
        video.Play();
        Until(() => video.IsPrepared && video.Seconds is > 0.3 and < 0.9);   // it begins again
        Assert.Equal((true, "red"), (video.IsPlaying, Colour()));
        Until(() => video.Seconds > 1.5);
        Until(() => video.IsPrepared && video.Seconds < 0.5);
        // The last "end" is still the fifth entry, so going round in a loop reports none.
        Assert.Equal((true, "red", 5), (video.IsPlaying, Colour(), log.LastIndexOf("end") + 1));

        string Colour()
        {
            game.Draw();
            using var picture = surface.Capture();
            var (middle, above) = (picture.GetPixel(20, 36), picture.GetPixel(20, 3));   // the video is wide, and the window upright
            // With its shape kept, the wide video leaves a dark bar at the top. Colour there is
            // returned as text that matches no expected name and so shows up in the failure.
            return above.Red + above.Blue > 100 ? $"{above} above it" : middle.Red > 200 ? "red" : middle.Blue > 200 ? "blue" : middle.ToString();
        }
    }

    /// <summary>The tone begins with the blue picture. If the sound is cut out, it must stay as exact as music.</summary>
    [Fact]
    public void ItsSoundCanBePlayedAlone()
    {
        string file = Path.Combine(folder, "video.mp4");
        if (!Make(file))
            return;
        var sound = Sound.OfVideo(file, from: 0.5, to: 1.75);
        scene.WaitFor(() => sound.IsReady);

        float[] tone = new float[100];
        Assert.Equal(1.25, sound.Clip!.Seconds, 0.001);
        // The tone starts at 1 s of the file, which is 0.5 s into a cut from 0.5. The two probes
        // lie 5 ms before and after it.
        Assert.Equal((false, true), (IsHeard(0.495), IsHeard(0.505)));

        Make(file, "-an");
        // An end of 0 means up to the end of the file: 2 - 0.5 = 1.5 s.
        sound = Sound.OfVideo(file, from: 0.5, to: 0);
        scene.WaitFor(() => sound.IsReady);
        Assert.Equal(1.5, sound.Clip!.Seconds, 0.1);   // silence is as long, so that the pictures have their time

        bool IsHeard(double seconds)
        {
            sound.Clip.CopyMono((int)(seconds * sound.Clip.Rate), tone);
            return tone.Max() > 0.5f;
        }
    }

    [Theory]
    [InlineData("ffmpeg", "no-such-file.mp4")]
    [InlineData("no-such-program", "video.mp4")]
    [InlineData("ffmpeg", "")]
    public void WhatCannotBeShownSaysSoAndSparesTheRest(string program, string file)
    {
        VideoDecoder.Program = program;
        var video = Add(file);
        video.Play();
        Until(() => video.Problem is not null);
        // The single entry is the error's message; neither "prepared" nor "start" may come with
        // it.
        Assert.Equal((1, false), (log.Count, video.IsPlaying));
    }

    /// <summary>
    /// A frame takes width * height * 4 bytes: 1 * 2 * 4 gives the eight letters of the first case.
    /// A 9 by 9 frame would need 324, so with four left it is dropped and the frames before it are
    /// kept.
    /// </summary>
    [Theory]
    [InlineData("P7\nWIDTH 1\nHEIGHT 2\nDEPTH 4\nENDHDR\nabcdefghP7\nWIDTH 1\nHEIGHT 1\nENDHDR\nijkl", "abcdefgh ijkl")]
    [InlineData("P7\nWIDTH 1\nHEIGHT 1\nENDHDR\nabcdP7\nWIDTH 9\nHEIGHT 9\nENDHDR\nabcd", "abcd")]
    [InlineData("P7\nWIDTH 99999\nHEIGHT 99999\nENDHDR\nabcd", "")]
    [InlineData("nonsense without a line's end", "")]
    public void FramesEndWhereTheirStreamIsDamaged(string stream, string expected)
    {
        var frames = new VideoFrames(new MemoryStream(Encoding.ASCII.GetBytes(stream)));
        var seen = new List<string>();
        while (frames.Read() is { } frame)
            seen.Add(Encoding.ASCII.GetString(frame.Pixels));
        Assert.Equal(expected, string.Join(' ', seen));
    }

    public void Dispose()
    {
        VideoDecoder.Program = "ffmpeg";
        // Objects go before the folder is deleted, since a video among them may still have its
        // file open.
        scene.Root.DestroyNow();
        surface.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Returns false if ffmpeg can't be started. The options stand before the output's name and so
    /// apply to the output: "-an" leaves out the sound. An existing file is overwritten.
    /// </summary>
    private static bool Make(string file, params string[] options)
    {
        try
        {
            using var made = Process.Start("ffmpeg",
                ["-v", "quiet", "-y", "-f", "lavfi", "-i", "color=red:s=64x48:d=1", "-f", "lavfi", "-i", "color=blue:s=64x48:d=1",
                "-f", "lavfi", "-i", "aevalsrc='gte(t,1)*sin(3000*t)':d=2", "-filter_complex", "[0][1]concat", .. options, file]);
            made.WaitForExit();
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    private Video Add(string file)
    {
        var video = scene.Add<Video>(v => (v.source, v.size, v.keepAspect, v.timeout) = (file, new(8, 13), true, 60));   // a busy machine may take long
        video.onPrepared.Add(() => log.Add("prepared"));
        video.onStart.Add(() => log.Add("start"));
        video.onEnd.Add(() => log.Add("end"));
        video.onError.Add(log.Add);
        return video;
    }

    /// <summary>The decoder works in its own time, so the scene waits for it without moving on much.</summary>
    private void Until(Func<bool> condition) => scene.WaitFor(condition, 0.0005f);
}

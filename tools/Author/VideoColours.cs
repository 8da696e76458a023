using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Author;

/// <summary>Finds out how the average colour of a video changes. Needs the program ffmpeg.</summary>
public sealed partial class VideoColours
{
    /// <summary>A new colour is noted when red, green or blue has changed by more than this, out of 255.</summary>
    public const int deltaColorChange = 5;

    public List<(int Red, int Green, int Blue)> Colors { get; } = [];

    /// <summary>Time of each colour in seconds.</summary>
    public List<double> ColorTimes { get; } = [];

    public static VideoColours Read(string video)
    {
        _ = File.GetAttributes(video);   // throws an exception that names the file if it is missing
        var made = new VideoColours();
        var times = new BlockingCollection<double>();
        string? problem = null;
        var start = new ProcessStartInfo(
            "ffmpeg",
            ["-hide_banner", "-nostdin", "-nostats", "-loglevel", "level+info", "-protocol_whitelist", "file,pipe", "-i", "file:" + Path.GetFullPath(video), "-map", "0:v:0", "-vf", "showinfo", "-fps_mode", "passthrough", "-f", "image2pipe", "-c:v", "ppm", "pipe:1"])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        };
        using var decoder = Start(start);
        decoder.ErrorDataReceived += (_, line) =>
        {
            if (line.Data is null)
                times.CompleteAdding();
            else if (FrameTime().Match(line.Data) is { Success: true } found)
                times.Add(double.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture));
            else if (Complaint().Match(line.Data) is { Success: true } wrong)
                problem ??= wrong.Groups[1].Value;
        };
        decoder.BeginErrorReadLine();

        using var pictures = new BufferedStream(decoder.StandardOutput.BaseStream, 1 << 16);
        while (ReadAverage(pictures) is { } colour)
            made.Add(colour, times.Take());
        decoder.WaitForExit();
        return problem is null && made.Colors.Count > 0 ? made
            : throw new FormatException($"{video} is {(made.Colors.Count > 0 ? "damaged" : "no video that can be read")}: {problem ?? "it has no pictures"}");
    }

    /// <summary>Returns the element for a stage. Authors add the names of a video and of what it colours.</summary>
    public string ToElement() => string.Create(CultureInfo.InvariantCulture,
        $"<ColorFromVideo ColorTimes=\"{string.Join(' ', ColorTimes.Select(static t => t.ToString("0.###", CultureInfo.InvariantCulture)))}\" Colors=\"{string.Join(' ', Colors.Select(static c => $"#{c.Red:X2}{c.Green:X2}{c.Blue:X2}"))}\"/>");

    private static Process Start(ProcessStartInfo start)
    {
        try
        {
            return Process.Start(start)!;
        }
        catch (Win32Exception missing)
        {
            throw new FormatException("Videos are read by the program ffmpeg, which isn't installed.", missing);
        }
    }

    private void Add((int Red, int Green, int Blue) colour, double time)
    {
        var (red, green, blue) = Colors.LastOrDefault();
        if (Colors.Count > 0 && Math.Max(Math.Abs(colour.Red - red), Math.Max(Math.Abs(colour.Green - green), Math.Abs(colour.Blue - blue))) <= deltaColorChange)
            return;
        Colors.Add(colour);
        ColorTimes.Add(time);
    }

    /// <summary>Returns the average colour of the next picture, or null after the last one.</summary>
    private static (int, int, int)? ReadAverage(Stream pictures)
    {
        if (ReadWord(pictures) != "P6")
            return null;
        int pixels = ReadNumber(pictures) * ReadNumber(pictures);
        _ = ReadNumber(pictures);   // the largest possible value
        byte[] colours = new byte[pixels * 3];
        pictures.ReadExactly(colours);
        long red = 0, green = 0, blue = 0;
        for (int i = 0; i < colours.Length; i += 3)
            (red, green, blue) = (red + colours[i], green + colours[i + 1], blue + colours[i + 2]);
        return ((int)(red / pixels), (int)(green / pixels), (int)(blue / pixels));
    }

    private static int ReadNumber(Stream picture) => int.Parse(ReadWord(picture), CultureInfo.InvariantCulture);

    private static string ReadWord(Stream picture)
    {
        string word = "";
        for (int next; (next = picture.ReadByte()) > ' ';)
            word += (char)next;
        return word;
    }

    [GeneratedRegex(@"\bpts_time:([\d.]+)")]
    private static partial Regex FrameTime();

    [GeneratedRegex(@"\[(?:error|fatal)\] (.+)")]
    private static partial Regex Complaint();
}

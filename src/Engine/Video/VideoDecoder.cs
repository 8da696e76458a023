using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Runs the program ffmpeg, which decodes a video from one position on, a little ahead of what is shown.</summary>
internal sealed partial class VideoDecoder : IDisposable
{
    public const double FramesPerSecond = 30;

    private const int BufferedFrames = 6;

    // A video may refer to other things. If it is a file, only files are opened; if it is an address, only addresses.
    // A server that doesn't answer for ten seconds is given up.
    private static readonly string[] Disk = ["-protocol_whitelist", "file"];
    private static readonly string[] Web = ["-protocol_whitelist", "http,https,tcp,tls,crypto", "-rw_timeout", "10000000"];

    private readonly Process process;
    private readonly VideoFrames frames;
    private readonly BlockingCollection<VideoFrame> ready = new(BufferedFrames);
    private readonly CancellationTokenSource closing = new();
    private double length = double.NaN;   // until the program has named it

    private VideoDecoder(Process process)
    {
        this.process = process;
        frames = new(process.StandardOutput.BaseStream);
        process.ErrorDataReceived += (_, e) => Listen(e.Data);
        process.BeginErrorReadLine();
        Task.Factory.StartNew(Read, closing.Token, TaskCreationOptions.LongRunning, TaskScheduler.Default);
    }

    /// <summary>Name of the program. Tests set one that doesn't exist.</summary>
    public static string Program { get; set; } = "ffmpeg";

    /// <summary>Seconds of the whole video: NaN until they are known, 0 if the video doesn't say.</summary>
    public double Length => Volatile.Read(ref length);

    /// <summary>Whether no more frames will come.</summary>
    public bool IsOver => ready.IsCompleted;

    /// <summary>Whether its first frame and its length are known. On a busy machine, either may come first.</summary>
    public bool HasBegun => ready.Count > 0 && !double.IsNaN(Length);

    /// <summary>Returns null if the program isn't installed.</summary>
    /// <param name="source">A file, or an address that begins with http.</param>
    /// <param name="from">Where to begin, in seconds.</param>
    public static VideoDecoder? Start(string source, double from) => Run(source, from, [
        "-map", "0:v:0", "-an", "-vf", $"fps={FramesPerSecond},scale='min(1280,iw)':'min(1280,ih)':force_original_aspect_ratio=decrease",
        "-f", "image2pipe", "-c:v", "pam", "-pix_fmt", "rgba",
    ]) is { } process ? new(process) : null;

    /// <summary>Starts the program, which writes what it has decoded to its standard output. Returns null if it isn't installed.</summary>
    /// <param name="output">What to decode, and in which format.</param>
    internal static Process? Run(string source, double from, string[] output)
    {
        bool isAddress = source.StartsWith("http://", StringComparison.OrdinalIgnoreCase) || source.StartsWith("https://", StringComparison.OrdinalIgnoreCase);
        var start = new ProcessStartInfo(Program)
        {
            RedirectStandardOutput = true, RedirectStandardError = true, RedirectStandardInput = true, UseShellExecute = false, CreateNoWindow = true,
        };

        // Two threads are fast enough, and every further one delays the first frame.
        string[] arguments =
        [
            "-hide_banner", "-nostdin", "-nostats", .. isAddress ? Web : Disk,
            "-threads", "2", "-ss", from.ToString("0.###", CultureInfo.InvariantCulture), "-i", isAddress ? source : "file:" + source, .. output, "pipe:1",
        ];
        foreach (string argument in arguments)
            start.ArgumentList.Add(argument);
        try
        {
            return Process.Start(start);
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    /// <summary>Returns the next frame, or null if it isn't decoded yet.</summary>
    public VideoFrame? Take() => ready.TryTake(out var frame) ? frame : null;

    public void Return(VideoFrame frame) => frames.Return(frame);

    public void Dispose()
    {
        closing.Cancel();
        try
        {
            process.Kill();
        }
        catch (InvalidOperationException)
        {
            // It has ended by itself.
        }

        process.Dispose();
    }

    private void Read()
    {
        try
        {
            while (frames.Read() is { } frame)
                ready.Add(frame, closing.Token);
        }
        catch (Exception e) when (e is OperationCanceledException or IOException or ObjectDisposedException)
        {
            // The video was closed.
        }
        finally
        {
            ready.CompleteAdding();
        }
    }

    private void Listen(string? line)
    {
        if (LengthIn(line) is { } seconds)
            Volatile.Write(ref length, seconds);
    }

    /// <summary>Returns the seconds of the whole video if this message is about them; 0 if the program can't tell.</summary>
    internal static double? LengthIn(string? message) => message is null || Duration().Match(message) is not { Success: true } found ? null
        : found.Groups[1] is { Success: true, Value: var time } ? TimeSpan.Parse(time, CultureInfo.InvariantCulture).TotalSeconds : 0;

    [GeneratedRegex(@"^\s*Duration: (\d\d:\d\d:\d\d\.\d+)?")]
    private static partial Regex Duration();
}

using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Decodes the sound of a video with the program ffmpeg. This takes long, so call it on another thread.</summary>
internal static class VideoSound
{
    private const int Channels = 2;
    private const double LongestSeconds = 20 * 60;

    /// <summary>Returns null if the video has no sound, or can't be read.</summary>
    /// <param name="from">Seconds of the video at which the sound begins.</param>
    /// <param name="to">Seconds at which it ends; 0 for the end of the video.</param>
    public static Clip? Decode(string source, double from, double to)
    {
        double length = to > from ? Math.Min(to - from, LongestSeconds) : LongestSeconds;
        using var process = VideoDecoder.Run(source, from, [
            "-map", "0:a:0", "-vn", "-t", Number(length), "-af", "aresample=async=1:first_pts=0",   // fills gaps, so that it stays in time with the pictures
            "-ac", Number(Channels), "-ar", Number(Mixer.Rate), "-f", "s16le",
        ]);
        if (process is null)
            return null;
        process.BeginErrorReadLine();   // it stops if nobody reads its messages
        using var samples = new MemoryStream();
        process.StandardOutput.BaseStream.CopyTo(samples);
        return samples.Length == 0 ? null : new(MemoryMarshal.Cast<byte, short>(samples.GetBuffer().AsSpan(0, (int)samples.Length)).ToArray(), Channels, Mixer.Rate);
    }

    private static string Number(double value) => value.ToString("0.###", CultureInfo.InvariantCulture);
}

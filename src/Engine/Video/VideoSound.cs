using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Decodes the sound of a video with the program ffmpeg. This takes long, so call it on another thread.</summary>
internal static class VideoSound
{
    private const int Channels = 2;
    private const double LongestSeconds = 20 * 60;

    /// <summary>Returns silence if the video has no sound, and null if it can't be read.</summary>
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
        double whole = 0;
        process.ErrorDataReceived += (_, e) => whole = VideoDecoder.LengthIn(e.Data) ?? whole;
        process.BeginErrorReadLine();
        using var sound = new MemoryStream();
        process.StandardOutput.BaseStream.CopyTo(sound);
        process.WaitForExit();   // until its last message has been read
        var samples = MemoryMarshal.Cast<byte, short>(sound.GetBuffer().AsSpan(0, (int)sound.Length)).ToArray();
        if (samples.Length == 0)
            samples = new short[(int)(Math.Clamp(whole - from, 0, length) * Mixer.Rate) * Channels];
        return samples.Length == 0 ? null : new(samples, Channels, Mixer.Rate);
    }

    private static string Number(double value) => value.ToString("0.###", CultureInfo.InvariantCulture);
}

using System.Diagnostics;
using System.Runtime.InteropServices;

namespace SongMaker;

/// <summary>Stereo samples in memory.</summary>
public sealed class Sound(int frames)
{
    public const int Rate = 48000;

    public float[] Left { get; } = new float[frames];

    public float[] Right { get; } = new float[frames];

    public int Frames => Left.Length;

    public double Seconds => (double)Frames / Rate;

    /// <summary>Converts decibels to a linear gain.</summary>
    public static float Gain(double db) => (float)Math.Pow(10, db / 20);

    /// <summary>Reads a part of a file.</summary>
    /// <param name="path">File in any format that ffmpeg can read.</param>
    /// <param name="start">Start of the part in seconds.</param>
    /// <param name="seconds">Length of the part in seconds.</param>
    public static Sound Load(string path, double start, double seconds)
    {
        string from = FormattableString.Invariant($"{start}"), length = FormattableString.Invariant($"{seconds}");
        string[] arguments = ["-v", "error", "-ss", from, "-t", length, "-i", path, "-f", "f32le", "-ac", "2", "-ar", $"{Rate}", "-"];
        var call = new ProcessStartInfo("ffmpeg", arguments)
        {
            RedirectStandardOutput = true,
        };
        using var decoder = Process.Start(call)!;
        using var file = new MemoryStream();
        decoder.StandardOutput.BaseStream.CopyTo(file);
        decoder.WaitForExit();
        var samples = MemoryMarshal.Cast<byte, float>(file.GetBuffer().AsSpan(0, (int)file.Length));
        if (decoder.ExitCode != 0 || samples.Length == 0)
            throw new IOException($"ffmpeg could not read {path}");
        var sound = new Sound(samples.Length / 2);
        for (int i = 0; i < sound.Frames; i++)
            (sound.Left[i], sound.Right[i]) = (samples[2 * i], samples[2 * i + 1]);
        return sound;
    }

    /// <param name="other">Sound that is mixed into this one.</param>
    /// <param name="gain">Volume as a factor.</param>
    /// <param name="pan">-1 is left, 1 is right.</param>
    public void Add(Sound other, float gain = 1, float pan = 0)
    {
        float left = gain * Math.Min(1, 1 - pan), right = gain * Math.Min(1, 1 + pan);
        for (int i = 0; i < Math.Min(Frames, other.Frames); i++)
        {
            Left[i] += left * other.Left[i];
            Right[i] += right * other.Right[i];
        }
    }

    /// <summary>Gives both sides the same sound, so that only its pan decides where it is heard.</summary>
    public void Centre()
    {
        for (int i = 0; i < Frames; i++)
            Left[i] = Right[i] = (Left[i] + Right[i]) / 2;
    }

    public void Each(Func<float, float> left, Func<float, float> right)
    {
        for (int i = 0; i < Frames; i++)
            (Left[i], Right[i]) = (left(Left[i]), right(Right[i]));
    }

    public void Filter(Func<Filter> make) => Each(make().Next, make().Next);

    /// <summary>Writes an OGG file. The same sound always gives the same file.</summary>
    /// <param name="path">Path without an extension.</param>
    /// <param name="quality">Quality of the encoder, up to 10.</param>
    /// <param name="isMono">Whether both sides are mixed to one channel.</param>
    public void Save(string path, int quality, bool isMono = false)
    {
        SaveWav(path + ".wav");
        using var coder = Process.Start("ffmpeg",
        [
            "-v", "error", "-y", "-i", path + ".wav", "-af", isMono ? "pan=mono|c0=0.5*c0+0.5*c1" : "anull",
            "-fflags", "+bitexact", "-flags:a", "+bitexact", "-c:a", "libvorbis", "-q:a", $"{quality}", path + ".ogg",
        ]);
        coder.WaitForExit();
        File.Delete(path + ".wav");
        if (coder.ExitCode != 0)
            throw new IOException($"ffmpeg could not write {path}.ogg");
    }

    private void SaveWav(string path)
    {
        using var file = new BinaryWriter(File.Create(path));
        int bytes = Frames * 4;
        file.Write("RIFF"u8);
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(Rate);
        file.Write(Rate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);

        var dither = new Random(1);
        short Whole(float x) => (short)Math.Clamp(Math.Round((x * 32767) + dither.NextDouble() - dither.NextDouble()), short.MinValue, short.MaxValue);
        for (int i = 0; i < Frames; i++)
        {
            file.Write(Whole(Left[i]));
            file.Write(Whole(Right[i]));
        }
    }
}

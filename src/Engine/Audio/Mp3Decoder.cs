using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NLayer;

namespace Engine;

/// <summary>Decodes the MP3 files of players. This takes long, so call it on another thread.</summary>
internal static class Mp3Decoder
{
    private const int LongestSeconds = 20 * 60;
    private const int DecoderDelay = 529;   // frames by which every decoder is late
    private const int MostPadding = 64 << 10;

    // Kilobits per second for each value in the header of a frame: for MPEG version 1, and for the later ones.
    private static readonly int[] Rates = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
    private static readonly int[] LowRates = [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160];

    /// <summary>Returns null if there is no sound in it. A damaged file may give a part of its sound.</summary>
    public static Clip? Decode(byte[] file)
    {
        int start = Start(file);
        if (start < 0)
            return null;
        try
        {
            using var bytes = new MemoryStream(file, start, file.Length - start);
            using var reader = new MpegFile(bytes);
            var (channels, rate) = (reader.Channels, reader.SampleRate);
            if (channels is not (1 or 2) || rate <= 0)
                return null;
            ShortBlocks.Complete(reader);
            var samples = Read(reader, LongestSeconds * rate * channels);
            var (late, surplus) = Silence(file.AsSpan(start));
            int first = Math.Min(late * channels, samples.Count), last = Math.Max(first, samples.Count - surplus * channels);
            return last > first ? new Clip(CollectionsMarshal.AsSpan(samples)[first..last].ToArray(), channels, rate) : null;
        }
        catch (Exception)
        {
            return null;   // the reader trusts its input, so a damaged file can make it throw anything
        }
    }

    private static List<short> Read(MpegFile reader, int most)
    {
        var samples = new List<short>();
        float[] part = new float[1152 * 8];
        try
        {
            for (int read; samples.Count < most && (read = reader.ReadSamples(part, 0, part.Length)) > 0;)
                for (int i = 0; i < read; i++)
                    samples.Add((short)Math.Clamp(part[i] * 32767, -32768, 32767));
        }
        catch (Exception e) when (e is InvalidDataException or IndexOutOfRangeException or InvalidOperationException or IOException)
        {
            // What comes before the damage is played.
        }

        return samples;
    }

    /// <summary>Returns the position of the first frame, or -1 if there is none. Tags and unknown bytes before it are skipped.</summary>
    private static int Start(ReadOnlySpan<byte> file)
    {
        int start = 0;
        while (start + 10 < file.Length && file[start..].StartsWith("ID3"u8))
            start += 10 + (file[start + 6] << 21 | file[start + 7] << 14 | file[start + 8] << 7 | file[start + 9]);
        if (start + 4 <= file.Length && file[start] == 0xFF && (file[start + 1] & 0xE0) == 0xE0)
            return start;

        // Other bytes may look like the header of a frame, so a second frame has to follow.
        for (int at = start; at < file.Length && at < start + MostPadding; at++)
            if (FrameLength(file[at..]) is > 0 and var length && at + length < file.Length && FrameLength(file[(at + length)..]) > 0)
                return at;
        return -1;
    }

    /// <summary>Returns 0 if the bytes don't begin with an MP3 frame.</summary>
    private static int FrameLength(ReadOnlySpan<byte> frame)
    {
        if (frame.Length < 4 || frame[0] != 0xFF || (frame[1] & 0xE6) != 0xE2)
            return 0;
        int version = frame[1] >> 3 & 3, rate = frame[2] >> 4, sampling = frame[2] >> 2 & 3;
        if (version == 1 || rate is 0 or 15 || sampling == 3)
            return 0;
        int hertz = (sampling switch { 0 => 44100, 1 => 48000, _ => 32000 }) >> (version switch { 3 => 0, 2 => 1, _ => 2 });
        return (version == 3 ? 144_000 * Rates[rate] : 72_000 * LowRates[rate]) / hertz + (frame[2] >> 1 & 1);
    }

    /// <summary>
    /// Returns how many frames the encoder has added before and after the sound. It notes them in a first frame without sound.
    /// If they stayed, the song would be late for its beats.
    /// </summary>
    private static (int Before, int Behind) Silence(ReadOnlySpan<byte> sound)
    {
        bool isFirstVersion = (sound[1] & 0x08) != 0, isMono = sound[3] >> 6 == 3;
        int at = 4 + (isFirstVersion ? isMono ? 17 : 32 : isMono ? 9 : 17);
        if (sound.Length < at + 160 || !sound[at..].StartsWith("Info"u8) && !sound[at..].StartsWith("Xing"u8))
            return (0, 0);
        uint parts = BinaryPrimitives.ReadUInt32BigEndian(sound[(at + 4)..]);
        at += 8 + ((parts & 1) != 0 ? 4 : 0) + ((parts & 2) != 0 ? 4 : 0) + ((parts & 4) != 0 ? 100 : 0) + ((parts & 8) != 0 ? 4 : 0);
        var notes = sound[(at + 21)..];
        int before = notes[0] << 4 | notes[1] >> 4, behind = (notes[1] & 15) << 8 | notes[2];
        return before == 0 ? (0, 0) : (before + DecoderDelay, Math.Max(0, behind - DecoderDelay));
    }
}

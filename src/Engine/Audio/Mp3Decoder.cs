using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NLayer;

namespace Engine;

/// <summary>Decodes the MP3 files of players. This takes long, so call it on another thread.</summary>
internal static class Mp3Decoder
{
    private const int LongestSeconds = 20 * 60;
    private const int DecoderDelay = 529;   // samples of each channel
    private const int MaxUnknownBytes = 64 << 10;   // before the first frame

    // In kbit/s by the bitrate index of a frame header: for MPEG-1, and for MPEG-2 and 2.5.
    private static readonly int[] Bitrates = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
    private static readonly int[] LowBitrates = [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160];

    /// <summary>Returns null if there is no sound in it. A damaged file may give a part of its sound.</summary>
    public static Clip? Decode(byte[] file)
    {
        int start = FindFirstFrame(file);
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
            var (delay, padding) = ReadGapless(file.AsSpan(start));
            int first = Math.Min(delay * channels, samples.Count);
            int end = Math.Max(first, samples.Count - padding * channels);
            return end > first ? new Clip(CollectionsMarshal.AsSpan(samples)[first..end].ToArray(), channels, rate) : null;
        }
        catch (Exception)
        {
            return null;   // the reader trusts its input, so a damaged file can make it throw anything
        }
    }

    private static List<short> Read(MpegFile reader, int most)
    {
        var samples = new List<short>();
        float[] buffer = new float[1152 * 8];
        try
        {
            for (int read; samples.Count < most && (read = reader.ReadSamples(buffer, 0, buffer.Length)) > 0;)
                for (int i = 0; i < read; i++)
                    samples.Add((short)Math.Clamp(buffer[i] * 32767, -32768, 32767));
        }
        catch (Exception e) when (e is InvalidDataException or IndexOutOfRangeException or InvalidOperationException or IOException)
        {
            // What comes before the damage is played.
        }

        return samples;
    }

    /// <summary>Returns the position of the first frame, or -1 if there is none. Tags and unknown bytes before it are skipped.</summary>
    private static int FindFirstFrame(ReadOnlySpan<byte> file)
    {
        int start = 0;
        while (start + 10 < file.Length && file[start..].StartsWith("ID3"u8))
            start += 10 + (file[start + 6] << 21 | file[start + 7] << 14 | file[start + 8] << 7 | file[start + 9]);
        if (start + 4 <= file.Length && file[start] == 0xFF && (file[start + 1] & 0xE0) == 0xE0)
            return start;

        // Other bytes may look like the sync word of a header, so a second frame has to follow.
        for (int at = start; at < file.Length && at < start + MaxUnknownBytes; at++)
            if (FrameLength(file[at..]) is > 0 and var length && at + length < file.Length && FrameLength(file[(at + length)..]) > 0)
                return at;
        return -1;
    }

    /// <summary>Returns 0 if the bytes don't begin with an MP3 frame.</summary>
    private static int FrameLength(ReadOnlySpan<byte> frame)
    {
        if (frame.Length < 4 || frame[0] != 0xFF || (frame[1] & 0xE6) != 0xE2)
            return 0;
        int version = frame[1] >> 3 & 3;   // 3 is MPEG-1, 2 is MPEG-2, 0 is MPEG-2.5
        int bitrate = frame[2] >> 4;
        int sampleRate = frame[2] >> 2 & 3;
        int padding = frame[2] >> 1 & 1;
        if (version == 1 || bitrate is 0 or 15 || sampleRate == 3)
            return 0;
        int hertz = (sampleRate switch { 0 => 44100, 1 => 48000, _ => 32000 }) >> (version switch { 3 => 0, 2 => 1, _ => 2 });
        return (version == 3 ? 144_000 * Bitrates[bitrate] : 72_000 * LowBitrates[bitrate]) / hertz + padding;
    }

    /// <summary>
    /// Returns how many samples of each channel to cut off at the start and at the end, or the song would be late for its beats.
    /// The encoder writes its delay and padding into the Xing header, which is a first MP3 frame without sound.
    /// </summary>
    private static (int Delay, int Padding) ReadGapless(ReadOnlySpan<byte> sound)
    {
        bool isMpeg1 = (sound[1] & 0x08) != 0, isMono = sound[3] >> 6 == 3;
        int sideInfo = isMpeg1 ? isMono ? 17 : 32 : isMono ? 9 : 17;
        int at = 4 + sideInfo;
        if (sound.Length < at + 160 || !sound[at..].StartsWith("Info"u8) && !sound[at..].StartsWith("Xing"u8))
            return (0, 0);
        uint flags = BinaryPrimitives.ReadUInt32BigEndian(sound[(at + 4)..]);   // which optional fields follow
        at += 8 + ((flags & 1) != 0 ? 4 : 0) + ((flags & 2) != 0 ? 4 : 0) + ((flags & 4) != 0 ? 100 : 0) + ((flags & 8) != 0 ? 4 : 0);
        var gapless = sound[(at + 21)..];   // two numbers of 12 bits
        int delay = gapless[0] << 4 | gapless[1] >> 4;
        int padding = (gapless[1] & 15) << 8 | gapless[2];
        return delay == 0 ? (0, 0) : (delay + DecoderDelay, Math.Max(0, padding - DecoderDelay));
    }
}

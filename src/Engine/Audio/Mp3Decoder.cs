using System.Buffers.Binary;
using NLayer;

namespace Engine;

/// <summary>Decodes the MP3 files of players. This takes long, so call it on another thread.</summary>
internal static class Mp3Decoder
{
    private const int LongestSeconds = 20 * 60;
    private const int DecoderDelay = 529;   // frames by which every decoder is late

    /// <summary>Returns null if there is no sound in it. A damaged file may give a part of its sound.</summary>
    public static Clip? Decode(byte[] file)
    {
        int start = Start(file);
        if (start + 4 > file.Length || file[start] != 0xFF || (file[start + 1] & 0xE0) != 0xE0)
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
            return last > first ? new Clip([.. samples[first..last]], channels, rate) : null;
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

    /// <summary>Returns where the sound begins, after a block of titles and pictures.</summary>
    private static int Start(byte[] file) =>
        file.AsSpan().StartsWith("ID3"u8) && file.Length > 10 ? 10 + (file[6] << 21 | file[7] << 14 | file[8] << 7 | file[9]) : 0;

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

/*
 * Builds the container by hand from stills that Skia encodes. Encode writes the file header, the
 * chunks for the whole animation and then one ANMF chunk per frame, into which Image passes the
 * pixel data of the still. At least one frame is needed, and the size of the first is written for
 * all.
 */
using System.Buffers.Binary;
using SkiaSharp;

namespace Author;

/// <summary>Writes animated WebP files. All frames have the same size, and each has its own duration.</summary>
internal static class AnimatedWebP
{
    private const int Header = 12;   // RIFF, length, WEBP

    public static byte[] Encode(IReadOnlyList<(SKBitmap Picture, float Seconds)> frames)
    {
        var size = frames[0].Picture.Info.Size;
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF\0\0\0\0WEBP"u8);
        // Sides are stored less one: a width of 540 is written as 539, the bytes 1B 02 00.
        Chunk("VP8X"u8, [0x12, 0, 0, 0, .. Three(size.Width - 1), .. Three(size.Height - 1)]);   // flags: animated and with transparent parts
        Chunk("ANIM"u8, new byte[6]);   // repeats for ever
        foreach (var (picture, seconds) in frames)
        {
            using var pixels = picture.PeekPixels();
            // Lossless encoding yields the VP8L chunk that Image looks for.
            using var still = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 75));
            // Six zero bytes put the frame in the upper left corner. The duration is in
            // milliseconds, so 0.1 seconds becomes 100. The 2 turns blending off, so that earlier
            // frames don't show through transparent parts.
            Chunk("ANMF"u8, [.. new byte[6], .. Three(size.Width - 1), .. Three(size.Height - 1), .. Three((int)MathF.Round(seconds * 1000)), 2, .. Image(still!.ToArray())]);
        }

        byte[] bytes = file.ToArray();
        // The total is known only now. It leaves out the first 8 bytes, the RIFF mark and the
        // length itself.
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4), bytes.Length - 8);
        return bytes;

        void Chunk(ReadOnlySpan<byte> name, byte[] content)
        {
            writer.Write(name);
            writer.Write(content.Length);
            writer.Write(content);
            // Chunks start at even offsets. The padding byte isn't counted in the length written
            // before.
            if (content.Length % 2 > 0)
                writer.Write((byte)0);
        }
    }

    /// <summary>Returns the part of a still picture that contains its pixels.</summary>
    private static byte[] Image(byte[] still)
    {
        for (int at = Header; at + 8 <= still.Length;)
        {
            // Skips the padding too: a chunk at 12 with length 25 ends at 12 + 8 + 25 + 1 = 46.
            int length = BinaryPrimitives.ReadInt32LittleEndian(still.AsSpan(at + 4)), end = at + 8 + length + (length & 1);
            if (still.AsSpan(at, 4).SequenceEqual("VP8L"u8))
                return still[at..Math.Min(end, still.Length)];
            at = end;
        }

        throw new FormatException("a frame can't be written");
    }

    /// <summary>
    /// Lowest byte first; bits above the 24th are lost.
    /// </summary>
    private static byte[] Three(int number) => [(byte)number, (byte)(number >> 8), (byte)(number >> 16)];
}

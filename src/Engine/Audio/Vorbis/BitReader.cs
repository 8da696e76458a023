using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads the bits of a packet, the least significant one of each byte first. After the end all of them are 0.</summary>
internal sealed class BitReader
{
    private const int Padding = sizeof(ulong);   // empty bytes at the end, since eight are read at once

    private byte[] bytes = new byte[4096];
    private int position;   // in bits

    /// <summary>Number of bytes in the packet.</summary>
    public int Length { get; private set; }

    /// <summary>Whether more was read than there is.</summary>
    public bool IsOver => position > Length * 8;

    /// <summary>The next 32 bits. They stay the next ones until they are skipped.</summary>
    public uint Next => (uint)(BinaryPrimitives.ReadUInt64LittleEndian(bytes.AsSpan(Math.Min(position >> 3, Length))) >> (position & 7));

    /// <summary>Returns how many bits a number needs.</summary>
    public static int BitsFor(int number) => 32 - int.LeadingZeroCount(number);

    public void Clear() => (Length, position) = (0, 0);

    public void Add(ReadOnlySpan<byte> part)
    {
        if (Length + part.Length + Padding > bytes.Length)
            Array.Resize(ref bytes, 2 * (Length + part.Length + Padding));
        part.CopyTo(bytes.AsSpan(Length));
        Length += part.Length;
        bytes.AsSpan(Length, Padding).Clear();
    }

    public void Skip(int bits) => position = Math.Min(position + bits, Length * 8 + 1);

    /// <param name="bits">Up to 32.</param>
    public int Read(int bits)
    {
        uint value = Next & (uint)((1L << bits) - 1);
        Skip(bits);
        return (int)value;
    }

    public bool ReadFlag() => Read(1) != 0;
}

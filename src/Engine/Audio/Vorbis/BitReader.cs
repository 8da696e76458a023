using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads the bits of a packet, the lowest one of each byte first. After the end all of them are 0.</summary>
internal sealed class BitReader
{
    private const int Spare = sizeof(ulong);   // empty bytes at the end, since eight are read at once

    private byte[] bytes = new byte[4096];
    private int at;   // in bits

    /// <summary>Number of bytes in the packet.</summary>
    public int Length { get; private set; }

    /// <summary>Whether more was read than there is.</summary>
    public bool IsOver => at > Length * 8;

    /// <summary>The next 32 bits. They stay the next ones until they are skipped.</summary>
    public uint Next => (uint)(BinaryPrimitives.ReadUInt64LittleEndian(bytes.AsSpan(Math.Min(at >> 3, Length))) >> (at & 7));

    /// <summary>Returns how many bits a number needs.</summary>
    public static int BitsFor(int number) => 32 - int.LeadingZeroCount(number);

    public void Clear() => (Length, at) = (0, 0);

    public void Add(ReadOnlySpan<byte> part)
    {
        if (Length + part.Length + Spare > bytes.Length)
            Array.Resize(ref bytes, 2 * (Length + part.Length + Spare));
        part.CopyTo(bytes.AsSpan(Length));
        Length += part.Length;
        bytes.AsSpan(Length, Spare).Clear();
    }

    public void Skip(int bits) => at = Math.Min(at + bits, Length * 8 + 1);

    /// <param name="bits">Up to 32.</param>
    public int Read(int bits)
    {
        uint value = Next & (uint)((1L << bits) - 1);
        Skip(bits);
        return (int)value;
    }

    public bool ReadFlag() => Read(1) != 0;
}

using System.Buffers.Binary;

namespace Engine;

/// <summary>A codebook of a Vorbis stream: Huffman codes for its entries, each of which may stand for a vector of values.</summary>
internal sealed class VorbisCodebook
{
    private const int TableBits = 10;   // longer codes are rare, and found by a binary search
    private const int LengthBits = 6;

    // Entries are packed with the length of their code.
    private readonly int[] table;   // by the next bits; 0 if the code is longer
    private readonly uint[] longCodes;
    private readonly int[] longEntries;
    private readonly float[] vectors;

    /// <param name="maxValues">Number of values that this codebook and all later ones may have.</param>
    public VorbisCodebook(BitReader bits, ref int maxValues)
    {
        if (bits.Read(24) != 0x564342)
            throw new InvalidDataException("There is no codebook.");
        Dimensions = bits.Read(16);
        int entries = bits.Read(24);
        if ((long)Math.Max(1, Dimensions) * entries > maxValues)
            throw new InvalidDataException("The codebooks are too large.");
        maxValues -= Math.Max(1, Dimensions) * entries;
        byte[] lengths = ReadLengths(bits, entries);
        int longest = lengths.DefaultIfEmpty().Max();
        table = new int[1 << Math.Min(TableBits, longest)];
        (longCodes, longEntries) = AssignCodes(lengths);
        vectors = ReadVectors(bits, entries, Dimensions);
        if (bits.IsOver)
            throw new InvalidDataException("A codebook is cut off.");
    }

    /// <summary>Number of values in each vector.</summary>
    public int Dimensions { get; }

    /// <summary>Returns the next entry, or -1 if the packet is over.</summary>
    public int Read(BitReader bits)
    {
        uint next = bits.Next;
        int packed = table[next & (table.Length - 1)];
        if (packed == 0)
            packed = FindLong(Reverse(next));
        bits.Skip(packed & (1 << LengthBits) - 1);
        return bits.IsOver ? -1 : packed >> LengthBits;
    }

    /// <summary>Returns the next vector; empty if the packet is over.</summary>
    public ReadOnlySpan<float> ReadVector(BitReader bits) =>
        Read(bits) is >= 0 and var entry ? vectors.AsSpan(entry * Dimensions, Dimensions) : [];

    private static byte[] ReadLengths(BitReader bits, int entries)
    {
        byte[] lengths = new byte[entries];
        bool isOrdered = bits.ReadFlag();
        if (isOrdered)
        {
            int length = bits.Read(5) + 1;
            for (int i = 0; i < entries && !bits.IsOver; length++)
            {
                int count = bits.Read(BitReader.BitsFor(entries - i));
                lengths.AsSpan(i, count).Fill((byte)length);
                i += count;
            }

            return lengths;
        }

        bool isSparse = bits.ReadFlag();
        for (int i = 0; i < entries; i++)
            if (!isSparse || bits.ReadFlag())
                lengths[i] = (byte)(bits.Read(5) + 1);
        return lengths;
    }

    private static float[] ReadVectors(BitReader bits, int entries, int dimensions)
    {
        int lookupType = bits.Read(4);
        if (lookupType == 0)
            return [];
        float minimum = ReadFloat(bits), delta = ReadFloat(bits);
        int width = bits.Read(4) + 1;
        bool isSequence = bits.ReadFlag();   // each value is added to the one before

        // Type 1 combines the same few multiplicands in all vectors; in type 2 each vector has its own.
        int count = lookupType == 1 ? Root(entries, dimensions) : entries * dimensions;
        float[] multiplicands = new float[count];
        for (int i = 0; i < count; i++)
            multiplicands[i] = bits.Read(width);

        float[] vectors = new float[entries * dimensions];
        for (int entry = 0; entry < entries; entry++)
        {
            float previous = 0;
            for (int i = 0, rest = entry; i < dimensions; i++, rest /= count)
            {
                int index = lookupType == 1 ? rest % count : entry * dimensions + i;
                float value = multiplicands[index] * delta + minimum + previous;
                vectors[entry * dimensions + i] = value;
                previous = isSequence ? value : 0;
            }
        }

        return vectors;
    }

    private static float ReadFloat(BitReader bits)
    {
        uint value = (uint)bits.Read(32);
        float magnitude = MathF.ScaleB(value & 0x1FFFFF, (int)(value >> 21 & 0x3FF) - 788);
        return value >> 31 == 0 ? magnitude : -magnitude;
    }

    /// <summary>Returns the largest integer whose power isn't above a number.</summary>
    private static int Root(int number, int power)
    {
        int root = (int)Math.Floor(Math.Pow(number, 1.0 / Math.Max(1, power)) + 1e-9);
        return Math.Pow(root + 1, power) <= number ? root + 1 : root;
    }

    /// <summary>Gives each entry the lowest free Huffman code of its length. Returns the codes that are too long for the table, sorted.</summary>
    private (uint[] Codes, int[] Entries) AssignCodes(ReadOnlySpan<byte> lengths)
    {
        var (codes, entries) = (new List<uint>(), new List<int>());
        Span<long> free = stackalloc long[33];   // by length, with the first bit of the code as the most significant one
        free.Fill(-1);
        free[0] = 0;
        for (int entry = 0; entry < lengths.Length; entry++)
        {
            int length = lengths[entry];
            if (length == 0)
                continue;
            int from = free[..(length + 1)].LastIndexOfAnyExcept(-1);
            if (from < 0)
                throw new InvalidDataException("A codebook has more entries than codes.");
            uint code = (uint)free[from];
            free[from] = -1;
            for (int i = from + 1; i <= length; i++)
                free[i] = code + (1L << 32 - i);

            int packed = entry << LengthBits | length;
            for (uint i = Reverse(code); length <= TableBits && i < table.Length; i += 1u << length)
                table[i] = packed;
            if (length > TableBits)
            {
                codes.Add(code);
                entries.Add(packed);
            }
        }

        if (lengths.Length - lengths.Count((byte)0) == 1)
            table.AsSpan().Fill(table.Max());   // a single entry has a code of one bit, whatever that is
        var (sortedCodes, sortedEntries) = (codes.ToArray(), entries.ToArray());
        Array.Sort(sortedCodes, sortedEntries);
        return (sortedCodes, sortedEntries);
    }

    /// <summary>Returns -1 if there is no such code.</summary>
    private int FindLong(uint code)
    {
        int index = Array.BinarySearch(longCodes, code);
        index = index < 0 ? ~index - 1 : index;
        if (index < 0)
            return -1;
        int length = longEntries[index] & (1 << LengthBits) - 1;
        return (code ^ longCodes[index]) >> 32 - length == 0 ? longEntries[index] : -1;
    }

    private static uint Reverse(uint bits)
    {
        bits = bits >> 1 & 0x55555555 | (bits & 0x55555555) << 1;
        bits = bits >> 2 & 0x33333333 | (bits & 0x33333333) << 2;
        bits = bits >> 4 & 0x0F0F0F0F | (bits & 0x0F0F0F0F) << 4;
        return BinaryPrimitives.ReverseEndianness(bits);
    }
}

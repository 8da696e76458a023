using System.Buffers.Binary;

namespace Engine;

/// <summary>A code book of a Vorbis stream: it stands for numbers with few bits if they are frequent, and for lists of values.</summary>
internal sealed class VorbisBook
{
    private const int ShortCode = 10;   // bits; longer codes are rare, and searched for
    private const int LengthBits = 6;

    private readonly int[] found;   // by the next bits: number and length of the code, or 0
    private readonly uint[] longCodes;
    private readonly int[] longFound;
    private readonly float[] values;

    /// <param name="mostValues">Number of values that this book and all later ones may have.</param>
    public VorbisBook(BitReader bits, ref int mostValues)
    {
        if (bits.Read(24) != 0x564342)
            throw new InvalidDataException("There is no code book.");
        Size = bits.Read(16);
        int numbers = bits.Read(24);
        if ((long)Math.Max(1, Size) * numbers > mostValues)
            throw new InvalidDataException("The code books are too large.");
        mostValues -= Math.Max(1, Size) * numbers;
        byte[] lengths = ReadLengths(bits, numbers);
        int longest = lengths.DefaultIfEmpty().Max();
        found = new int[1 << Math.Min(ShortCode, longest)];
        (longCodes, longFound) = AssignCodes(lengths);
        values = ReadValues(bits, numbers, Size);
        if (bits.IsOver)
            throw new InvalidDataException("A code book is cut off.");
    }

    /// <summary>Number of values in each list.</summary>
    public int Size { get; }

    /// <summary>Returns the next number, or -1 if the packet is over.</summary>
    public int Read(BitReader bits)
    {
        uint next = bits.Next;
        int entry = found[next & (found.Length - 1)];
        if (entry == 0)
            entry = FindLong(Reverse(next));
        bits.Skip(entry & (1 << LengthBits) - 1);
        return bits.IsOver ? -1 : entry >> LengthBits;
    }

    /// <summary>Returns the next list of values; empty if the packet is over.</summary>
    public ReadOnlySpan<float> ReadList(BitReader bits) => Read(bits) is >= 0 and var number ? values.AsSpan(number * Size, Size) : [];

    private static byte[] ReadLengths(BitReader bits, int numbers)
    {
        byte[] lengths = new byte[numbers];
        if (bits.ReadFlag())
        {
            int length = bits.Read(5) + 1;
            for (int i = 0; i < numbers && !bits.IsOver; length++)
            {
                int count = bits.Read(BitReader.BitsFor(numbers - i));
                lengths.AsSpan(i, count).Fill((byte)length);
                i += count;
            }

            return lengths;
        }

        bool hasGaps = bits.ReadFlag();
        for (int i = 0; i < numbers; i++)
            if (!hasGaps || bits.ReadFlag())
                lengths[i] = (byte)(bits.Read(5) + 1);
        return lengths;
    }

    private static float[] ReadValues(BitReader bits, int numbers, int size)
    {
        int kind = bits.Read(4);
        if (kind == 0)
            return [];
        float lowest = ReadFloat(bits), step = ReadFloat(bits);
        int width = bits.Read(4) + 1;
        bool addsUp = bits.ReadFlag();

        // Either each list has values of its own, or all of them combine the same few.
        int count = kind == 1 ? Root(numbers, size) : numbers * size;
        float[] steps = new float[count];
        for (int i = 0; i < count; i++)
            steps[i] = bits.Read(width);

        float[] values = new float[numbers * size];
        for (int number = 0; number < numbers; number++)
        {
            float before = 0;
            for (int i = 0, rest = number; i < size; i++, rest /= count)
            {
                float value = steps[kind == 1 ? rest % count : number * size + i] * step + lowest + before;
                values[number * size + i] = value;
                before = addsUp ? value : 0;
            }
        }

        return values;
    }

    private static float ReadFloat(BitReader bits)
    {
        uint value = (uint)bits.Read(32);
        float size = MathF.ScaleB(value & 0x1FFFFF, (int)(value >> 21 & 0x3FF) - 788);
        return value >> 31 == 0 ? size : -size;
    }

    /// <summary>Returns the largest number whose power isn't above the given one.</summary>
    private static int Root(int number, int power)
    {
        int root = (int)Math.Floor(Math.Pow(number, 1.0 / Math.Max(1, power)) + 1e-9);
        return Math.Pow(root + 1, power) <= number ? root + 1 : root;
    }

    /// <summary>Gives each number the lowest free code of its length. Returns the long ones in their order.</summary>
    private (uint[] Codes, int[] Found) AssignCodes(ReadOnlySpan<byte> lengths)
    {
        var (codes, entries) = (new List<uint>(), new List<int>());
        Span<long> free = stackalloc long[33];   // by length; the first bit of a code is the highest here
        free.Fill(-1);
        free[0] = 0;
        for (int number = 0; number < lengths.Length; number++)
        {
            int length = lengths[number];
            if (length == 0)
                continue;
            int from = free[..(length + 1)].LastIndexOfAnyExcept(-1);
            if (from < 0)
                throw new InvalidDataException("A code book has more numbers than codes.");
            uint code = (uint)free[from];
            free[from] = -1;
            for (int i = from + 1; i <= length; i++)
                free[i] = code + (1L << 32 - i);

            int entry = number << LengthBits | length;
            for (uint i = Reverse(code); length <= ShortCode && i < found.Length; i += 1u << length)
                found[i] = entry;
            if (length > ShortCode)
            {
                codes.Add(code);
                entries.Add(entry);
            }
        }

        if (lengths.Length - lengths.Count((byte)0) == 1)
            found.AsSpan().Fill(found.Max());   // a single number has a code of one bit, whatever that is
        var (sorted, sortedEntries) = (codes.ToArray(), entries.ToArray());
        Array.Sort(sorted, sortedEntries);
        return (sorted, sortedEntries);
    }

    /// <summary>Returns -1 if there is no such code.</summary>
    private int FindLong(uint code)
    {
        int place = Array.BinarySearch(longCodes, code);
        place = place < 0 ? ~place - 1 : place;
        if (place < 0)
            return -1;
        int length = longFound[place] & (1 << LengthBits) - 1;
        return (code ^ longCodes[place]) >> 32 - length == 0 ? longFound[place] : -1;
    }

    private static uint Reverse(uint bits)
    {
        bits = bits >> 1 & 0x55555555 | (bits & 0x55555555) << 1;
        bits = bits >> 2 & 0x33333333 | (bits & 0x33333333) << 2;
        bits = bits >> 4 & 0x0F0F0F0F | (bits & 0x0F0F0F0F) << 4;
        return BinaryPrimitives.ReverseEndianness(bits);
    }
}

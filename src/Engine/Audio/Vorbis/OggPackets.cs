using System.Buffers.Binary;

namespace Engine;

/// <summary>Finds the packets of the first Vorbis stream in an OGG file. Other streams, such as pictures, and damaged pages are skipped.</summary>
internal sealed class OggPackets
{
    private const int HeadBytes = 27;
    private const int LongestPart = 255;
    private const byte LastPage = 4;
    private const int MostDamages = 1000;   // a forged file could have millions, each of which takes time

    private static readonly uint[] CheckSums = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        uint sum = (uint)i << 24;
        for (int bit = 0; bit < 8; bit++)
            sum = sum << 1 ^ (sum >> 31) * 0x04C11DB7;
        return sum;
    })];

    private readonly byte[] file;
    private readonly List<int> pages = [];
    private int page;

    // A packet is divided into parts, and only its last part is shorter than the others.
    private int part;
    private int partStart;

    public OggPackets(byte[] file)
    {
        this.file = file;
        uint? stream = null;
        foreach (int at in Pages(file))
        {
            uint number = BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(at + 14));
            if (file.AsSpan(at + HeadBytes + file[at + 26]).StartsWith("\u0001vorbis"u8))
                stream ??= number;
            if (number != stream)
                continue;
            pages.Add(at);
            Count += file[at + 26] - file.AsSpan(at + HeadBytes, file[at + 26]).Count((byte)LongestPart);
            Frames = Math.Max(Frames, FramesUntil(at));
            if ((file[at + 5] & LastPage) != 0)
                break;
        }

        BeginPage();
    }

    /// <summary>Number of packets.</summary>
    public int Count { get; }

    /// <summary>Number of frames that the stream claims to have.</summary>
    public long Frames { get; }

    /// <summary>The current packet.</summary>
    public BitReader Bits { get; } = new();

    /// <summary>Continues with the next packet. Returns false after the last one.</summary>
    public bool Read()
    {
        Bits.Clear();
        while (page < pages.Count)
        {
            int start = pages[page];
            if (part == file[start + 26])
            {
                page++;
                BeginPage();
                continue;
            }

            int length = file[start + HeadBytes + part++];
            Bits.Add(file.AsSpan(partStart, length));
            partStart += length;
            if (length < LongestPart)
                return true;
        }

        return false;
    }

    internal static uint CheckSum(ReadOnlySpan<byte> page)
    {
        uint sum = 0;
        for (int i = 0; i < page.Length; i++)
            sum = sum << 8 ^ CheckSums[sum >> 24 ^ (i is >= 22 and < 26 ? 0u : page[i])];   // the place of the checksum itself counts as 0
        return sum;
    }

    private static IEnumerable<int> Pages(byte[] file)
    {
        for (int at = 0, damages = 0; damages < MostDamages; damages++)
        {
            for (; PageLength(file.AsSpan(at)) is > 0 and var length; at += length)
                yield return at;
            int next = file.AsSpan(Math.Min(at + 1, file.Length)).IndexOf("OggS"u8);
            if (next < 0)
                yield break;
            at += 1 + next;
        }
    }

    /// <summary>Returns 0 if there is no whole page.</summary>
    private static int PageLength(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeadBytes || !file.StartsWith("OggS"u8) || file.Length < HeadBytes + file[26])
            return 0;
        int length = HeadBytes + file[26];
        foreach (byte part in file.Slice(HeadBytes, file[26]))
            length += part;
        return length <= file.Length && CheckSum(file[..length]) == BinaryPrimitives.ReadUInt32LittleEndian(file[22..]) ? length : 0;
    }

    private void BeginPage()
    {
        if (page < pages.Count)
            (part, partStart) = (0, pages[page] + HeadBytes + file[pages[page] + 26]);
    }

    /// <summary>Returns the number of frames up to the last packet that ends on a page, or -1 if none does.</summary>
    private long FramesUntil(int page) => BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(page + 6));
}

using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads the packets of the first Vorbis stream in an OGG file. Other streams, such as pictures, and damaged pages are skipped.</summary>
internal sealed class OggPackets
{
    private const int HeaderBytes = 27;   // of a page; its segment table follows
    private const int FullSegment = 255;
    private const byte EndOfStream = 4;
    private const int MaxResyncs = 1000;   // a malicious file could need millions, each of which takes time

    private static readonly uint[] CrcTable = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        uint crc = (uint)i << 24;
        for (int bit = 0; bit < 8; bit++)
            crc = crc << 1 ^ (crc >> 31) * 0x04C11DB7;
        return crc;
    })];

    private readonly byte[] file;
    private readonly List<int> pages = [];
    private int page;

    // A packet consists of segments, and only its last one isn't full.
    private int segment;
    private int segmentStart;

    public OggPackets(byte[] file)
    {
        this.file = file;
        uint? stream = null;
        foreach (int at in Pages(file))
        {
            var header = file.AsSpan(at);
            var segments = SegmentTable(header);
            uint serial = BinaryPrimitives.ReadUInt32LittleEndian(header[14..]);
            if (header[(HeaderBytes + segments.Length)..].StartsWith("\u0001vorbis"u8))
                stream ??= serial;
            if (serial != stream)
                continue;
            pages.Add(at);
            Count += segments.Length - segments.Count((byte)FullSegment);
            Frames = Math.Max(Frames, GranulePosition(header));
            if ((header[5] & EndOfStream) != 0)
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
            var segments = SegmentTable(file.AsSpan(pages[page]));
            if (segment == segments.Length)
            {
                page++;
                BeginPage();
                continue;
            }

            int length = segments[segment++];
            Bits.Add(file.AsSpan(segmentStart, length));
            segmentStart += length;
            if (length < FullSegment)
                return true;
        }

        return false;
    }

    internal static uint Crc(ReadOnlySpan<byte> page)
    {
        uint crc = 0;
        for (int i = 0; i < page.Length; i++)
            crc = crc << 8 ^ CrcTable[crc >> 24 ^ (i is >= 22 and < 26 ? 0u : page[i])];   // the field of the checksum itself counts as 0
        return crc;
    }

    private static IEnumerable<int> Pages(byte[] file)
    {
        for (int at = 0, resyncs = 0; resyncs < MaxResyncs; resyncs++)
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
        if (file.Length < HeaderBytes || !file.StartsWith("OggS"u8) || file.Length < HeaderBytes + file[26])
            return 0;
        var segments = SegmentTable(file);
        int length = HeaderBytes + segments.Length;
        foreach (byte segment in segments)
            length += segment;
        return length <= file.Length && Crc(file[..length]) == BinaryPrimitives.ReadUInt32LittleEndian(file[22..]) ? length : 0;
    }

    /// <summary>Returns the length of each segment of a page.</summary>
    private static ReadOnlySpan<byte> SegmentTable(ReadOnlySpan<byte> page) => page.Slice(HeaderBytes, page[26]);

    /// <summary>Returns the number of frames up to the last packet that ends on a page, or -1 if none does.</summary>
    private static long GranulePosition(ReadOnlySpan<byte> page) => BinaryPrimitives.ReadInt64LittleEndian(page[6..]);

    private void BeginPage()
    {
        if (page < pages.Count)
            (segment, segmentStart) = (0, pages[page] + HeaderBytes + SegmentTable(file.AsSpan(pages[page])).Length);
    }
}

using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// Checks an OGG file before it is read. The reader trusts every size in the header,
/// so a forged file of some hundred bytes could ask for gigabytes.
/// </summary>
internal sealed class OggCheck
{
    private const int HeadPackets = 3;
    private const long MostValues = 4 << 20;   // in all code books; real files have a few hundred thousand

    private static readonly uint[] CheckSums = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        uint sum = (uint)i << 24;
        for (int bit = 0; bit < 8; bit++)
            sum = sum << 1 ^ (sum >> 31) * 0x04C11DB7;
        return sum;
    })];

    private readonly Dictionary<uint, (int Packets, List<byte> Open)> songs = [];

    /// <summary>Returns how many bytes can be read, from the start up to the first damage; 0 if the header asks for too much.</summary>
    public static int SoundLength(ReadOnlySpan<byte> file)
    {
        var check = new OggCheck();
        int at = 0;
        while (PageLength(file[at..]) is > 0 and var length)
        {
            if (!check.IsModest(file.Slice(at, length)))
                return 0;
            at += length;
        }

        return at;
    }

    /// <summary>Returns 0 if there is no whole page.</summary>
    private static int PageLength(ReadOnlySpan<byte> file)
    {
        if (file.Length < 27 || !file.StartsWith("OggS"u8) || file.Length < 27 + file[26])
            return 0;
        int length = 27 + file[26];
        foreach (byte part in file.Slice(27, file[26]))
            length += part;
        return length <= file.Length && CheckSum(file[..length]) == BinaryPrimitives.ReadUInt32LittleEndian(file[22..]) ? length : 0;
    }

    internal static uint CheckSum(ReadOnlySpan<byte> page)
    {
        uint sum = 0;
        for (int i = 0; i < page.Length; i++)
            sum = sum << 8 ^ CheckSums[sum >> 24 ^ (i is >= 22 and < 26 ? 0u : page[i])];   // the place of the checksum itself counts as 0
        return sum;
    }

    private bool IsModest(ReadOnlySpan<byte> page)
    {
        uint song = BinaryPrimitives.ReadUInt32LittleEndian(page[14..]);
        var (packets, open) = songs.TryGetValue(song, out var known) ? known : (0, []);
        int at = 27 + page[26];
        for (int i = 0; i < page[26] && packets < HeadPackets; i++)
        {
            int part = page[27 + i];
            open.AddRange(page.Slice(at, part));
            at += part;
            if (part == 255)
                continue;   // the packet goes on in the next part
            if (!IsModestHead([.. open]))
                return false;
            open.Clear();
            packets++;
        }

        songs[song] = (packets, open);
        return true;
    }

    private static bool IsModestHead(byte[] packet) => packet.Length < 7 || packet[0] switch
    {
        3 => AreNotesWhole(packet.AsSpan(7)),
        5 => AreBooksModest(new BitReader(packet, 7)),
        _ => true,
    };

    /// <summary>Checks names and titles, each of which has its length before it.</summary>
    private static bool AreNotesWhole(ReadOnlySpan<byte> notes)
    {
        if (!Skip(ref notes) || notes.Length < 4)
            return false;
        uint count = BinaryPrimitives.ReadUInt32LittleEndian(notes);
        notes = notes[4..];
        for (; count > 0; count--)
            if (!Skip(ref notes))
                return false;
        return true;

        static bool Skip(ref ReadOnlySpan<byte> notes)
        {
            if (notes.Length < 4 || BinaryPrimitives.ReadUInt32LittleEndian(notes) is var length && length > notes.Length - 4)
                return false;
            notes = notes[(int)(4 + length)..];
            return true;
        }
    }

    private static bool AreBooksModest(BitReader bits)
    {
        long values = 0;
        for (int books = bits.Read(8) + 1; books > 0; books--)
        {
            if (bits.Read(24) != 0x564342)
                return false;
            int dimensions = bits.Read(16), entries = bits.Read(24);
            values += (long)Math.Max(1, dimensions) * entries;
            if (values > MostValues)
                return false;
            SkipLengths(bits, entries);
            int lookup = bits.Read(4);
            if (lookup is 1 or 2)
            {
                bits.Skip(64);
                int size = bits.Read(4) + 1;
                bits.Skip(1 + (long)size * (lookup == 2 ? (long)entries * dimensions : Root(entries, dimensions)));
            }

            if (bits.IsOver)
                return false;
        }

        return true;
    }

    private static void SkipLengths(BitReader bits, int entries)
    {
        if (bits.Read(1) == 1)
        {
            bits.Skip(5);
            for (int i = 0; i < entries && !bits.IsOver;)
                i += bits.Read(32 - int.LeadingZeroCount(entries - i));
            return;
        }

        bool isSparse = bits.Read(1) == 1;
        for (int i = 0; i < entries && !bits.IsOver; i++)
            if (!isSparse || bits.Read(1) == 1)
                bits.Skip(5);
    }

    /// <summary>Returns the largest number that, raised to the power of the dimensions, isn't above the entries.</summary>
    private static int Root(int entries, int dimensions)
    {
        int root = (int)Math.Floor(Math.Pow(entries, 1.0 / Math.Max(1, dimensions)) + 1e-9);
        return Math.Pow(root + 1, dimensions) <= entries ? root + 1 : root;
    }

    /// <summary>Reads bits, the lowest one of each byte first.</summary>
    private sealed class BitReader(byte[] bytes, int start)
    {
        private long at = start * 8L;

        public bool IsOver => at > bytes.Length * 8L;

        public void Skip(long bits) => at += bits;

        public int Read(int bits)
        {
            int value = 0;
            for (int i = 0; i < bits; i++, at++)
                if (at < bytes.Length * 8L && (bytes[at >> 3] >> (int)(at & 7) & 1) != 0)
                    value |= 1 << i;
            return value;
        }
    }
}

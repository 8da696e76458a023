using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Reads the fine shape of spectra, in several stages that add up.</summary>
internal sealed class VorbisResidue
{
    private const int Stages = 8;

    private readonly int start;
    private readonly int end;
    private readonly int partLength;
    private readonly int kinds;
    private readonly VorbisBook kindBook;
    private readonly VorbisBook?[] books;   // of each kind of part, for each stage
    private readonly bool isWoven;   // all channels are written as one, with their values in turn
    private readonly List<float[]> heard = [];
    private float[] woven = [];
    private int[] kindOf = [];

    public VorbisResidue(BitReader bits, VorbisBook[] all)
    {
        int layout = bits.Read(16);
        if (layout is not (1 or 2))
            throw new InvalidDataException("Files from before 2002 have another kind of residue, which isn't read.");
        isWoven = layout == 2;
        (start, end, partLength, kinds) = (bits.Read(24), bits.Read(24), bits.Read(24) + 1, bits.Read(6) + 1);
        kindBook = all[bits.Read(8)];
        int[] stages = new int[kinds];
        for (int i = 0; i < kinds; i++)
            stages[i] = bits.Read(3) | (bits.ReadFlag() ? bits.Read(5) << 3 : 0);
        books = new VorbisBook?[kinds * Stages];
        for (int i = 0; i < books.Length; i++)
            books[i] = (stages[i / Stages] >> i % Stages & 1) != 0 ? all[bits.Read(8)] : null;
        if (kindBook.Size == 0)
            throw new InvalidDataException("A residue has no parts.");
    }

    /// <summary>Fills the beginning of some channels' spectra, up to a number of frequencies.</summary>
    public void Read(BitReader bits, int[] channels, bool[] isHeard, float[][] spectra, int length)
    {
        heard.Clear();
        foreach (int channel in channels)
            if (isHeard[channel])
                heard.Add(spectra[channel]);
        if (!isWoven)
            Read(bits, CollectionsMarshal.AsSpan(heard), length);
        if (!isWoven || heard.Count == 0)
            return;

        if (woven.Length < length * channels.Length)
            woven = new float[length * channels.Length];
        Array.Clear(woven);
        Read(bits, new(in woven), length * channels.Length);
        for (int i = 0; i < channels.Length; i++)
            for (int frequency = 0; frequency < length; frequency++)
                spectra[channels[i]][frequency] = woven[frequency * channels.Length + i];
    }

    private void Read(BitReader bits, ReadOnlySpan<float[]> spectra, int length)
    {
        int parts = (Math.Min(end, length) - start) / partLength;
        if (kindOf.Length < parts * spectra.Length)
            kindOf = new int[parts * spectra.Length];
        for (int stage = 0; stage < Stages; stage++)
            for (int part = 0; part < parts; part++)
            {
                if (stage == 0 && part % kindBook.Size == 0 && !ReadKinds(bits, part, parts, spectra.Length))
                    return;
                for (int i = 0; i < spectra.Length; i++)
                    if (books[kindOf[i * parts + part] * Stages + stage] is { } book
                        && !Add(book, bits, spectra[i].AsSpan(start + part * partLength, partLength)))
                        return;
            }
    }

    /// <summary>Reads the kinds of the next parts, which are packed into one number for each spectrum.</summary>
    private bool ReadKinds(BitReader bits, int part, int parts, int spectra)
    {
        for (int i = 0; i < spectra; i++)
        {
            int packed = kindBook.Read(bits);
            if (packed < 0)
                return false;
            for (int next = part + kindBook.Size - 1; next >= part; next--, packed /= kinds)
                if (next < parts)
                    kindOf[i * parts + next] = packed % kinds;
        }

        return true;
    }

    private static bool Add(VorbisBook book, BitReader bits, Span<float> part)
    {
        while (!part.IsEmpty)
        {
            var values = book.ReadList(bits);
            if (values.IsEmpty)
                return false;
            for (int i = 0; i < values.Length; i++)
                part[i] += values[i];
            part = part[values.Length..];
        }

        return true;
    }
}

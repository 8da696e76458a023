/*
 * Reads the fine detail of spectra by adding up codebook vectors, partition by partition. The
 * classbook gives each partition a class, and the class decides which codebook, if any, adds to it
 * in each of the passes. The public Read picks the active channels, or one interleaved buffer for
 * type 2, and hands them to the private Read, which runs the passes. Values are added to what is
 * there, so the caller must clear the spectra first. The buffers are reused between calls.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Reads the residue of spectra, the detail that is multiplied by their floor curves. It is coded in several passes that add up.</summary>
internal sealed class VorbisResidue
{
    private const int Passes = 8;

    private readonly int begin;
    private readonly int end;
    private readonly int partitionSize;
    private readonly int classCount;
    private readonly VorbisCodebook classbook;
    private readonly VorbisCodebook?[] books;   // of each class, for each pass
    private readonly bool isInterleaved;   // type 2: all channels are coded as one interleaved spectrum
    private readonly List<float[]> active = [];
    private float[] interleaved = [];
    /// <summary>
    /// Filled during the first pass and looked up again in the later ones.
    /// </summary>
    private int[] classes = [];   // of each partition, for each spectrum

    public VorbisResidue(BitReader bits, VorbisCodebook[] all)
    {
        int type = bits.Read(16);
        if (type is not (1 or 2))
            throw new InvalidDataException("Residue type 0, from before 2002, isn't supported.");
        isInterleaved = type == 2;
        begin = bits.Read(24);
        end = bits.Read(24);
        partitionSize = bits.Read(24) + 1;
        classCount = bits.Read(6) + 1;
        classbook = all[bits.Read(8)];
        int[] passes = new int[classCount];   // a bit for each pass in which the class has a codebook
        // The low three bits come first, the high five only if a flag is set: 5 and then 1 give 5
        // + 8 = 13, so the class has codebooks in passes 0, 2 and 3.
        for (int i = 0; i < classCount; i++)
            passes[i] = bits.Read(3) | (bits.ReadFlag() ? bits.Read(5) << 3 : 0);
        books = new VorbisCodebook?[classCount * Passes];
        for (int i = 0; i < books.Length; i++)
            books[i] = (passes[i / Passes] >> i % Passes & 1) != 0 ? all[bits.Read(8)] : null;
        // The dimensions are the number of partitions per class number, and a divisor in Read.
        if (classbook.Dimensions == 0)
            throw new InvalidDataException("A residue has no partitions.");
    }

    /// <summary>Fills the first coefficients of some channels' spectra.</summary>
    public void Read(BitReader bits, int[] channels, bool[] isActive, float[][] spectra, int length)
    {
        active.Clear();
        foreach (int channel in channels)
            if (isActive[channel])
                active.Add(spectra[channel]);
        if (!isInterleaved)
            Read(bits, CollectionsMarshal.AsSpan(active), length);
        // One active channel is enough for all to be coded together, silent ones included.
        if (!isInterleaved || active.Count == 0)
            return;

        if (interleaved.Length < length * channels.Length)
            interleaved = new float[length * channels.Length];
        Array.Clear(interleaved);
        Read(bits, new(in interleaved), length * channels.Length);
        // With two channels, coefficient 3 of the second one comes from index 3 * 2 + 1 = 7.
        for (int i = 0; i < channels.Length; i++)
            for (int coefficient = 0; coefficient < length; coefficient++)
                spectra[channels[i]][coefficient] = interleaved[coefficient * channels.Length + i];
    }

    private void Read(BitReader bits, ReadOnlySpan<float[]> spectra, int length)
    {
        // A short block can end before the coded range does, or even before it begins; then the
        // count isn't positive and nothing is read.
        int partitions = (Math.Min(end, length) - begin) / partitionSize;
        if (classes.Length < partitions * spectra.Length)
            classes = new int[partitions * spectra.Length];
        for (int pass = 0; pass < Passes; pass++)
            for (int partition = 0; partition < partitions; partition++)
            {
                // Class numbers stand between the vectors of the first pass, one for each group of
                // partitions, so they can't be read ahead.
                if (pass == 0 && partition % classbook.Dimensions == 0 && !ReadClasses(bits, partition, partitions, spectra.Length))
                    return;
                for (int i = 0; i < spectra.Length; i++)
                    if (books[classes[i * partitions + partition] * Passes + pass] is { } book
                        && !Add(book, bits, spectra[i].AsSpan(begin + partition * partitionSize, partitionSize)))
                        return;
            }
    }

    /// <summary>Reads the classes of the next partitions, which are packed into one number for each spectrum.</summary>
    private bool ReadClasses(BitReader bits, int partition, int partitions, int spectra)
    {
        for (int i = 0; i < spectra; i++)
        {
            // A negative number ends the reading; what was added so far stays in the spectra.
            int packed = classbook.Read(bits);
            if (packed < 0)
                return false;
            // The last partition is the lowest digit in base classCount: with 4 classes and 2
            // dimensions, 14 gives class 2 to the second partition and 3 to the first. Digits
            // beyond the last partition are divided off but not stored.
            for (int next = partition + classbook.Dimensions - 1; next >= partition; next--, packed /= classCount)
                if (next < partitions)
                    classes[i * partitions + next] = packed % classCount;
        }

        return true;
    }

    private static bool Add(VorbisCodebook book, BitReader bits, Span<float> partition)
    {
        // Several vectors, one after another, fill a partition. An empty one stops all further
        // passes too.
        while (!partition.IsEmpty)
        {
            var vector = book.ReadVector(bits);
            if (vector.IsEmpty)
                return false;
            for (int i = 0; i < vector.Length; i++)
                partition[i] += vector[i];
            partition = partition[vector.Length..];
        }

        return true;
    }
}

namespace Engine;

/// <summary>Reads the spectra of all channels, each from its floor and its residue.</summary>
internal sealed class VorbisMapping
{
    private readonly (int Size, int Angle)[] pairs;   // channels that are written as one and its difference from the other
    private readonly (VorbisFloor Floor, VorbisResidue Residue, int[] Channels)[] parts;
    private readonly VorbisFloor[] floors;   // of each channel
    private readonly float[][] loudness;
    private readonly bool[] isHeard;

    public VorbisMapping(BitReader bits, int channels, int mostFrequencies, VorbisFloor[] floors, VorbisResidue[] residues)
    {
        bits.Skip(16);
        int count = bits.ReadFlag() ? bits.Read(4) + 1 : 1;
        pairs = new (int, int)[bits.ReadFlag() ? bits.Read(8) + 1 : 0];
        int width = BitReader.BitsFor(channels - 1);
        for (int i = 0; i < pairs.Length; i++)
            pairs[i] = (bits.Read(width), bits.Read(width));
        bits.Skip(2);

        int[] partOf = new int[channels];
        for (int i = 0; count > 1 && i < channels; i++)
            partOf[i] = bits.Read(4);
        parts = new (VorbisFloor, VorbisResidue, int[])[count];
        for (int i = 0; i < count; i++)
        {
            bits.Skip(8);
            parts[i] = (floors[bits.Read(8)], residues[bits.Read(8)], [.. Enumerable.Range(0, channels).Where(channel => partOf[channel] == i)]);
        }

        this.floors = [.. partOf.Select(part => parts[part].Floor)];
        loudness = [.. partOf.Select(_ => new float[mostFrequencies])];
        isHeard = new bool[channels];
    }

    /// <summary>Fills the beginning of each channel's spectrum, up to a number of frequencies.</summary>
    public void Read(BitReader bits, float[][] spectra, int length)
    {
        for (int i = 0; i < spectra.Length; i++)
        {
            spectra[i].AsSpan(0, length).Clear();
            isHeard[i] = floors[i].Read(bits, loudness[i].AsSpan(0, length));
            if (!isHeard[i])
                loudness[i].AsSpan(0, length).Clear();
        }

        foreach (var (size, angle) in pairs)
            isHeard[size] = isHeard[angle] |= isHeard[size];
        foreach (var (_, residue, channels) in parts)
            residue.Read(bits, channels, isHeard, spectra, length);
        for (int i = pairs.Length - 1; i >= 0; i--)
            Separate(spectra[pairs[i].Size].AsSpan(0, length), spectra[pairs[i].Angle].AsSpan(0, length));
        for (int i = 0; i < spectra.Length; i++)
            Multiply(spectra[i].AsSpan(0, length), loudness[i]);
    }

    private static void Separate(Span<float> sizes, Span<float> angles)
    {
        for (int i = 0; i < sizes.Length; i++)
        {
            float size = sizes[i], angle = angles[i];
            float other = size > 0 == angle > 0 ? size - angle : size + angle;
            (sizes[i], angles[i]) = angle > 0 ? (size, other) : (other, size);
        }
    }

    private static void Multiply(Span<float> values, ReadOnlySpan<float> factors)
    {
        for (int i = 0; i < values.Length; i++)
            values[i] *= factors[i];
    }
}

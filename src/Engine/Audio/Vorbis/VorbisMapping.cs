/*
 * Turns the bits of an audio packet into a finished spectrum for each channel. The constructor
 * reads the setup from the stream's headers, field by field in their fixed order. Read follows the
 * order of the packet: the floor curves of all channels, then the residues of each submap; after
 * that it separates coupled channels and multiplies by the curves. The curves and activity flags
 * are buffers that the next call overwrites.
 */
namespace Engine;

/// <summary>Reads the spectra of all channels: each is a floor curve times a residue, and channels can be coupled.</summary>
internal sealed class VorbisMapping
{
    private readonly (int Magnitude, int Angle)[] couplings;   // pairs of channels that are coded as magnitude and angle
    private readonly (VorbisFloor Floor, VorbisResidue Residue, int[] Channels)[] submaps;
    private readonly VorbisFloor[] floors;   // of each channel
    private readonly float[][] floorCurves;
    private readonly bool[] isActive;

    public VorbisMapping(BitReader bits, int channels, int maxCoefficients, VorbisFloor[] floors, VorbisResidue[] residues)
    {
        bits.Skip(16);
        int count = bits.ReadFlag() ? bits.Read(4) + 1 : 1;
        couplings = new (int, int)[bits.ReadFlag() ? bits.Read(8) + 1 : 0];
        int width = BitReader.BitsFor(channels - 1);
        for (int i = 0; i < couplings.Length; i++)
            couplings[i] = (bits.Read(width), bits.Read(width));
        bits.Skip(2);

        int[] submapOf = new int[channels];
        // With a single submap the stream holds no numbers here, and all channels stay in submap
        // 0.
        for (int i = 0; count > 1 && i < channels; i++)
            submapOf[i] = bits.Read(4);
        submaps = new (VorbisFloor, VorbisResidue, int[])[count];
        for (int i = 0; i < count; i++)
        {
            bits.Skip(8);
            submaps[i] = (floors[bits.Read(8)], residues[bits.Read(8)], [.. Enumerable.Range(0, channels).Where(channel => submapOf[channel] == i)]);
        }

        this.floors = [.. submapOf.Select(submap => submaps[submap].Floor)];
        floorCurves = [.. submapOf.Select(_ => new float[maxCoefficients])];
        isActive = new bool[channels];
    }

    /// <summary>Fills the first coefficients of each channel's spectrum.</summary>
    public void Read(BitReader bits, float[][] spectra, int length)
    {
        for (int i = 0; i < spectra.Length; i++)
        {
            spectra[i].AsSpan(0, length).Clear();
            isActive[i] = floors[i].Read(bits, floorCurves[i].AsSpan(0, length));
            // A zero curve silences the channel in the final multiplication, even if coupling
            // marks it active again below.
            if (!isActive[i])
                floorCurves[i].AsSpan(0, length).Clear();
        }

        // If either channel of a pair is active, both residues must be read, because separating
        // them needs both values.
        foreach (var (magnitude, angle) in couplings)
            isActive[magnitude] = isActive[angle] |= isActive[magnitude];
        foreach (var (_, residue, channels) in submaps)
            residue.Read(bits, channels, isActive, spectra, length);
        // In reverse, since a channel can be in several pairs, and a later pair then yields the
        // input of an earlier one.
        for (int i = couplings.Length - 1; i >= 0; i--)
            Decouple(spectra[couplings[i].Magnitude].AsSpan(0, length), spectra[couplings[i].Angle].AsSpan(0, length));
        for (int i = 0; i < spectra.Length; i++)
            Multiply(spectra[i].AsSpan(0, length), floorCurves[i]);
    }

    private static void Decouple(Span<float> magnitudes, Span<float> angles)
    {
        for (int i = 0; i < magnitudes.Length; i++)
        {
            float magnitude = magnitudes[i], angle = angles[i];
            // The sign of the angle tells which channel gets the magnitude; the other is moved
            // from it towards zero by the angle's size. So 5 and 2 give 5 and 3, 5 and -2 give 3
            // and 5, -5 and 2 give -5 and -3.
            float other = magnitude > 0 == angle > 0 ? magnitude - angle : magnitude + angle;
            (magnitudes[i], angles[i]) = angle > 0 ? (magnitude, other) : (other, magnitude);
        }
    }

    private static void Multiply(Span<float> values, ReadOnlySpan<float> factors)
    {
        for (int i = 0; i < values.Length; i++)
            values[i] *= factors[i];
    }
}

namespace Engine;

/// <summary>Decodes the Vorbis stream of an OGG file packet by packet, into reused buffers. Surround sound is mixed down to stereo.</summary>
internal sealed class VorbisDecoder
{
    // A malicious file could ask for gigabytes.
    private const int MaxValues = 4 << 20;   // in all codebooks; real files have a few hundred thousand

    // Channel layouts of files with 1 to 8 channels: left, right, centre, or - for the subwoofer (LFE), which is left out.
    private static readonly string[] Layouts = ["", "L", "LR", "LCR", "LRLR", "LCRLR", "LCRLR-", "LCRLRC-", "LCRLRLR-"];

    private readonly OggPackets packets;
    private readonly Block shortBlock, longBlock;
    private readonly (Block Block, VorbisMapping Mapping)[] modes;
    private readonly string layout;

    // Spectra are transformed to samples in place. Blocks overlap, so each one is kept until the next is there.
    private float[][] spectra, previousSpectra;
    private Block? previousBlock;
    private readonly float[] overlapped;

    public VorbisDecoder(byte[] file)
    {
        packets = new(file);
        var bits = packets.Bits;
        packets.Read();
        bits.Skip(11 * 8);
        int channels = bits.Read(8);
        Rate = bits.Read(32);
        bits.Skip(12 * 8);
        int shortPower = bits.Read(4), longPower = bits.Read(4);   // of two; the block sizes
        if (bits.IsOver || channels == 0 || channels >= Layouts.Length || Rate <= 0 || shortPower < 6 || longPower < shortPower || longPower > 13)
            throw new InvalidDataException("There is no Vorbis stream.");
        (shortBlock, longBlock) = (new(1 << shortPower), new(1 << longPower));
        layout = Layouts[channels];
        spectra = [.. layout.Select(_ => new float[longBlock.Coefficients])];
        previousSpectra = [.. spectra.Select(_ => new float[longBlock.Coefficients])];
        overlapped = new float[longBlock.Coefficients];

        packets.Read();   // comments
        packets.Read();
        bits.Skip(7 * 8);
        modes = ReadModes(bits);
        if (bits.IsOver)
            throw new InvalidDataException("The headers of the stream are cut off.");
    }

    /// <summary>1 or 2.</summary>
    public int Channels => Math.Min(layout.Length, 2);

    /// <summary>Sample rate in Hz.</summary>
    public int Rate { get; }

    /// <summary>Number of frames in the stream. A small damaged file can claim years, but its packets have no room for them.</summary>
    public long Frames => Math.Min(packets.Frames, (long)packets.Count * longBlock.Coefficients);

    /// <summary>Writes the next frames, as far as there is room. Returns their number, which may be 0, or -1 at the end of the stream.</summary>
    public int Read(Span<short> samples)
    {
        do
        {
            if (!packets.Read())
                return -1;
        }
        while (packets.Bits.ReadFlag() || packets.Bits.IsOver);   // not an audio packet

        var (block, mapping) = modes[packets.Bits.Read(BitReader.BitsFor(modes.Length - 1))];
        if (block == longBlock)
            packets.Bits.Skip(2);   // the sizes of the blocks before and after it
        mapping.Read(packets.Bits, spectra, block.Coefficients);
        if (layout.Length > Channels)
            DownmixToStereo(block.Coefficients);
        int frames = previousBlock is null ? 0 : Math.Min((previousBlock.Coefficients + block.Coefficients) / 2, samples.Length / Channels);
        for (int i = 0; i < Channels; i++)
        {
            block.Transform.Apply(spectra[i].AsSpan(0, block.Coefficients));
            if (previousBlock is null)
                continue;
            OverlapAdd(previousSpectra[i].AsSpan(0, previousBlock.Coefficients), spectra[i].AsSpan(0, block.Coefficients));
            for (int frame = 0; frame < frames; frame++)
                samples[frame * Channels + i] = (short)Math.Clamp(overlapped[frame] * 32767, -32768, 32767);
        }

        previousBlock = block;
        (spectra, previousSpectra) = (previousSpectra, spectra);
        return frames;
    }

    private (Block, VorbisMapping)[] ReadModes(BitReader bits)
    {
        int maxValues = MaxValues;
        var books = new VorbisCodebook[bits.Read(8) + 1];
        for (int i = 0; i < books.Length; i++)
            books[i] = new(bits, ref maxValues);
        bits.Skip(16 * (bits.Read(6) + 1));
        var floors = new VorbisFloor[bits.Read(6) + 1];
        for (int i = 0; i < floors.Length; i++)
            floors[i] = new(bits, books);
        var residues = new VorbisResidue[bits.Read(6) + 1];
        for (int i = 0; i < residues.Length; i++)
            residues[i] = new(bits, books);
        var mappings = new VorbisMapping[bits.Read(6) + 1];
        for (int i = 0; i < mappings.Length; i++)
            mappings[i] = new(bits, layout.Length, longBlock.Coefficients, floors, residues);
        var modes = new (Block, VorbisMapping)[bits.Read(6) + 1];
        for (int i = 0; i < modes.Length; i++)
        {
            var block = bits.ReadFlag() ? longBlock : shortBlock;
            bits.Skip(32);
            modes[i] = (block, mappings[bits.Read(8)]);
        }

        return modes;
    }

    /// <summary>Replaces the spectra of the first two channels by those of both sides.</summary>
    private void DownmixToStereo(int coefficients)
    {
        const float Centre = 0.7f;   // heard on both sides
        float volume = 1 / (layout.Count('L') + Centre * layout.Count('C'));
        for (int i = 0; i < coefficients; i++)
        {
            float left = 0, right = 0;
            for (int channel = 0; channel < layout.Length; channel++)
            {
                float value = spectra[channel][i] * volume;
                left += layout[channel] switch { 'L' => value, 'C' => value * Centre, _ => 0 };
                right += layout[channel] switch { 'R' => value, 'C' => value * Centre, _ => 0 };
            }

            (spectra[0][i], spectra[1][i]) = (left, right);
        }
    }

    /// <summary>
    /// Overlap-add: windows and adds the second half of one block and the first half of the next. The transform returns only the half
    /// of a block that isn't redundant, so the end of the previous one and the beginning of the next are unfolded from it.
    /// </summary>
    private void OverlapAdd(ReadOnlySpan<float> previous, ReadOnlySpan<float> next)
    {
        int middle = previous.Length / 2, overlap = Math.Min(previous.Length, next.Length) / 2;
        float[] window = (overlap == longBlock.Coefficients / 2 ? longBlock : shortBlock).Window;
        for (int i = 0; i < overlap; i++)
        {
            float a = previous[i], b = next[^(i + 1)];
            float loud = window[overlap + i], quiet = window[overlap - 1 - i];
            overlapped[middle + i] = -a * quiet - b * loud;
            overlapped[middle - 1 - i] = b * quiet - a * loud;
        }

        for (int i = overlap; i < middle; i++)
            overlapped[middle - 1 - i] = -previous[i];
        for (int i = overlap; i < next.Length / 2; i++)
            overlapped[middle + i] = -next[^(i + 1)];
    }

    /// <summary>Transform and window of a block size.</summary>
    private sealed class Block(int frames)
    {
        public int Coefficients { get; } = frames / 2;

        public CosineTransform Transform { get; } = new(frames / 2);

        /// <summary>The rising half of the window.</summary>
        public float[] Window { get; } = [.. Enumerable.Range(0, frames / 2).Select(i =>
        {
            double rise = Math.Sin((i + 0.5) / frames * Math.PI);
            return (float)Math.Sin(rise * rise * Math.PI / 2);
        })];
    }
}

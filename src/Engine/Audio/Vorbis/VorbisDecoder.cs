namespace Engine;

/// <summary>
/// Decodes the Vorbis stream of an OGG file packet by packet, with surround sound mixed to stereo.
/// All buffers are used again, so that a long song makes no garbage.
/// </summary>
internal sealed class VorbisDecoder
{
    // A forged file could ask for gigabytes.
    private const int MostValues = 4 << 20;   // in all code books; real files have a few hundred thousand

    // Places of the channels in files with 1 to 8 of them: left, right, middle, or - for deep tones, which are left out.
    private static readonly string[] Places = ["", "L", "LR", "LMR", "LRLR", "LMRLR", "LMRLR-", "LMRLRM-", "LMRLRLR-"];

    private readonly OggPackets packets;
    private readonly Block shortBlock, longBlock;
    private readonly (Block Block, VorbisMapping Mapping)[] modes;
    private readonly string places;

    // Blocks overlap, so each one is kept until the next is there.
    private float[][] values, valuesBefore;
    private Block? before;
    private readonly float[] mixed;

    public VorbisDecoder(byte[] file)
    {
        packets = new(file);
        var bits = packets.Bits;
        packets.Read();
        bits.Skip(11 * 8);
        int channels = bits.Read(8);
        Rate = bits.Read(32);
        bits.Skip(12 * 8);
        int shortPower = bits.Read(4), longPower = bits.Read(4);
        if (bits.IsOver || channels == 0 || channels >= Places.Length || Rate <= 0 || shortPower < 6 || longPower < shortPower || longPower > 13)
            throw new InvalidDataException("There is no Vorbis stream.");
        (shortBlock, longBlock) = (new(1 << shortPower), new(1 << longPower));
        places = Places[channels];
        values = [.. places.Select(_ => new float[longBlock.Frequencies])];
        valuesBefore = [.. values.Select(_ => new float[longBlock.Frequencies])];
        mixed = new float[longBlock.Frequencies];

        packets.Read();   // names and titles
        packets.Read();
        bits.Skip(7 * 8);
        modes = ReadModes(bits);
        if (bits.IsOver)
            throw new InvalidDataException("The head of the stream is cut off.");
    }

    /// <summary>1 or 2.</summary>
    public int Channels => Math.Min(places.Length, 2);

    /// <summary>Frames per second.</summary>
    public int Rate { get; }

    /// <summary>Number of frames in the stream. A small damaged file can claim years, but its packets have no room for them.</summary>
    public long Frames => Math.Min(packets.Frames, (long)packets.Count * longBlock.Frequencies);

    /// <summary>Writes the next frames, as far as there is room. Returns their number, which may be 0, or -1 at the end of the stream.</summary>
    public int Read(Span<short> samples)
    {
        do
        {
            if (!packets.Read())
                return -1;
        }
        while (packets.Bits.ReadFlag() || packets.Bits.IsOver);   // no sound

        var (block, mapping) = modes[packets.Bits.Read(BitReader.BitsFor(modes.Length - 1))];
        if (block == longBlock)
            packets.Bits.Skip(2);   // the sizes of the blocks around
        mapping.Read(packets.Bits, values, block.Frequencies);
        if (places.Length > Channels)
            MixToStereo(block.Frequencies);
        int frames = before is null ? 0 : Math.Min((before.Frequencies + block.Frequencies) / 2, samples.Length / Channels);
        for (int i = 0; i < Channels; i++)
        {
            block.Transform.Apply(values[i].AsSpan(0, block.Frequencies));
            if (before is null)
                continue;
            Mix(valuesBefore[i].AsSpan(0, before.Frequencies), values[i].AsSpan(0, block.Frequencies));
            for (int frame = 0; frame < frames; frame++)
                samples[frame * Channels + i] = (short)Math.Clamp(mixed[frame] * 32767, -32768, 32767);
        }

        before = block;
        (values, valuesBefore) = (valuesBefore, values);
        return frames;
    }

    private (Block, VorbisMapping)[] ReadModes(BitReader bits)
    {
        int mostValues = MostValues;
        var books = new VorbisBook[bits.Read(8) + 1];
        for (int i = 0; i < books.Length; i++)
            books[i] = new(bits, ref mostValues);
        bits.Skip(16 * (bits.Read(6) + 1));
        var floors = new VorbisFloor[bits.Read(6) + 1];
        for (int i = 0; i < floors.Length; i++)
            floors[i] = new(bits, books);
        var residues = new VorbisResidue[bits.Read(6) + 1];
        for (int i = 0; i < residues.Length; i++)
            residues[i] = new(bits, books);
        var mappings = new VorbisMapping[bits.Read(6) + 1];
        for (int i = 0; i < mappings.Length; i++)
            mappings[i] = new(bits, places.Length, longBlock.Frequencies, floors, residues);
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
    private void MixToStereo(int frequencies)
    {
        const float Middle = 0.7f;   // heard on both sides
        float volume = 1 / (places.Count('L') + Middle * places.Count('M'));
        for (int i = 0; i < frequencies; i++)
        {
            float left = 0, right = 0;
            for (int channel = 0; channel < places.Length; channel++)
            {
                float value = values[channel][i] * volume;
                left += places[channel] switch { 'L' => value, 'M' => value * Middle, _ => 0 };
                right += places[channel] switch { 'R' => value, 'M' => value * Middle, _ => 0 };
            }

            (values[0][i], values[1][i]) = (left, right);
        }
    }

    /// <summary>
    /// Fades from the second half of one block to the first half of the next. Their transforms leave out what is mirrored:
    /// the first half of the old values mirrors the end of its block, the second half of the new ones the beginning.
    /// </summary>
    private void Mix(ReadOnlySpan<float> old, ReadOnlySpan<float> next)
    {
        int middle = old.Length / 2, faded = Math.Min(old.Length, next.Length) / 2;
        float[] fade = (faded == longBlock.Frequencies / 2 ? longBlock : shortBlock).Fade;
        for (int i = 0; i < faded; i++)
        {
            float a = old[i], b = next[^(i + 1)], loud = fade[faded + i], quiet = fade[faded - 1 - i];
            mixed[middle + i] = -a * quiet - b * loud;
            mixed[middle - 1 - i] = b * quiet - a * loud;
        }

        for (int i = faded; i < middle; i++)
            mixed[middle - 1 - i] = -old[i];
        for (int i = faded; i < next.Length / 2; i++)
            mixed[middle + i] = -next[^(i + 1)];
    }

    /// <summary>What belongs to one of the two sizes of blocks.</summary>
    private sealed class Block(int frames)
    {
        public int Frequencies { get; } = frames / 2;

        public CosineTransform Transform { get; } = new(frames / 2);

        /// <summary>Volume of a block that fades in.</summary>
        public float[] Fade { get; } = [.. Enumerable.Range(0, frames / 2).Select(i =>
        {
            double rise = Math.Sin((i + 0.5) / frames * Math.PI);
            return (float)Math.Sin(rise * rise * Math.PI / 2);
        })];
    }
}

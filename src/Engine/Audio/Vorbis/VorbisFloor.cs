namespace Engine;

/// <summary>Reads the floor curve of a spectrum, its envelope: points on a logarithmic scale, with straight lines between them.</summary>
internal sealed class VorbisFloor
{
    private const int MaxPoints = 65;

    private static readonly int[] Ranges = [256, 128, 86, 64];   // of the heights, by multiplier
    private static readonly float[] Amplitudes = [.. Enumerable.Range(0, 256).Select(static i => (float)Math.Pow(10, (i - 255) * 7 / 256.0))];

    private readonly int[] partitions;   // the class of each
    private readonly PartitionClass[] classes;
    private readonly int multiplier;
    private readonly int range;

    // Of each point: its frequency, and its nearest neighbours among the points before it.
    private readonly int[] x;
    private readonly int[] lowNeighbour;
    private readonly int[] highNeighbour;

    private readonly int[] sorted;   // indices of the points, from the lowest frequency to the highest

    private readonly int[] y;
    private readonly bool[] isUsed;   // the others lie on the line between their neighbours

    public VorbisFloor(BitReader bits, VorbisCodebook[] books)
    {
        if (bits.Read(16) != 1)
            throw new InvalidDataException("Floor type 0, from before 2002, isn't supported.");
        partitions = new int[bits.Read(5)];
        for (int i = 0; i < partitions.Length; i++)
            partitions[i] = bits.Read(4);
        classes = new PartitionClass[partitions.DefaultIfEmpty(-1).Max() + 1];
        for (int i = 0; i < classes.Length; i++)
            classes[i] = new(bits, books);

        multiplier = bits.Read(2) + 1;
        range = Ranges[multiplier - 1];
        int width = bits.Read(4);
        List<int> points = [0, 1 << width];
        foreach (int partition in partitions)
            for (int i = 0; i < classes[partition].Points; i++)
                points.Add(bits.Read(width));
        if (points.Count > MaxPoints || points.Distinct().Count() < points.Count)
            throw new InvalidDataException("Several points of a floor have the same frequency.");

        x = [.. points];
        sorted = [.. Enumerable.Range(0, x.Length).OrderBy(i => x[i])];
        lowNeighbour = [.. x.Select((place, i) => Enumerable.Range(0, i).Where(p => x[p] < place).OrderBy(p => x[p]).LastOrDefault())];
        highNeighbour = [.. x.Select((place, i) => Enumerable.Range(0, i).Where(p => x[p] > place).OrderBy(p => x[p]).FirstOrDefault())];
        y = new int[x.Length];
        isUsed = new bool[x.Length];
    }

    /// <summary>Fills in the amplitude of each frequency. Returns false if all are silent.</summary>
    public bool Read(BitReader bits, Span<float> curve)
    {
        if (!bits.ReadFlag())
            return false;
        int width = BitReader.BitsFor(range - 1);
        (y[0], y[1]) = (bits.Read(width), bits.Read(width));
        int point = 2;
        foreach (int partition in partitions)
            point += classes[partition].Read(bits, y.AsSpan(point));
        if (bits.IsOver)
            return false;

        isUsed[0] = isUsed[1] = true;
        for (int i = 2; i < point; i++)
            Unwrap(i);
        Render(curve);
        return true;
    }

    /// <summary>Replaces the residual that was read for a point by its height. The prediction lies on the line between its neighbours.</summary>
    private void Unwrap(int point)
    {
        var (low, high, residual) = (lowNeighbour[point], highNeighbour[point], y[point]);
        int rise = y[high] - y[low];
        int change = Math.Abs(rise) * (x[point] - x[low]) / (x[high] - x[low]);
        int predicted = y[low] + (rise < 0 ? -change : change);
        isUsed[point] = residual != 0;
        y[point] = predicted;
        if (residual == 0)
            return;

        // Small residuals alternate between up and down. Once the room on one side is used up, they go on in the other.
        isUsed[low] = isUsed[high] = true;
        int above = range - predicted;
        if (residual >= 2 * Math.Min(above, predicted))
            y[point] += above > predicted ? residual - predicted : above - residual - 1;
        else
            y[point] += residual % 2 == 0 ? residual / 2 : -(residual + 1) / 2;
    }

    private void Render(Span<float> curve)
    {
        var (fromX, fromY) = (0, y[0] * multiplier);
        foreach (int point in sorted.AsSpan(1))
        {
            if (!isUsed[point] || fromX >= curve.Length)
                continue;
            var (toX, toY) = (x[point], y[point] * multiplier);
            RenderLine(curve[fromX..Math.Min(toX, curve.Length)], fromY, toY - fromY, toX - fromX);
            (fromX, fromY) = (toX, toY);
        }

        if (fromX < curve.Length)
            curve[fromX..].Fill(Amplitudes[fromY]);
    }

    /// <summary>Bresenham's line algorithm, with the same rounding as in the encoder.</summary>
    private static void RenderLine(Span<float> curve, int height, int rise, int length)
    {
        int step = rise / length, rest = Math.Abs(rise % length), error = 0;
        for (int i = 0; i < curve.Length; i++)
        {
            curve[i] = Amplitudes[height];
            height += step;
            error += rest;
            if (error >= length)
            {
                error -= length;
                height += Math.Sign(rise);
            }
        }
    }

    /// <summary>How the points of a partition are coded.</summary>
    private sealed class PartitionClass
    {
        private readonly int subclassBits;
        private readonly VorbisCodebook? masterBook;   // chooses a subclass, and with it a codebook, for each point
        private readonly VorbisCodebook?[] books;

        public PartitionClass(BitReader bits, VorbisCodebook[] all)
        {
            Points = bits.Read(3) + 1;
            subclassBits = bits.Read(2);
            masterBook = subclassBits > 0 ? all[bits.Read(8)] : null;
            books = new VorbisCodebook?[1 << subclassBits];
            for (int i = 0; i < books.Length; i++)
                books[i] = bits.Read(8) is > 0 and var number ? all[number - 1] : null;
        }

        public int Points { get; }

        public int Read(BitReader bits, Span<int> y)
        {
            int subclasses = masterBook?.Read(bits) ?? 0;
            for (int i = 0; i < Points; i++, subclasses >>= subclassBits)
                y[i] = books[subclasses & (books.Length - 1)]?.Read(bits) ?? 0;
            return Points;
        }
    }
}

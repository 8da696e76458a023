namespace Engine;

/// <summary>Reads the rough shape of a spectrum: lines from point to point that say how loud each frequency is.</summary>
internal sealed class VorbisFloor
{
    private const int MostPoints = 65;

    private static readonly int[] Ranges = [256, 128, 86, 64];
    private static readonly float[] Loudness = [.. Enumerable.Range(0, 256).Select(static i => (float)Math.Pow(10, (i - 255) * 7 / 256.0))];

    private readonly int[] groups;   // the kind of each group of points
    private readonly Kind[] kinds;
    private readonly int heightStep;
    private readonly int range;

    // Frequency of each point, its neighbours among the points before it, and the order of all by frequency.
    private readonly int[] places;
    private readonly int[] below;
    private readonly int[] above;
    private readonly int[] order;

    private readonly int[] heights;
    private readonly bool[] isBend;   // the others lie on the line between their neighbours

    public VorbisFloor(BitReader bits, VorbisBook[] books)
    {
        if (bits.Read(16) != 1)
            throw new InvalidDataException("Files from before 2002 have another kind of floor, which isn't read.");
        groups = new int[bits.Read(5)];
        for (int i = 0; i < groups.Length; i++)
            groups[i] = bits.Read(4);
        kinds = new Kind[groups.DefaultIfEmpty(-1).Max() + 1];
        for (int i = 0; i < kinds.Length; i++)
            kinds[i] = new(bits, books);

        heightStep = bits.Read(2) + 1;
        range = Ranges[heightStep - 1];
        int width = bits.Read(4);
        List<int> points = [0, 1 << width];
        foreach (int group in groups)
            for (int i = 0; i < kinds[group].Points; i++)
                points.Add(bits.Read(width));
        if (points.Count > MostPoints || points.Distinct().Count() < points.Count)
            throw new InvalidDataException("Points of a floor lie on each other.");

        places = [.. points];
        order = [.. Enumerable.Range(0, places.Length).OrderBy(i => places[i])];
        below = [.. places.Select((place, i) => Enumerable.Range(0, i).Where(p => places[p] < place).OrderBy(p => places[p]).LastOrDefault())];
        above = [.. places.Select((place, i) => Enumerable.Range(0, i).Where(p => places[p] > place).OrderBy(p => places[p]).FirstOrDefault())];
        (heights, isBend) = (new int[places.Length], new bool[places.Length]);
    }

    /// <summary>Fills in how loud each frequency is. Returns false if all are silent.</summary>
    public bool Read(BitReader bits, Span<float> loudness)
    {
        if (!bits.ReadFlag())
            return false;
        int width = BitReader.BitsFor(range - 1);
        (heights[0], heights[1]) = (bits.Read(width), bits.Read(width));
        int point = 2;
        foreach (int group in groups)
            point += kinds[group].Read(bits, heights.AsSpan(point));
        if (bits.IsOver)
            return false;

        isBend[0] = isBend[1] = true;
        for (int i = 2; i < point; i++)
            Place(i);
        Draw(loudness);
        return true;
    }

    /// <summary>Replaces what was read for a point, its distance from the line between its neighbours, by its height.</summary>
    private void Place(int point)
    {
        var (left, right, distance) = (below[point], above[point], heights[point]);
        int rise = heights[right] - heights[left];
        int along = Math.Abs(rise) * (places[point] - places[left]) / (places[right] - places[left]);
        int height = heights[left] + (rise < 0 ? -along : along);
        isBend[point] = distance != 0;
        if (distance != 0)
        {
            // Small distances alternate between up and down. Once one side is used up, they go on in the other.
            isBend[left] = isBend[right] = true;
            int room = range - height;
            height += distance >= 2 * Math.Min(room, height) ? room > height ? distance - height : room - distance - 1
                : distance % 2 == 0 ? distance / 2 : -(distance + 1) / 2;
        }

        heights[point] = height;
    }

    private void Draw(Span<float> loudness)
    {
        var (place, height) = (0, heights[0] * heightStep);
        foreach (int point in order.AsSpan(1))
        {
            if (!isBend[point] || place >= loudness.Length)
                continue;
            var (nextPlace, nextHeight) = (places[point], heights[point] * heightStep);
            DrawLine(loudness[place..Math.Min(nextPlace, loudness.Length)], height, nextHeight - height, nextPlace - place);
            (place, height) = (nextPlace, nextHeight);
        }

        if (place < loudness.Length)
            loudness[place..].Fill(Loudness[height]);
    }

    /// <summary>Draws with whole numbers, as the encoder did.</summary>
    private static void DrawLine(Span<float> loudness, int height, int rise, int length)
    {
        int step = rise / length, rest = Math.Abs(rise % length), error = 0;
        for (int i = 0; i < loudness.Length; i++)
        {
            loudness[i] = Loudness[height];
            height += step;
            error += rest;
            if (error >= length)
            {
                error -= length;
                height += Math.Sign(rise);
            }
        }
    }

    /// <summary>How a group of points is written.</summary>
    private sealed class Kind
    {
        private readonly int width;
        private readonly VorbisBook? choices;   // of one of the books for each point
        private readonly VorbisBook?[] books;

        public Kind(BitReader bits, VorbisBook[] all)
        {
            Points = bits.Read(3) + 1;
            width = bits.Read(2);
            choices = width > 0 ? all[bits.Read(8)] : null;
            books = new VorbisBook?[1 << width];
            for (int i = 0; i < books.Length; i++)
                books[i] = bits.Read(8) is > 0 and var number ? all[number - 1] : null;
        }

        public int Points { get; }

        public int Read(BitReader bits, Span<int> heights)
        {
            int choice = choices?.Read(bits) ?? 0;
            for (int i = 0; i < Points; i++, choice >>= width)
                heights[i] = books[choice & (books.Length - 1)]?.Read(bits) ?? 0;
            return Points;
        }
    }
}

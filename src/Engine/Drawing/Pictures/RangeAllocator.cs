namespace Engine;

/// <summary>A first-fit allocator of ranges within a length, such as shelves within the height of a texture.</summary>
internal sealed class RangeAllocator(int length)
{
    private readonly List<(int Start, int End)> ranges = [];   // allocated, and sorted

    public bool IsEmpty => ranges.Count == 0;

    /// <summary>Returns the start of the first gap of this size, or null.</summary>
    public int? Find(int size) => FindGap(size)?.Start;

    /// <summary>Allocates a range in the first gap of this size, and returns its start. Returns null if there is none.</summary>
    public int? Allocate(int size)
    {
        if (FindGap(size) is not { } gap)
            return null;
        ranges.Insert(gap.Index, (gap.Start, gap.Start + size));
        return gap.Start;
    }

    public void Free(int start) => ranges.RemoveAll(range => range.Start == start);

    private (int Index, int Start)? FindGap(int size)
    {
        int start = 0;
        for (int i = 0; i < ranges.Count; i++)
        {
            if (ranges[i].Start - start >= size)
                return (i, start);
            start = ranges[i].End;
        }

        return length - start >= size ? (ranges.Count, start) : null;
    }
}

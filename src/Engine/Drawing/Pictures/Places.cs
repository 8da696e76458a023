namespace Engine;

/// <summary>Divides a length into places that can be taken and freed, such as the height of a texture into shelves.</summary>
internal sealed class Places(int length)
{
    private readonly List<(int Start, int End)> taken = [];   // in their order

    public bool IsEmpty => taken.Count == 0;

    /// <summary>Returns the start of the first free place of this size, or null.</summary>
    public int? Find(int size) => FindGap(size)?.Start;

    /// <summary>Takes the first free place of this size, and returns its start. Returns null if there is none.</summary>
    public int? Take(int size)
    {
        if (FindGap(size) is not { } gap)
            return null;
        taken.Insert(gap.Index, (gap.Start, gap.Start + size));
        return gap.Start;
    }

    public void Free(int start) => taken.RemoveAll(place => place.Start == start);

    private (int Index, int Start)? FindGap(int size)
    {
        int start = 0;
        for (int i = 0; i < taken.Count; i++)
        {
            if (taken[i].Start - start >= size)
                return (i, start);
            start = taken[i].End;
        }

        return length - start >= size ? (taken.Count, start) : null;
    }
}

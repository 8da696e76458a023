namespace ChartMaker;

/// <summary>Measures the density of notes in a sliding window of two seconds, so that a burst is noticed, but a single quick pair doesn't matter.</summary>
internal static class Density
{
    private const double Window = 2;

    /// <summary>Returns the number of notes per second where they are densest.</summary>
    public static double Peak(List<ChartNote> notes)
    {
        int most = 0;
        for (int first = 0, next = 0; first < notes.Count; first++)
        {
            while (next < notes.Count && notes[next].Time < notes[first].Time + Window - 0.001)
                next++;
            most = Math.Max(most, next - first);
        }

        return most / Window;
    }

    /// <summary>Returns whether one more note at this time stays within the limit.</summary>
    public static bool HasRoom(List<ChartNote> notes, double time, double limit)
    {
        var near = notes.Where(note => Math.Abs(note.Time - time) < Window).Append(new(time, 0, 0, 0)).OrderBy(note => note.Time).ToList();
        return Peak(near) <= limit;
    }
}

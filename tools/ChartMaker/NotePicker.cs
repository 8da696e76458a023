namespace ChartMaker;

/// <summary>Chooses which of the sung notes are played: the heaviest first, and none too near another.</summary>
internal sealed class NotePicker(Difficulty difficulty, Bars bars)
{
    // A thumb needs a moment between letting go and the next note.
    private const double Release = 0.12;

    public List<ChartNote> Pick(List<SungNote> sung)
    {
        var picked = new List<ChartNote>();
        foreach (var note in sung.OrderByDescending(note => bars.Weight(note.Time)).ThenByDescending(note => note.Length >= difficulty.Hold).ThenBy(note => note.Time))
        {
            if (picked.TrueForAll(other => Math.Abs(other.Time - note.Time) >= difficulty.Gap - 0.001) && Density.HasRoom(picked, note.Time, difficulty.Density))
                picked.Add(new(note.Time, note.Length >= difficulty.Hold ? note.Length : 0, note.Pitch, bars.Weight(note.Time)));
        }

        picked.Sort((a, b) => a.Time.CompareTo(b.Time));
        return difficulty.Fills ? Fill(picked) : ShortenHolds(picked);
    }

    private static List<ChartNote> ShortenHolds(List<ChartNote> notes) =>
        [.. notes.Select((note, i) => note.Hold > 0 && i + 1 < notes.Count ? note with { Hold = Math.Min(note.Hold, notes[i + 1].Time - note.Time) - Release } : note)];

    /// <summary>Lets the free thumb tap the beat under long notes, and leads on where the singer takes a breath.</summary>
    private List<ChartNote> Fill(List<ChartNote> notes)
    {
        var filled = ShortenHolds(notes);
        for (int i = 0; i + 1 < notes.Count; i++)
        {
            var (from, to) = (notes[i], notes[i + 1]);
            double beat = bars.At(from.Time).BeatLength, step = from.Hold > 0 ? beat : beat / 2;
            if (to.Time - from.Time > 4 * beat + 0.01)
                continue;
            for (double at = from.Time + step; at < to.Time - step * 0.9; at += step)
                if (Density.HasRoom(filled, at, difficulty.Density))
                    filled.Add(new(at, 0, from.Pitch + (int)((to.Pitch - from.Pitch) * (at - from.Time) / (to.Time - from.Time)), 0));
        }

        filled.Sort((a, b) => a.Time.CompareTo(b.Time));
        return filled;
    }
}

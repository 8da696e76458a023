namespace ChartMaker;

/// <summary>Chooses which of the sung notes are played, greedily: the heaviest first, and none too close to another one.</summary>
internal sealed class NotePicker
{
    // A thumb needs a moment between letting go and the next note.
    private const double Release = 0.12;

    // Beats. Longer rests belong to the other singer.
    private const double LongestFill = 4;

    // In beats. Taps are moved by less than this to a note of the band, which may swing.
    private const double Swing = 0.2;

    // In seconds. Times in the file are rounded.
    private const double Rounding = 0.001;

    private readonly Difficulty difficulty;
    private readonly Bars bars;
    private readonly List<double> onsets;
    private readonly List<SungNote> sung;
    private readonly double density;

    /// <param name="onsets">Times at which the band plays a note, in order.</param>
    /// <param name="sung">Notes of one singer.</param>
    public NotePicker(Difficulty difficulty, Bars bars, List<double> onsets, List<SungNote> sung)
    {
        this.difficulty = difficulty;
        this.bars = bars;
        this.onsets = onsets;
        this.sung = sung;
        double peak = Density.Peak([.. sung.Select(note => new ChartNote(note.Time, 0, note.Pitch, 0))]);
        density = Math.Min(difficulty.Density, difficulty.Share * peak);
    }

    public List<ChartNote> Pick()
    {
        var picked = new List<ChartNote>();
        foreach (var note in sung.OrderByDescending(note => bars.Weight(note.Time)).ThenByDescending(note => bars.Pull(note.Time)).ThenBy(note => note.Time))
        {
            if (picked.TrueForAll(other => Math.Abs(other.Time - note.Time) >= difficulty.Gap - 0.001) && Density.HasRoom(picked, note.Time, density))
                picked.Add(new(note.Time, note.Length >= difficulty.Hold ? note.Length : 0, note.Pitch, bars.Weight(note.Time)));
        }

        picked.Sort((a, b) => a.Time.CompareTo(b.Time));
        picked = [.. picked.Select((note, i) => i + 1 < picked.Count ? EndBefore(note, picked[i + 1].Time) : note)];
        if (difficulty.Fill > 0)
            Fill(picked);
        return picked;
    }

    private static ChartNote EndBefore(ChartNote note, double next) =>
        note.Hold > 0 ? note with { Hold = Math.Min(note.Hold, next - note.Time) - Release } : note;

    /// <summary>
    /// Adds taps on the beat during holds, for the free thumb, and in short rests of the singer.
    /// The band plays a note at each of them, so that every tap is heard.
    /// </summary>
    private void Fill(List<ChartNote> notes)
    {
        foreach (var (from, to) in notes.Zip(notes.Skip(1)).ToList())
        {
            double beat = bars.At(from.Time).BeatLength, step = beat * (from.Hold > 0 ? 1 : difficulty.Fill);
            if (to.Time - from.Time > (LongestFill * beat) + 0.01)
                continue;

            // Alternates with a neighbouring pitch, because it is no fun to tap on one lane all the time.
            int neighbour = from.Pitch + (to.Pitch < from.Pitch ? -2 : 2);
            for (int i = 1; from.Time + (i * step) < to.Time - (step * 0.9); i++)
                if (FindOnset(from.Time + (i * step), Swing * beat) is { } time && Density.HasRoom(notes, time, density))
                    notes.Add(new(time, 0, i % 2 == 0 ? from.Pitch : neighbour, 0));
        }

        notes.Sort((a, b) => a.Time.CompareTo(b.Time));
    }

    private double? FindOnset(double time, double within)
    {
        double nearest = onsets.DefaultIfEmpty(double.NegativeInfinity).MinBy(onset => Math.Abs(onset - time)), late = Math.Abs(nearest - time);
        return late >= within ? null : late < Rounding ? time : nearest;
    }
}

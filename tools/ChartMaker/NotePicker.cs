namespace ChartMaker;

/// <summary>Chooses which of the sung notes are played: the heaviest first, and none too close to another one.</summary>
internal sealed class NotePicker
{
    // A thumb needs a moment between letting go and the next note.
    private const double Release = 0.12;

    // Beats. Longer rests belong to the other singer.
    private const double LongestFill = 4;

    // Beats. Where the band swings, so do the taps.
    private const double Swing = 0.2;

    // Seconds, of written times.
    private const double Rounding = 0.001;

    private readonly Difficulty difficulty;
    private readonly Bars bars;
    private readonly List<double> onsets;
    private readonly List<SungNote> sung;
    private readonly double density;

    /// <param name="difficulty">What may be asked.</param>
    /// <param name="bars">Of the song.</param>
    /// <param name="onsets">Of the band, in order.</param>
    /// <param name="sung">By one singer.</param>
    public NotePicker(Difficulty difficulty, Bars bars, List<double> onsets, List<SungNote> sung)
    {
        (this.difficulty, this.bars, this.onsets, this.sung) = (difficulty, bars, onsets, sung);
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

    /// <summary>Lets the free thumb tap the beat under long notes, and leads on where the singer takes a breath. As nobody sings there, the band must answer.</summary>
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
        double nearest = onsets.MinBy(onset => Math.Abs(onset - time)), late = Math.Abs(nearest - time);
        return late >= within ? null : late < Rounding ? time : nearest;
    }
}

namespace ChartMaker;

/// <summary>Bar of a song, with times in seconds.</summary>
internal readonly record struct Bar(double Start, double BeatLength, int Beats, int Bpm)
{
    public double End => Start + Beats * BeatLength;
}

/// <summary>Finds out where in its bar a moment lies.</summary>
internal sealed class Bars
{
    private readonly List<Bar> bars = [];

    public Bars(SungSong song)
    {
        for (int i = 0; i < song.Tempos.Count; i++)
        {
            var tempo = song.Tempos[i];
            double beat = 60 / tempo.Bpm, end = i + 1 < song.Tempos.Count ? song.Tempos[i + 1].Time : song.Length;
            for (double at = tempo.Time; at < end - beat / 2; at += tempo.BeatsPerBar * beat)
                bars.Add(new(at, beat, tempo.BeatsPerBar, (int)Math.Round(tempo.Bpm)));
        }
    }

    public IReadOnlyList<Bar> All => bars;

    public Bar At(double time) => bars[IndexAt(time)];

    public int IndexAt(double time)
    {
        // Times are rounded in files, so a note on a bar line may seem to lie just before it.
        int next = bars.FindIndex(bar => bar.Start > time + 0.01);
        return next < 0 ? bars.Count - 1 : Math.Max(0, next - 1);
    }

    /// <summary>Returns the metrical weight of a moment: 4 at the bar line, 3 in the middle of a bar, 2 on other beats, 1 on off-beats, 0 elsewhere.</summary>
    public int Weight(double time)
    {
        var bar = At(time);
        double beat = (time - bar.Start) / bar.BeatLength;
        if (!IsWhole(beat))
            return IsWhole(beat * 2) ? 1 : 0;
        int number = (int)Math.Round(beat);
        return number == 0 ? 4 : number * 2 == bar.Beats ? 3 : 2;
    }

    /// <summary>
    /// Returns how strongly a moment leads to the next heavy one. This decides between notes
    /// of equal weight, so every bar is thinned out in the same way.
    /// </summary>
    public double Pull(double time) => (time - At(time).Start) / At(time).BeatLength % 2;

    private static bool IsWhole(double beats) => Math.Abs(beats - Math.Round(beats)) < 0.03;
}

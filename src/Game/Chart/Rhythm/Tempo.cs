namespace LanternBeat.Chart.Rhythm;

/// <summary>Constant tempo of a song, with the phase of its beats.</summary>
/// <param name="Beat">Seconds from one beat to the next.</param>
/// <param name="First">Time of the first beat in seconds, which is less than a beat.</param>
internal readonly record struct Tempo(double Beat, double First)
{
    private const int Slowest = 75;
    private const int Fastest = 190;
    private const int FastestBeat = 165;   // of faster music, every other beat counts
    private const double Window = 12;   // seconds in which a roughly estimated tempo doesn't drift off the beat
    private const double BeatTolerance = 0.03;   // seconds around a beat in which an onset belongs to it

    /// <summary>Returns the tempo whose beats meet the most and strongest onsets.</summary>
    public static Tempo Of(RhythmData data)
    {
        double estimate = Enumerable.Range(Slowest * 4, (Fastest - Slowest) * 4).Select(static i => i / 4.0).MaxBy(bpm => Fit(data, bpm, Window));
        double exact = Enumerable.Range(-40, 81).Select(i => estimate + (i / 100.0)).MaxBy(bpm => Fit(data, bpm, double.PositiveInfinity));
        double beat = 60 / (exact > FastestBeat ? exact / 2 : exact);
        double first = Enumerable.Range(0, (int)(beat * 1000)).Select(static i => i / 1000.0).MaxBy(time => OnBeats(data, new(beat, time)));
        return new(beat, first);
    }

    /// <summary>Returns 1 on a beat and 0 halfway between two.</summary>
    public double Weight(double time) => Math.Pow(0.5 + (0.5 * Math.Cos(Math.Tau * (time - First) / Beat)), 2);

    /// <summary>Returns how well onsets fit a tempo. Off-beats can be as strong as beats and cancel them out, so half beats count too.</summary>
    private static double Fit(RhythmData data, double bpm, double window)
    {
        double fit = 0;
        for (int first = 0, end; first < data.onsets.Count; first = end)
        {
            for (end = first + 1; end < data.onsets.Count && data.onsets[end] - data.onsets[first] < window;)
                end++;
            fit += PhasorSum(data, bpm, first, end) + PhasorSum(data, 2 * bpm, first, end);
        }

        return fit;
    }

    /// <summary>Adds up the onsets as phasors that turn once per beat. At the right tempo, they all have the same phase.</summary>
    private static double PhasorSum(RhythmData data, double bpm, int first, int end)
    {
        double x = 0, y = 0;
        for (int i = first; i < end; i++)
        {
            var (sin, cos) = Math.SinCos(Math.Tau * data.onsets[i] * bpm / 60);
            x += data.sounds[i].Strength * cos;
            y += data.sounds[i].Strength * sin;
        }

        return Math.Sqrt((x * x) + (y * y));
    }

    /// <summary>Returns how strong the onsets on the beats are. Low ones count more, because the bass keeps the beat.</summary>
    private static double OnBeats(RhythmData data, Tempo tempo)
    {
        double all = 0;
        for (int i = 0; i < data.onsets.Count; i++)
        {
            double distance = Math.Abs(Math.IEEERemainder(data.onsets[i] - tempo.First, tempo.Beat));
            if (distance < BeatTolerance)
                all += data.sounds[i].Strength * Math.Pow(0.5, data.sounds[i].Pitch) * (1 - (distance / BeatTolerance));
        }

        return all;
    }
}

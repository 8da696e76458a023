namespace SongMaker;

/// <summary>Rides the fader of a voice: levels the loudness of its notes, since the band would mask the quiet ones.</summary>
internal static class Fader
{
    private const double Evenness = 0.8;   // share of a difference that is removed; the rest is expression
    private const double MaxChange = 9;    // in dB
    private const double Smoothing = 0.015;    // time constant of the gain, in seconds

    public static void Ride(Sound voice, List<SungNote> notes)
    {
        double[] power = PowerOf(voice);
        var sung = notes.ConvertAll(note => (Start: (int)(note.Time * Sound.Rate), Loudness: Mastering.Lufs(MeanOf(power, note))));
        double median = sung.Select(note => note.Loudness).Order().ElementAt(sung.Count / 2);

        float gain = 1, step = (float)(1 / (Smoothing * Sound.Rate));
        for (int i = 0, next = 0; i < voice.Frames; i++)
        {
            while (next < sung.Count && sung[next].Start <= i)
                next++;
            float target = next == 0 ? 1 : Sound.Gain(Math.Clamp((median - sung[next - 1].Loudness) * Evenness, -MaxChange, MaxChange));
            gain += (target - gain) * step;
            (voice.Left[i], voice.Right[i]) = (voice.Left[i] * gain, voice.Right[i] * gain);
        }
    }

    /// <summary>Ducks a voice while the first voice sings, too.</summary>
    public static void Duck(Sound voice, IEnumerable<SungNote> first, int percent)
    {
        float[] sung = Envelope(first, voice.Frames);
        for (int i = 0; i < voice.Frames; i++)
        {
            float gain = 1 - (percent / 100f * sung[i]);
            (voice.Left[i], voice.Right[i]) = (voice.Left[i] * gain, voice.Right[i] * gain);
        }
    }

    /// <summary>Returns the envelope of the singing for each frame: 1 while somebody sings, 0 in rests, with attack and release.</summary>
    public static float[] Envelope(IEnumerable<SungNote> notes, int frames)
    {
        const int before = Sound.Rate / 30;
        float[] sung = new float[frames];
        foreach (var note in notes)
            Array.Fill(sung, 1, Math.Max(0, (int)(note.Time * Sound.Rate) - before), (int)(note.Length * Sound.Rate));

        float now = 0;
        for (int i = 0; i < frames; i++)
            sung[i] = now += (sung[i] - now) / (sung[i] > now ? 0.05f : 0.25f) / Sound.Rate;
        return sung;
    }

    private static double MeanOf(double[] power, SungNote note)
    {
        int start = (int)(note.Time * Sound.Rate), end = Math.Min(power.Length, start + Math.Max(1, (int)(note.Length * Sound.Rate)));
        return power.AsSpan(start, end - start).ToArray().Average();
    }

    /// <summary>Returns the K-weighted power of both channels together.</summary>
    private static double[] PowerOf(Sound voice)
    {
        double[] power = new double[voice.Frames];
        foreach (float[] side in new[] { voice.Left, voice.Right })
        {
            var (head, low) = (Mastering.KWeightingShelf(), Mastering.KWeightingHighPass());
            for (int i = 0; i < power.Length; i++)
            {
                double x = low.Next(head.Next(side[i]));
                power[i] += x * x;
            }
        }

        return power;
    }
}

namespace SongMaker;

/// <summary>Evens out the loudness of sung notes. Some of them are much quieter than others, and the band would drown them out.</summary>
internal static class Fader
{
    private const double Evenness = 0.8;   // share of a difference that is removed; the rest is expression
    private const double Most = 9;         // largest change in dB
    private const double Glide = 0.015;    // seconds in which the volume changes

    public static void Ride(Sound voice, List<SungNote> notes)
    {
        double[] power = PowerOf(voice);
        var sung = notes.ConvertAll(note => (Start: (int)(note.Time * Sound.Rate), Loudness: Mastering.Lufs(MeanOf(power, note))));
        double usual = sung.Select(note => note.Loudness).Order().ElementAt(sung.Count / 2);

        float gain = 1, step = (float)(1 / (Glide * Sound.Rate));
        for (int i = 0, next = 0; i < voice.Frames; i++)
        {
            while (next < sung.Count && sung[next].Start <= i)
                next++;
            float wanted = next == 0 ? 1 : Sound.Db(Math.Clamp((usual - sung[next - 1].Loudness) * Evenness, -Most, Most));
            gain += (wanted - gain) * step;
            (voice.Left[i], voice.Right[i]) = (voice.Left[i] * gain, voice.Right[i] * gain);
        }
    }

    /// <summary>Makes a voice quieter where the first voice sings, too.</summary>
    public static void GiveWay(Sound voice, IEnumerable<SungNote> first, int percent)
    {
        float[] sung = Follow(first, voice.Frames);
        for (int i = 0; i < voice.Frames; i++)
        {
            float gain = 1 - (percent / 100f * sung[i]);
            (voice.Left[i], voice.Right[i]) = (voice.Left[i] * gain, voice.Right[i] * gain);
        }
    }

    /// <summary>Returns a value for each frame: 1 while somebody sings, 0 in rests, with smooth changes between them.</summary>
    public static float[] Follow(IEnumerable<SungNote> notes, int frames)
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

    /// <summary>Returns the power of both sides together, weighted like the human ear.</summary>
    private static double[] PowerOf(Sound voice)
    {
        double[] power = new double[voice.Frames];
        foreach (float[] side in new[] { voice.Left, voice.Right })
        {
            var (head, low) = (Mastering.HeadFilter(), Mastering.LowFilter());
            for (int i = 0; i < power.Length; i++)
            {
                double x = low.Next(head.Next(side[i]));
                power[i] += x * x;
            }
        }

        return power;
    }
}

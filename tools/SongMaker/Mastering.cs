namespace SongMaker;

/// <summary>Brings recordings to the same loudness.</summary>
public static class Mastering
{
    /// <summary>Evens out loud and quiet passages.</summary>
    public static void Compress(Sound sound, double thresholdDb, double ratio, double attack = 0.01, double release = 0.15)
    {
        double level = 0, up = 1 - Math.Exp(-1 / (attack * Sound.Rate)), down = 1 - Math.Exp(-1 / (release * Sound.Rate));
        for (int i = 0; i < sound.Frames; i++)
        {
            double peak = Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]));
            level += (peak - level) * (peak > level ? up : down);
            double over = (20 * Math.Log10(level + 1e-9)) - thresholdDb;
            if (over <= 0)
                continue;
            float gain = Sound.Db(-over * (1 - (1 / ratio)));
            sound.Left[i] *= gain;
            sound.Right[i] *= gain;
        }
    }

    /// <summary>Returns the loudness in LUFS (ITU-R BS.1770, with its two gates).</summary>
    public static double Loudness(Sound sound)
    {
        const int hop = Sound.Rate / 10;
        double[] hops = new double[sound.Frames / hop];
        foreach (float[] side in new[] { sound.Left, sound.Right })
        {
            var (head, low) = (HeadFilter(), LowFilter());
            for (int i = 0; i < hops.Length * hop; i++)
            {
                double x = low.Next(head.Next(side[i]));
                hops[i / hop] += x * x / hop;
            }
        }

        var blocks = Enumerable.Range(0, Math.Max(hops.Length - 3, 0)).Select(i => hops[i..(i + 4)].Average()).Where(power => Lufs(power) > -70).ToList();
        double gate = Lufs(blocks.Average()) - 10;
        return Lufs(blocks.Where(power => Lufs(power) > gate).Average());
    }

    /// <summary>The two filters of ITU-R BS.1770 weight sound like the human ear. This one imitates the head, the other one reduces low tones.</summary>
    public static Filter HeadFilter() => Filter.Raw(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);

    public static Filter LowFilter() => Filter.Raw(1, -2, 1, -1.99004745483398, 0.99007225036621);

    public static double Lufs(double power) => -0.691 + (10 * Math.Log10(power + 1e-12));

    /// <summary>Brings the sound to a loudness. Peaks stay below the ceiling, because the volume is lowered just before them.</summary>
    public static void Finish(Sound sound, double lufs, double ceilingDb)
    {
        float ceiling = Sound.Db(ceilingDb);

        // Limiting lowers the loudness a little, so this is done several times.
        for (int round = 0; round < 3; round++)
        {
            float gain = Sound.Db(lufs - Loudness(sound));
            sound.Each(x => x * gain, x => x * gain);
            Limit(sound, ceiling);
        }
    }

    private static void Limit(Sound sound, float ceiling)
    {
        const int ahead = 144; // 3 ms
        float[] need = new float[sound.Frames + (2 * ahead)];
        Array.Fill(need, 1f);
        for (int i = 0; i < sound.Frames; i++)
        {
            float peak = Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]));
            if (peak > ceiling)
                need[i + ahead] = ceiling / peak;
        }

        // The gain is smoothed over the look-ahead, so it never jumps.
        float[] low = FindLowest(need, 2 * ahead);
        double sum = low[ahead..(2 * ahead)].Sum(x => (double)x);
        for (int i = 0; i < sound.Frames; i++)
        {
            float gain = (float)(sum / ahead);
            sound.Left[i] = Math.Clamp(sound.Left[i] * gain, -ceiling, ceiling);
            sound.Right[i] = Math.Clamp(sound.Right[i] * gain, -ceiling, ceiling);
            if (i + (2 * ahead) < low.Length)
                sum += low[i + (2 * ahead)] - low[i + ahead];
        }
    }

    /// <summary>Returns the lowest value in the window before each place. After a low value, it rises again slowly.</summary>
    private static float[] FindLowest(float[] values, int window)
    {
        float[] lowest = new float[values.Length];
        var candidates = new LinkedList<int>();
        float now = 1;
        for (int i = 0; i < values.Length; i++)
        {
            while (candidates.Last is { } last && values[last.Value] >= values[i])
                candidates.RemoveLast();
            candidates.AddLast(i);
            if (candidates.First!.Value < i - window)
                candidates.RemoveFirst();
            float target = values[candidates.First!.Value];
            now = target < now ? target : now + ((target - now) * 0.0004f);
            lowest[i] = now;
        }

        return lowest;
    }
}

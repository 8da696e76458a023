/*
 * Evens out the dynamics of a sound, measures its loudness and brings it to a target level.
 * Compress and Finish change the samples in place. Finish alternates between Loudness, from which
 * it derives a gain, and Limit, which smooths the gain curve that SlidingMinimum returns. Fader
 * uses the K-weighting filters and Lufs as well.
 */
namespace SongMaker;

/// <summary>Compressor, loudness meter and limiter.</summary>
public static class Mastering
{
    /// <summary>Compresses the dynamic range above a threshold.</summary>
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
            // Both channels get the same gain, so the stereo balance stays. With a ratio of 3, a
            // level 6 dB over the threshold is lowered by 4 dB and ends 2 dB over it.
            float gain = Sound.Gain(-over * (1 - (1 / ratio)));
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
            var (head, low) = (KWeightingShelf(), KWeightingHighPass());
            for (int i = 0; i < hops.Length * hop; i++)
            {
                double x = low.Next(head.Next(side[i]));
                // Adds up to the mean power of 100 ms, summed over both channels. A last
                // incomplete hop is left out.
                hops[i / hop] += x * x / hop;
            }
        }

        // Four hops make a block of 400 ms, and a new block starts every 100 ms. At least one
        // block must be louder than -70 LUFS, since the average of an empty list throws.
        var blocks = Enumerable.Range(0, Math.Max(hops.Length - 3, 0)).Select(i => hops[i..(i + 4)].Average()).Where(power => Lufs(power) > -70).ToList();
        double gate = Lufs(blocks.Average()) - 10;
        return Lufs(blocks.Where(power => Lufs(power) > gate).Average());
    }

    /// <summary>K-weighting of ITU-R BS.1770: a high shelf, and then a high-pass filter.</summary>
    public static Filter KWeightingShelf() => Filter.Raw(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);

    public static Filter KWeightingHighPass() => Filter.Raw(1, -2, 1, -1.99004745483398, 0.99007225036621);

    /// <summary>
    /// The tiny addend keeps the logarithm finite in silence, which gives about -120.7.
    /// </summary>
    public static double Lufs(double power) => -0.691 + (10 * Math.Log10(power + 1e-12));

    /// <summary>Normalises the loudness. A look-ahead limiter keeps peaks below the ceiling.</summary>
    public static void Finish(Sound sound, double lufs, double ceilingDb)
    {
        float ceiling = Sound.Gain(ceilingDb);

        // Limiting lowers the loudness a little, so this is done several times.
        for (int round = 0; round < 3; round++)
        {
            float gain = Sound.Gain(lufs - Loudness(sound));
            sound.Each(x => x * gain, x => x * gain);
            // Limiting comes last in each round, so the ceiling holds even if the loudness ends
            // slightly below its target.
            Limit(sound, ceiling);
        }
    }

    private static void Limit(Sound sound, float ceiling)
    {
        const int lookAhead = 144; // 3 ms
        // Padded at both ends, so that the windows of the first and last frames stay inside the
        // array. The gain for frame i is at i + lookAhead.
        float[] gains = new float[sound.Frames + (2 * lookAhead)];
        Array.Fill(gains, 1f);
        for (int i = 0; i < sound.Frames; i++)
        {
            float peak = Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]));
            if (peak > ceiling)
                gains[i + lookAhead] = ceiling / peak;
        }

        // The gain is smoothed over the look-ahead, so it never jumps.
        float[] low = SlidingMinimum(gains, 2 * lookAhead);
        // Frame i gets the mean of low from i + 144 to i + 287. All of these windows contain the
        // frame's own entry, so the mean is low enough for its peak, and the gain starts to fall
        // up to 143 frames earlier.
        double sum = low[lookAhead..(2 * lookAhead)].Sum(x => (double)x);
        for (int i = 0; i < sound.Frames; i++)
        {
            float gain = (float)(sum / lookAhead);
            sound.Left[i] = Math.Clamp(sound.Left[i] * gain, -ceiling, ceiling);
            sound.Right[i] = Math.Clamp(sound.Right[i] * gain, -ceiling, ceiling);
            if (i + (2 * lookAhead) < low.Length)
                sum += low[i + (2 * lookAhead)] - low[i + lookAhead];
        }
    }

    /// <summary>Returns the minimum of the sliding window before each value, with a slow release.</summary>
    private static float[] SlidingMinimum(float[] values, int window)
    {
        float[] lowest = new float[values.Length];
        var candidates = new LinkedList<int>();
        float now = 1;
        for (int i = 0; i < values.Length; i++)
        {
            // The candidates are indices whose values rise from first to last, so the first is the
            // minimum. An earlier value that isn't smaller than the new one can't become the
            // minimum any more.
            while (candidates.Last is { } last && values[last.Value] >= values[i])
                candidates.RemoveLast();
            candidates.AddLast(i);
            if (candidates.First!.Value < i - window)
                candidates.RemoveFirst();
            float target = values[candidates.First!.Value];
            // Falls at once, but recovers by only 0.04 % of the remaining distance per frame.
            now = target < now ? target : now + ((target - now) * 0.0004f);
            lowest[i] = now;
        }

        return lowest;
    }
}

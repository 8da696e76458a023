namespace SongMaker;

/// <summary>Schroeder reverb: for each channel, eight comb filters in parallel and four all-pass filters in series.</summary>
public static class Reverb
{
    private const int Spread = 31;

    private static readonly int[] Combs = [1214, 1293, 1390, 1476, 1548, 1623, 1695, 1760];
    private static readonly int[] AllPasses = [605, 480, 371, 245];

    /// <param name="dry">The sound without reverb. It isn't changed.</param>
    /// <param name="size">Feedback from 0 to 1: how long the reverb lasts.</param>
    /// <param name="damp">From 0 to 1: how fast high frequencies fade.</param>
    public static Sound Of(Sound dry, float size = 0.82f, float damp = 0.35f)
    {
        var wet = new Sound(dry.Frames);
        AddTail(dry, wet.Left, 0, size, damp);
        AddTail(dry, wet.Right, Spread, size, damp);
        wet.Filter(() => Filter.HighPass(220));
        wet.Filter(() => Filter.LowPass(8500));
        return wet;
    }

    private static void AddTail(Sound dry, float[] output, int spread, float size, float damp)
    {
        foreach (int delay in Combs)
        {
            float[] line = new float[delay + spread];
            float low = 0;
            for (int i = 0, at = 0; i < output.Length; i++, at = (at + 1) % line.Length)
            {
                float delayed = line[at];
                low = (delayed * (1 - damp)) + (low * damp);
                line[at] = ((dry.Left[i] + dry.Right[i]) * 0.03f) + (low * size);
                output[i] += delayed;
            }
        }

        foreach (int delay in AllPasses)
        {
            float[] line = new float[delay + spread];
            for (int i = 0, at = 0; i < output.Length; i++, at = (at + 1) % line.Length)
            {
                float delayed = line[at], x = output[i];
                line[at] = x + (delayed * 0.5f);
                output[i] = delayed - x;
            }
        }
    }
}

namespace LanternBeat.Chart.Rhythm;

/// <summary>Hears where notes and drums begin: there the sound grows at many pitches at once.</summary>
/// <param name="rate">Frames a second.</param>
/// <param name="sensitivity">1 to 10; higher ones hear softer beginnings.</param>
internal sealed class OnsetDetector(int rate, int sensitivity)
{
    /// <summary>Frames from one listening to the next.</summary>
    public const int Hop = Spectrum.Frames / 2;

    private const double ShortestGap = 0.07;
    private const int Remembered = 40;

    // Below this it is hiss.
    private const float Silence = 4;

    private readonly Spectrum spectrum = new();
    private readonly float[] before = new float[Spectrum.Frames / 2];
    private float usual;   // growth of the last moments on average
    private int heard;
    private float growthBefore;
    private double sinceOnset = ShortestGap;

    public float[] Magnitudes => spectrum.Magnitudes;

    /// <summary>True if something begins in this moment. Moments follow each other by <see cref="Hop"/> frames.</summary>
    public bool Hears(ReadOnlySpan<float> sound)
    {
        spectrum.Take(sound);
        float growth = 0;
        for (int i = 0; i < before.Length; i++)
        {
            float loudness = MathF.Log(1 + (10 * spectrum.Magnitudes[i]));
            growth += Math.Max(0, loudness - before[i]);
            before[i] = loudness;
        }

        sinceOnset += (double)Hop / rate;
        bool isOnset = growth > Silence + (usual * (2.6f - (0.15f * sensitivity))) && growth > growthBefore && sinceOnset >= ShortestGap;
        if (isOnset)
            sinceOnset = 0;
        growthBefore = growth;
        heard = Math.Min(heard + 1, Remembered);
        usual += (growth - usual) / heard;
        return isOnset;
    }
}

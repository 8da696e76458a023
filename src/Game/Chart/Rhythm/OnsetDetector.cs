using Engine;

namespace LanternBeat.Chart.Rhythm;

/// <summary>Hears where notes and drums begin: there the sound grows at many pitches at once.</summary>
/// <param name="rate">Frames a second.</param>
/// <param name="sensitivity">1 to 10; higher ones hear softer beginnings.</param>
internal sealed class OnsetDetector(int rate, int sensitivity)
{
    /// <summary>Frames that it listens to at a time.</summary>
    public const int Frames = 1024;

    /// <summary>Frames from one listening to the next.</summary>
    public const int Hop = Frames / 2;

    private const double ShortestGap = 0.07;
    private const int Remembered = 40;

    // Below this it is hiss.
    private const float Silence = 4;

    private readonly Fourier fourier = new(Frames);
    private readonly float[] before = new float[Frames / 2];
    private readonly float[] octaves = [.. Enumerable.Range(1, Frames / 2).Select(static i => MathF.Log2(i))];
    private float usual;   // growth of the last moments on average
    private int heard;
    private float growthBefore;
    private double sinceOnset = ShortestGap;

    /// <summary>How much louder the last moment was than the one before.</summary>
    public float Growth => growthBefore;

    /// <summary>How high that sounded which has begun, in octaves.</summary>
    public float Height { get; private set; }

    /// <summary>True if something begins in this moment. Moments follow each other by <see cref="Hop"/> frames.</summary>
    public bool Hears(ReadOnlySpan<float> sound)
    {
        fourier.Take(sound);
        float growth = 0, height = 0;
        for (int i = 0; i < before.Length; i++)
        {
            float loudness = MathF.Log(1 + (10 * fourier.Magnitudes[i]));
            float more = Math.Max(0, loudness - before[i]);
            growth += more;
            height += more * octaves[i];
            before[i] = loudness;
        }

        sinceOnset += (double)Hop / rate;
        bool isOnset = growth > Silence + (usual * (2.6f - (0.15f * sensitivity))) && growth > growthBefore && sinceOnset >= ShortestGap;
        if (isOnset)
            sinceOnset = 0;
        (growthBefore, Height) = (growth, growth > 0 ? height / growth : 0);
        heard = Math.Min(heard + 1, Remembered);
        usual += (growth - usual) / heard;
        return isOnset;
    }
}

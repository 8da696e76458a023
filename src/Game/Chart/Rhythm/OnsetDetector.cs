using Engine;

namespace LanternBeat.Chart.Rhythm;

/// <summary>Detects where notes and drums begin: there the sound grows at many pitches at once.</summary>
/// <param name="rate">Sample rate of the sound.</param>
/// <param name="sensitivity">From 1 to 10. Higher values also detect softer onsets.</param>
internal sealed class OnsetDetector(int rate, int sensitivity)
{
    /// <summary>Number of frames that are analysed at a time.</summary>
    public const int Frames = 1024;

    /// <summary>Frames from one analysis to the next.</summary>
    public const int Hop = Frames / 2;

    private const double ShortestGap = 0.07;
    private const int Remembered = 40;

    // Less growth than this is only noise.
    private const float Silence = 4;

    private readonly Fourier fourier = new(Frames);
    private readonly float[] before = new float[Frames / 2];
    private readonly float[] octaves = [.. Enumerable.Range(1, Frames / 2).Select(static i => MathF.Log2(i))];
    private float usual;   // average growth of the last analyses
    private int heard;
    private float growthBefore;
    private double sinceOnset = ShortestGap;

    /// <summary>How much the sound has grown since the analysis before.</summary>
    public float Growth => growthBefore;

    /// <summary>Average pitch of what has just begun, in octaves.</summary>
    public float Height { get; private set; }

    /// <summary>Returns whether a note or drum begins in this sound. Each call must be <see cref="Hop"/> frames after the one before.</summary>
    public bool Hears(ReadOnlySpan<float> sound)
    {
        fourier.Analyse(sound);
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

using Engine;

namespace LanternBeat.Chart.Rhythm;

/// <summary>Detects onsets, where notes and drums begin, as peaks of the spectral flux: there the sound grows at many frequencies at once.</summary>
/// <param name="rate">Sample rate of the sound.</param>
/// <param name="sensitivity">From 1 to 10. Higher values also detect softer onsets.</param>
internal sealed class OnsetDetector(int rate, int sensitivity)
{
    /// <summary>Window size of the analysis, in frames.</summary>
    public const int Frames = 1024;

    /// <summary>Hop size: frames from one window to the next.</summary>
    public const int Hop = Frames / 2;

    private const double ShortestGap = 0.07;
    private const int AveragedWindows = 40;
    private const float NoiseFloor = 4;

    private readonly Fourier fourier = new(Frames);
    private readonly float[] previous = new float[Frames / 2];
    private readonly float[] octaves = [.. Enumerable.Range(1, Frames / 2).Select(static i => MathF.Log2(i))];
    private float averageFlux;
    private int windows;
    private float previousFlux;
    private double sinceOnset = ShortestGap;

    /// <summary>Spectral flux: how much the spectrum has grown since the previous window.</summary>
    public float Flux => previousFlux;

    /// <summary>Spectral centroid of the flux: how high the new sound is, in octaves.</summary>
    public float Pitch { get; private set; }

    /// <summary>Returns whether there is an onset in this window. Each call must be <see cref="Hop"/> frames after the previous one.</summary>
    public bool Detect(ReadOnlySpan<float> sound)
    {
        fourier.Analyse(sound);
        float flux = 0, pitch = 0;
        for (int i = 0; i < previous.Length; i++)
        {
            float loudness = MathF.Log(1 + (10 * fourier.Magnitudes[i]));
            float rise = Math.Max(0, loudness - previous[i]);
            flux += rise;
            pitch += rise * octaves[i];
            previous[i] = loudness;
        }

        sinceOnset += (double)Hop / rate;
        bool isOnset = flux > NoiseFloor + (averageFlux * (2.6f - (0.15f * sensitivity))) && flux > previousFlux && sinceOnset >= ShortestGap;
        if (isOnset)
            sinceOnset = 0;
        previousFlux = flux;
        Pitch = flux > 0 ? pitch / flux : 0;
        windows = Math.Min(windows + 1, AveragedWindows);
        averageFlux += (flux - averageFlux) / windows;
        return isOnset;
    }
}

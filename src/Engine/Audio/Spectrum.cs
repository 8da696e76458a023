namespace Engine;

/// <summary>Measures the newest samples of a mixer in frequency bands, from low to high.</summary>
internal sealed class Spectrum
{
    /// <summary>Number of samples that are measured: 43 ms, two periods of the lowest notes.</summary>
    public const int Length = 2048;

    private const double Lowest = 40, Highest = 16000;   // Hz

    private readonly float[] sound = new float[Length];
    private readonly Fourier fourier = new(Length);

    /// <summary>Takes what the mixer has played last.</summary>
    public void Listen(Mixer mixer)
    {
        mixer.CopyLast(sound);
        fourier.Analyse(sound);
    }

    /// <summary>Writes the level of each band; 1 is a sine wave at full scale. The bands are spaced logarithmically, as the ear hears them.</summary>
    public void Measure(Span<float> bands)
    {
        for (int band = 0; band < bands.Length; band++)
        {
            int first = BinOf(band, bands.Length);
            int last = Math.Max(first + 1, BinOf(band + 1, bands.Length));
            float peak = 0;
            for (int i = first; i < last; i++)
                peak = MathF.Max(peak, fourier.Magnitudes[i]);
            bands[band] = peak * 4 / Length;   // half lies in the negative frequencies, half is lost to the window
        }
    }

    private static int BinOf(int band, int bands) =>
        (int)Math.Round(Lowest * Math.Pow(Highest / Lowest, (double)band / bands) * Length / Mixer.Rate);
}

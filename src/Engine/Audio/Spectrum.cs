namespace Engine;

/// <summary>Measures how loud the last moment of sound was in each band, from deep to high.</summary>
internal sealed class Spectrum
{
    /// <summary>Number of samples that are measured: 43 ms, in which the deepest notes swing twice.</summary>
    public const int Length = 2048;

    private const double Lowest = 40, Highest = 16000;   // Hz

    private readonly float[] sound = new float[Length];
    private readonly Fourier fourier = new(Length);

    /// <summary>Takes what the mixer has played last.</summary>
    public void Listen(Mixer mixer)
    {
        mixer.CopyLast(sound);
        fourier.Take(sound);
    }

    /// <summary>Writes how loud each band was, with 1 for a pure tone at full volume. To the ear, all bands are equally wide.</summary>
    public void Measure(Span<float> bands)
    {
        for (int band = 0; band < bands.Length; band++)
        {
            int first = Place(band, bands.Length), last = Math.Max(first + 1, Place(band + 1, bands.Length));
            float loudest = 0;
            for (int i = first; i < last; i++)
                loudest = MathF.Max(loudest, fourier.Magnitudes[i]);
            bands[band] = loudest * 4 / Length;   // half lies in the mirrored part, half is lost to the window
        }
    }

    private static int Place(int band, int bands) =>
        (int)Math.Round(Lowest * Math.Pow(Highest / Lowest, (double)band / bands) * Length / Mixer.Rate);
}

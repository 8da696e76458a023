namespace Engine;

/// <summary>Splits the sound of the last moment into bands, from deep to high.</summary>
internal sealed class Spectrum
{
    /// <summary>Samples that are looked at: 43 ms, in which the deepest notes swing twice.</summary>
    public const int Length = 2048;

    private const double Lowest = 40, Highest = 16000;   // Hz

    private readonly float[] sound = new float[Length];
    private readonly Fourier fourier = new(Length);

    /// <summary>Takes what was heard last.</summary>
    public void Listen(Mixer mixer)
    {
        mixer.CopyLast(sound);
        fourier.Take(sound);
    }

    /// <summary>How loud each band was: 1 for a pure tone at full volume. Each is as wide to the ear as the others.</summary>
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

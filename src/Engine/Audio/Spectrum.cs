namespace Engine;

/// <summary>Splits the sound of the last moment into pitches.</summary>
internal sealed class Spectrum
{
    /// <summary>Samples that are looked at: 43 ms, in which the deepest notes swing twice.</summary>
    public const int Length = 2048;

    private const double Lowest = 40, Highest = 16000;   // Hz

    private readonly float[] real = new float[Length];
    private readonly float[] imaginary = new float[Length];
    private readonly float[] window = new float[Length];
    private readonly (float Cos, float Sin)[] turns = new (float, float)[Length / 2];

    public Spectrum()
    {
        for (int i = 0; i < Length; i++)
            window[i] = 0.5f - 0.5f * MathF.Cos(MathF.Tau * i / Length);
        for (int i = 0; i < turns.Length; i++)
            turns[i] = (MathF.Cos(MathF.Tau * i / Length), -MathF.Sin(MathF.Tau * i / Length));
    }

    /// <summary>How loud each band is, from deep to high: 1 for a pure tone at full volume. Each band is as wide to the ear as the others.</summary>
    public void Measure(Mixer mixer, Span<float> bands)
    {
        mixer.CopyLast(real);
        for (int i = 0; i < Length; i++)
            (real[i], imaginary[i]) = (real[i] * window[i], 0);
        Transform();
        for (int band = 0; band < bands.Length; band++)
        {
            int first = Place(band, bands.Length), last = Math.Max(first + 1, Place(band + 1, bands.Length));
            float loudest = 0;
            for (int i = first; i < last; i++)
                loudest = MathF.Max(loudest, real[i] * real[i] + imaginary[i] * imaginary[i]);
            bands[band] = MathF.Sqrt(loudest) * 4 / Length;   // half lies in the mirrored part, half is lost to the window
        }
    }

    private static int Place(int band, int bands) =>
        (int)Math.Round(Lowest * Math.Pow(Highest / Lowest, (double)band / bands) * Length / Mixer.Rate);

    /// <summary>The fast Fourier transform, in place.</summary>
    private void Transform()
    {
        for (int i = 1, j = 0; i < Length; i++)
        {
            int bit = Length >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (real[i], real[j], imaginary[i], imaginary[j]) = (real[j], real[i], imaginary[j], imaginary[i]);
        }

        for (int size = 2; size <= Length; size *= 2)
        {
            int half = size / 2, step = Length / size;
            for (int start = 0; start < Length; start += size)
            {
                for (int i = 0; i < half; i++)
                {
                    var (cos, sin) = turns[i * step];
                    int a = start + i, b = a + half;
                    float x = real[b] * cos - imaginary[b] * sin, y = real[b] * sin + imaginary[b] * cos;
                    (real[b], imaginary[b]) = (real[a] - x, imaginary[a] - y);
                    (real[a], imaginary[a]) = (real[a] + x, imaginary[a] + y);
                }
            }
        }
    }
}

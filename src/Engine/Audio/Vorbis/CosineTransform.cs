namespace Engine;

/// <summary>A discrete cosine transform of type IV, the core of the inverse MDCT. It is computed by an FFT of half its length.</summary>
internal sealed class CosineTransform
{
    private readonly int half;
    private readonly int[] bitReversed;
    private readonly float[] real;
    private readonly float[] imaginary;

    // Twiddle factors before and after the FFT, and those of its stages: a stage with groups of n butterflies has its factors from n on.
    private readonly float[] outerCosines;
    private readonly float[] outerSines;
    private readonly float[] cosines;
    private readonly float[] sines;

    /// <param name="length">A power of two.</param>
    public CosineTransform(int length)
    {
        half = length / 2;
        (real, imaginary) = (new float[half], new float[half]);
        bitReversed = new int[half];
        for (int i = 1; i < half; i++)
            bitReversed[i] = bitReversed[i / 2] / 2 + i % 2 * half / 2;
        (outerCosines, outerSines) = Twiddles(half, i => (i + 0.125) / length);
        (cosines, sines) = Twiddles(half, i => (double)i / (1 << int.Log2(i | 1)) - 1);
    }

    /// <summary>Transforms the values in place.</summary>
    public void Apply(Span<float> values)
    {
        for (int i = 0; i < half; i++)
        {
            float a = values[2 * i], b = values[^(2 * i + 1)];
            int to = bitReversed[i];
            real[to] = a * outerCosines[i] + b * outerSines[i];
            imaginary[to] = b * outerCosines[i] - a * outerSines[i];
        }

        for (int butterflies = 1; butterflies < half; butterflies *= 2)
            for (int start = 0; start < half; start += 2 * butterflies)
                Combine(start, butterflies);

        for (int i = 0; i < half; i++)
        {
            values[2 * i] = real[i] * outerCosines[i] + imaginary[i] * outerSines[i];
            values[^(2 * i + 1)] = real[i] * outerSines[i] - imaginary[i] * outerCosines[i];
        }
    }

    private void Combine(int start, int butterflies)
    {
        for (int i = 0; i < butterflies; i++)
        {
            int one = start + i, other = one + butterflies;
            float cosine = cosines[butterflies + i], sine = sines[butterflies + i];
            float a = real[other] * cosine + imaginary[other] * sine;
            float b = imaginary[other] * cosine - real[other] * sine;
            (real[one], real[other]) = (real[one] + a, real[one] - a);
            (imaginary[one], imaginary[other]) = (imaginary[one] + b, imaginary[one] - b);
        }
    }

    /// <param name="angle">In units of pi.</param>
    private static (float[] Cosines, float[] Sines) Twiddles(int count, Func<int, double> angle) =>
        ([.. Enumerable.Range(0, count).Select(i => (float)Math.Cos(Math.PI * angle(i)))],
        [.. Enumerable.Range(0, count).Select(i => (float)Math.Sin(Math.PI * angle(i)))]);
}

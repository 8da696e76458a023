namespace Engine;

/// <summary>Turns a spectrum into sound, or back: a cosine transform of the fourth kind, made of a Fourier transform of half its length.</summary>
internal sealed class CosineTransform
{
    private readonly int half;
    private readonly int[] order;
    private readonly float[] real;
    private readonly float[] imaginary;

    // Turns before and after the Fourier transform, and for its steps: those of a step with n pairs begin at n.
    private readonly float[] edgeCosines;
    private readonly float[] edgeSines;
    private readonly float[] cosines;
    private readonly float[] sines;

    /// <param name="length">A power of two.</param>
    public CosineTransform(int length)
    {
        half = length / 2;
        (real, imaginary) = (new float[half], new float[half]);
        order = new int[half];
        for (int i = 1; i < half; i++)
            order[i] = order[i / 2] / 2 + i % 2 * half / 2;
        (edgeCosines, edgeSines) = Turns(half, i => (i + 0.125) / length);
        (cosines, sines) = Turns(half, i => (double)i / (1 << int.Log2(i | 1)) - 1);
    }

    public void Apply(Span<float> values)
    {
        for (int i = 0; i < half; i++)
        {
            float a = values[2 * i], b = values[^(2 * i + 1)];
            int to = order[i];
            real[to] = a * edgeCosines[i] + b * edgeSines[i];
            imaginary[to] = b * edgeCosines[i] - a * edgeSines[i];
        }

        for (int pairs = 1; pairs < half; pairs *= 2)
            for (int start = 0; start < half; start += 2 * pairs)
                Combine(start, pairs);

        for (int i = 0; i < half; i++)
        {
            values[2 * i] = real[i] * edgeCosines[i] + imaginary[i] * edgeSines[i];
            values[^(2 * i + 1)] = real[i] * edgeSines[i] - imaginary[i] * edgeCosines[i];
        }
    }

    private void Combine(int start, int pairs)
    {
        for (int i = 0; i < pairs; i++)
        {
            int one = start + i, other = one + pairs;
            float cosine = cosines[pairs + i], sine = sines[pairs + i];
            float a = real[other] * cosine + imaginary[other] * sine;
            float b = imaginary[other] * cosine - real[other] * sine;
            (real[one], real[other]) = (real[one] + a, real[one] - a);
            (imaginary[one], imaginary[other]) = (imaginary[one] + b, imaginary[one] - b);
        }
    }

    /// <param name="angle">As parts of half a turn.</param>
    private static (float[] Cosines, float[] Sines) Turns(int count, Func<int, double> angle) =>
        ([.. Enumerable.Range(0, count).Select(i => (float)Math.Cos(Math.PI * angle(i)))],
        [.. Enumerable.Range(0, count).Select(i => (float)Math.Sin(Math.PI * angle(i)))]);
}

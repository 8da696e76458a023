using System.Numerics;

namespace Engine;

/// <summary>A fast Fourier transform (FFT) with a Hann window.</summary>
/// <param name="frames">Length of the transform, a power of two.</param>
public sealed class Fourier(int frames)
{
    private readonly Complex[] values = new Complex[frames];
    private readonly float[] window = [.. Enumerable.Range(0, frames).Select(i => 0.5f - 0.5f * MathF.Cos(2 * MathF.PI * i / frames))];

    /// <summary>Magnitude of each frequency bin, from the lowest to the highest.</summary>
    public float[] Magnitudes { get; } = new float[frames / 2];

    /// <param name="sound">As many samples as the transform is long.</param>
    public void Analyse(ReadOnlySpan<float> sound)
    {
        // Bit-reversed order lets every step of the transform work in place.
        for (int i = 0, reversed = 0; i < values.Length; i++)
        {
            values[reversed] = sound[i] * window[i];
            int bit = values.Length / 2;
            for (; (reversed & bit) != 0; bit /= 2)
                reversed &= ~bit;
            reversed |= bit;
        }

        Transform();
        for (int i = 0; i < Magnitudes.Length; i++)
            Magnitudes[i] = (float)values[i].Magnitude;
    }

    private void Transform()
    {
        for (int size = 2; size <= values.Length; size *= 2)
        {
            int half = size / 2;
            var root = Complex.FromPolarCoordinates(1, -2 * Math.PI / size);
            for (int start = 0; start < values.Length; start += size)
            {
                var twiddle = Complex.One;
                for (int i = start; i < start + half; i++, twiddle *= root)
                {
                    var other = values[i + half] * twiddle;
                    (values[i], values[i + half]) = (values[i] + other, values[i] - other);
                }
            }
        }
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Measures how much of each frequency is in a short piece of sound.</summary>
/// <param name="frames">Length of the piece, a power of two.</param>
public sealed class Fourier(int frames)
{
    private readonly Complex[] values = new Complex[frames];
    private readonly float[] window = [.. Enumerable.Range(0, frames).Select(i => 0.5f - 0.5f * MathF.Cos(2 * MathF.PI * i / frames))];

    /// <summary>From the lowest frequency to the highest.</summary>
    public float[] Magnitudes { get; } = new float[frames / 2];

    /// <param name="sound">As many samples as the piece has frames.</param>
    public void Take(ReadOnlySpan<float> sound)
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
            var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / size);
            for (int start = 0; start < values.Length; start += size)
            {
                var factor = Complex.One;
                for (int i = start; i < start + half; i++, factor *= turn)
                {
                    var other = values[i + half] * factor;
                    (values[i], values[i + half]) = (values[i] + other, values[i] - other);
                }
            }
        }
    }
}

using System.Numerics;

namespace LanternBeat.Chart.Rhythm;

/// <summary>Finds out how much of each pitch is in a moment of sound.</summary>
internal sealed class Spectrum
{
    public const int Frames = 1024;

    private readonly Complex[] values = new Complex[Frames];
    private readonly float[] window = new float[Frames];

    public Spectrum()
    {
        for (int i = 0; i < Frames; i++)
            window[i] = 0.5f - (0.5f * MathF.Cos(2 * MathF.PI * i / Frames));
    }

    /// <summary>From the lowest pitch to the highest.</summary>
    public float[] Magnitudes { get; } = new float[Frames / 2];

    /// <param name="sound">As many frames as <see cref="Frames"/>.</param>
    public void Take(ReadOnlySpan<float> sound)
    {
        // Bit-reversed order lets every step of the transform work in place.
        for (int i = 0, reversed = 0; i < Frames; i++)
        {
            values[reversed] = sound[i] * window[i];
            int bit = Frames / 2;
            for (; (reversed & bit) != 0; bit /= 2)
                reversed &= ~bit;
            reversed |= bit;
        }

        for (int size = 2; size <= Frames; size *= 2)
        {
            var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / size);
            for (int start = 0; start < Frames; start += size)
            {
                var factor = Complex.One;
                for (int i = start; i < start + (size / 2); i++, factor *= turn)
                {
                    var other = values[i + (size / 2)] * factor;
                    (values[i], values[i + (size / 2)]) = (values[i] + other, values[i] - other);
                }
            }
        }

        for (int i = 0; i < Magnitudes.Length; i++)
            Magnitudes[i] = (float)values[i].Magnitude;
    }
}

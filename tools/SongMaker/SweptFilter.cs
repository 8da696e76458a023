/*
 * Advances by one sample per call and returns the low or the band output, so each channel needs
 * its own instance, fed in order.
 */
namespace SongMaker;

/// <summary>State-variable filter whose frequency may change at every sample.</summary>
internal sealed class SweptFilter
{
    private double band, low;

    public double LowPass(double x, double hz, double q)
    {
        Step(x, hz, q, out double lowNow, out _);
        return lowNow;
    }

    public double BandPass(double x, double hz, double q)
    {
        Step(x, hz, q, out _, out double bandNow);
        return bandNow / q;
    }

    private void Step(double x, double hz, double q, out double lowNow, out double bandNow)
    {
        // Held at 20 kHz because the tangent grows without limit towards half the sample rate, 24
        // kHz.
        double g = Math.Tan(Math.PI * Math.Min(hz, 20000) / Sound.Rate), a = 1 / (1 + (g * (g + (1 / q))));
        bandNow = (a * band) + (g * a * (x - low));
        lowNow = low + (g * bandNow);
        band = (2 * bandNow) - band;
        low = (2 * lowNow) - low;
    }
}

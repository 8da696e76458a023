/*
 * Shapes a sound one sample at a time from the current input, the last two inputs and the last two
 * outputs. The factories turn a frequency and a sharpness into coefficients, or take finished ones
 * through Raw, and Next applies them. Each instance remembers its own past samples, so channels
 * need separate filters and samples must arrive in order.
 */
namespace SongMaker;

/// <summary>Biquad filter with the coefficients of the Audio EQ Cookbook.</summary>
public sealed class Filter
{
    private readonly double b0, b1, b2, a1, a2;
    private double x1, x2, y1, y2;

    private Filter(double b0, double b1, double b2, double a0, double a1, double a2)
    {
        // Scaled so that a0 becomes 1, which lets Next leave it out.
        this.b0 = b0 / a0;
        this.b1 = b1 / a0;
        this.b2 = b2 / a0;
        this.a1 = a1 / a0;
        this.a2 = a2 / a0;
    }

    public static Filter LowPass(double hz, double q = 0.707)
    {
        var (cos, alpha) = At(hz, q);
        return new((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter HighPass(double hz, double q = 0.707)
    {
        var (cos, alpha) = At(hz, q);
        return new((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter BandPass(double hz, double q)
    {
        var (cos, alpha) = At(hz, q);
        return new(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Peaking equaliser: boosts or cuts frequencies around its centre.</summary>
    public static Filter Peak(double hz, double q, double db)
    {
        var (cos, alpha) = At(hz, q);
        // Divided by 40, not 20, because the gain acts twice at the centre: 6 dB gives 1.41, and
        // 1.41 / (1 / 1.41) is about 2, which is 6 dB.
        double gain = Math.Pow(10, db / 40);
        return new(1 + (alpha * gain), -2 * cos, 1 - (alpha * gain), 1 + (alpha / gain), -2 * cos, 1 - (alpha / gain));
    }

    public static Filter Raw(double b0, double b1, double b2, double a1, double a2) => new(b0, b1, b2, 1, a1, a2);

    public float Next(float x)
    {
        double y = (b0 * x) + (b1 * x1) + (b2 * x2) - (a1 * y1) - (a2 * y2);
        x2 = x1;
        x1 = x;
        y2 = y1;
        y1 = y;
        return (float)y;
    }

    private static (double Cos, double Alpha) At(double hz, double q)
    {
        // Capped just below half the sample rate, which keeps the angle under pi, where the sine
        // is still positive.
        double omega = 2 * Math.PI * Math.Min(hz, Sound.Rate * 0.49) / Sound.Rate;
        return (Math.Cos(omega), Math.Sin(omega) / (2 * q));
    }
}

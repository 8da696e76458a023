namespace SongMaker;

/// <summary>Second-order filter with the well-known audio cookbook shapes.</summary>
public sealed class Filter
{
    private readonly double b0, b1, b2, a1, a2;
    private double x1, x2, y1, y2;

    private Filter(double b0, double b1, double b2, double a0, double a1, double a2) =>
        (this.b0, this.b1, this.b2, this.a1, this.a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);

    public static Filter LowPass(double hz, double q = 0.707)
    {
        var (cos, width) = At(hz, q);
        return new((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + width, -2 * cos, 1 - width);
    }

    public static Filter HighPass(double hz, double q = 0.707)
    {
        var (cos, width) = At(hz, q);
        return new((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + width, -2 * cos, 1 - width);
    }

    public static Filter BandPass(double hz, double q)
    {
        var (cos, width) = At(hz, q);
        return new(width, 0, -width, 1 + width, -2 * cos, 1 - width);
    }

    /// <summary>Raises or lowers frequencies around a pitch.</summary>
    public static Filter Peak(double hz, double q, double db)
    {
        var (cos, width) = At(hz, q);
        double gain = Math.Pow(10, db / 40);
        return new(1 + (width * gain), -2 * cos, 1 - (width * gain), 1 + (width / gain), -2 * cos, 1 - (width / gain));
    }

    public static Filter Raw(double b0, double b1, double b2, double a1, double a2) => new(b0, b1, b2, 1, a1, a2);

    public float Next(float x)
    {
        double y = (b0 * x) + (b1 * x1) + (b2 * x2) - (a1 * y1) - (a2 * y2);
        (x2, x1, y2, y1) = (x1, x, y1, y);
        return (float)y;
    }

    private static (double Cos, double Width) At(double hz, double q)
    {
        double turn = 2 * Math.PI * Math.Min(hz, Sound.Rate * 0.49) / Sound.Rate;
        return (Math.Cos(turn), Math.Sin(turn) / (2 * q));
    }
}

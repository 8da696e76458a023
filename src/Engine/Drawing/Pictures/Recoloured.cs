using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture in which one colour with all its shades is replaced by another. Dark and grey parts stay.</summary>
internal sealed class Recoloured(IPictureSource inner, Colour from, Colour to) : IPictureSource
{
    // Hues this close to the old colour change fully, and up to the second number partly. In degrees.
    private const float Same = 35, Other = 55;

    private readonly Hue from = Hue.Of(from);
    private readonly Hue to = Hue.Of(to);

    public Vector2 Measure() => inner.Measure();

    public Raster? Make(float scale, bool trim, SKRect? seen = null)
    {
        var made = inner.Make(scale, trim, seen);
        if (made is null)
            return null;
        var pixels = made.Pixels.GetPixelSpan();
        for (int y = 0; y < made.Pixels.Height; y++)
            for (int x = 0; x < made.Pixels.Width; x++)
                Change(pixels.Slice(y * made.Pixels.RowBytes + x * 4, 4));
        return made;
    }

    private void Change(Span<byte> pixel)
    {
        float alpha = pixel[3];   // the colours are multiplied with it
        if (alpha == 0)
            return;
        var old = new Colour(pixel[0] / alpha, pixel[1] / alpha, pixel[2] / alpha);
        var hue = Hue.Of(old);
        float apart = MathF.Abs(MathF.IEEERemainder(hue.Degrees - from.Degrees, 360));
        float share = Step(Other, Same, apart) * Step(0.03f, 0.15f, hue.Strength) * Step(0.25f, 0.45f, hue.Light);
        if (share == 0)
            return;

        var next = Colour.Lerp(old, new Hue(
            to.Degrees + hue.Degrees - from.Degrees,
            MathF.Min(1, to.Strength * hue.Strength / MathF.Max(from.Strength, 0.01f)),
            MathF.Min(1, to.Light * hue.Light / MathF.Max(from.Light, 0.01f))).ToColour(), share);
        (pixel[0], pixel[1], pixel[2]) = ((byte)(next.R * alpha), (byte)(next.G * alpha), (byte)(next.B * alpha));
    }

    private static float Step(float none, float all, float value) => Math.Clamp((value - none) / (all - none), 0, 1);

    /// <summary>A colour as hue, saturation and brightness.</summary>
    private readonly record struct Hue(float Degrees, float Strength, float Light)
    {
        public static Hue Of(Colour c)
        {
            float light = MathF.Max(c.R, MathF.Max(c.G, c.B)), range = light - MathF.Min(c.R, MathF.Min(c.G, c.B));
            if (range <= 0)
                return new(0, 0, light);
            float sixth = light == c.R ? (c.G - c.B) / range : light == c.G ? 2 + (c.B - c.R) / range : 4 + (c.R - c.G) / range;
            return new(sixth * 60, range / light, light);
        }

        public Colour ToColour() => new(Part(5), Part(3), Part(1));

        private float Part(int shift)
        {
            float k = (shift + Degrees / 60) % 6;
            k = k < 0 ? k + 6 : k;
            return Light - Light * Strength * Math.Clamp(MathF.Min(k, 4 - k), 0, 1);
        }
    }
}

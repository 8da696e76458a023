/*
 * Shifts the pixels of another picture's raster from one hue to another, in place. Each pixel goes
 * from premultiplied bytes to hue, saturation and value, is weighted by its closeness to the old
 * hue, and is blended towards the new colour. Alpha stays as it is, and so does the size.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture in which one hue with all its shades is replaced by another. Dark and grey parts stay.</summary>
internal sealed class Recoloured(IPictureSource inner, Colour from, Colour to) : IPictureSource
{
    // Hues this close to the old one change fully, and up to the second number partly. In degrees.
    private const float FullRange = 35, FadeRange = 55;

    private readonly Hsv from = Hsv.Of(from);
    private readonly Hsv to = Hsv.Of(to);

    public Vector2 Measure() => inner.Measure();

    public Raster? Rasterise(float scale, bool trim, SKRect? seen = null)
    {
        var made = inner.Rasterise(scale, trim, seen);
        if (made is null)
            return null;
        // Rows are stepped by RowBytes, since they may be padded beyond four bytes a pixel.
        var pixels = made.Pixels.GetPixelSpan();
        for (int y = 0; y < made.Pixels.Height; y++)
            for (int x = 0; x < made.Pixels.Width; x++)
                Change(pixels.Slice(y * made.Pixels.RowBytes + x * 4, 4));
        return made;
    }

    private void Change(Span<byte> pixel)
    {
        float alpha = pixel[3];   // premultiplied
        if (alpha == 0)
            return;
        // Dividing by alpha undoes the premultiplication and scales to 0 to 1 at once: 64 at alpha
        // 128 gives 0.5.
        var old = new Colour(pixel[0] / alpha, pixel[1] / alpha, pixel[2] / alpha);
        var hsv = Hsv.Of(old);
        // The remainder takes the short way round the circle: 350 and 10 are 20 apart, not 340.
        float apart = MathF.Abs(MathF.IEEERemainder(hsv.Hue - from.Hue, 360));
        // The first step falls as the distance grows, as its limits are reversed: 45 degrees gives
        // 0.5.
        float share = Step(FadeRange, FullRange, apart) * Step(0.03f, 0.15f, hsv.Saturation) * Step(0.25f, 0.45f, hsv.Value);
        if (share == 0)
            return;

        // Offsets in hue and ratios in saturation and value are kept, so shading survives.
        var next = Colour.Lerp(old, new Hsv(
            to.Hue + hsv.Hue - from.Hue,
            MathF.Min(1, to.Saturation * hsv.Saturation / MathF.Max(from.Saturation, 0.01f)),
            MathF.Min(1, to.Value * hsv.Value / MathF.Max(from.Value, 0.01f))).ToColour(), share);
        (pixel[0], pixel[1], pixel[2]) = ((byte)(next.R * alpha), (byte)(next.G * alpha), (byte)(next.B * alpha));
    }

    /// <summary>Returns 0 at one value, 1 at another, and rises between them.</summary>
    private static float Step(float none, float all, float value) => Math.Clamp((value - none) / (all - none), 0, 1);

    private readonly record struct Hsv(float Hue, float Saturation, float Value)
    {
        public static Hsv Of(Colour c)
        {
            float value = MathF.Max(c.R, MathF.Max(c.G, c.B));
            float chroma = value - MathF.Min(c.R, MathF.Min(c.G, c.B));
            if (chroma <= 0)
                return new(0, 0, value);
            // Hue can be negative, down to -60, when red is largest and blue exceeds green.
            float sextant = value == c.R ? (c.G - c.B) / chroma : value == c.G ? 2 + (c.B - c.R) / chroma : 4 + (c.R - c.G) / chroma;
            return new(sextant * 60, chroma / value, value);
        }

        public Colour ToColour() => new(Part(5), Part(3), Part(1));

        private float Part(int shift)
        {
            float k = (shift + Hue / 60) % 6;
            // In C#, % keeps the sign, so negative hues need lifting into 0 to 6.
            k = k < 0 ? k + 6 : k;
            return Value - Value * Saturation * Math.Clamp(MathF.Min(k, 4 - k), 0, 1);
        }
    }
}

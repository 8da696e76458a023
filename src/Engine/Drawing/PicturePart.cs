using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A piece of another picture, as a picture of its own.</summary>
/// <param name="whole">What it is cut from.</param>
/// <param name="from">Its left edge, from 0 to 1 of the whole.</param>
/// <param name="width">From 0 to 1 of the whole.</param>
internal sealed class PicturePart(IPictureSource whole, float from, float width) : IPictureSource
{
    public Vector2 Measure() => whole.Measure() * new Vector2(width, 1);

    public Raster? Make(float scale, bool trim)
    {
        using var all = whole.Make(scale, trim: false);
        if (all is null)
            return null;
        var pixels = all.Pixels;
        var area = SKRectI.Create((int)(from * pixels.Width), 0, Math.Max(1, (int)(width * pixels.Width)), pixels.Height);
        using var subset = new SKBitmap();
        if (!pixels.ExtractSubset(subset, area))
            return null;
        var part = subset.Copy();
        var size = Measure();
        return trim ? Raster.Trim(part, size.X, size.Y) : new(part, SKRect.Create(size.X, size.Y));
    }
}

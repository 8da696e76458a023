using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A piece of another picture, as a picture of its own.</summary>
/// <param name="whole">The picture from which it is cut.</param>
/// <param name="piece">In pixels of the whole, from its lower left corner.</param>
internal sealed class PicturePart(IPictureSource whole, Area piece) : IPictureSource
{
    public Vector2 Measure() => piece.Size;

    public Raster? Rasterise(float scale, bool trim, SKRect? seen = null)
    {
        using var all = whole.Rasterise(scale, trim: false);
        if (all is null)
            return null;
        float factor = all.Pixels.Width / all.Area.Width;
        var area = SKRectI.Round(SKRect.Create(
            piece.Min.X * factor, (all.Area.Height - piece.Max.Y) * factor, MathF.Max(1, piece.Size.X * factor), MathF.Max(1, piece.Size.Y * factor)));
        using var subset = new SKBitmap();
        if (!all.Pixels.ExtractSubset(subset, area))
            return null;
        var part = subset.Copy();
        return trim ? Raster.Trim(part, piece.Size.X, piece.Size.Y) : new(part, SKRect.Create(piece.Size.X, piece.Size.Y));
    }
}

using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Rasterises or decodes a picture. May be used from any thread.</summary>
internal interface IPictureSource
{
    /// <summary>Returns the picture's own size in pixels; zero if it can't be read.</summary>
    Vector2 Measure();

    /// <summary>Returns null if the picture can't be read or shows nothing.</summary>
    /// <param name="scale">Pixels to make for one of the picture's own.</param>
    /// <param name="trim">Whether transparent margins are left out.</param>
    /// <param name="seen">The part that is needed, from 0 0 to 1 1; null for all. It may be ignored.</param>
    Raster? Rasterise(float scale, bool trim, SKRect? seen = null);
}

using System.Numerics;

namespace Engine;

/// <summary>Where the pixels of a picture come from. Works on any thread.</summary>
internal interface IPictureSource
{
    /// <summary>Its own size in pixels; zero if it can't be read.</summary>
    Vector2 Measure();

    /// <summary>Null if it can't be read or shows nothing.</summary>
    /// <param name="scale">Pixels for one of the picture's own.</param>
    /// <param name="trim">Leaves empty margins out.</param>
    Raster? Make(float scale, bool trim);
}

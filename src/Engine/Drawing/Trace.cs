using SkiaSharp;

namespace Engine;

/// <summary>What a renderer has drawn in a frame, to tell whether the next one looks the same. Areas are in pixels of the surface.</summary>
internal struct Trace
{
    public Look Look;

    /// <summary>The area around everything that was drawn.</summary>
    public SKRect Area;

    /// <summary>Number of pixels that were drawn. Those under others count too.</summary>
    public float Pixels;

    /// <summary>An area through which nothing behind can be seen.</summary>
    public SKRect Solid;

    /// <summary>Whether nothing at all can be seen behind it.</summary>
    public bool FillsView;

    /// <summary>Whether it adds light to what is behind it.</summary>
    public bool Glows;

    /// <summary>The last frame in which it was drawn, and the first in which it looked the same.</summary>
    public long Frame, Since;

    public void Add(Look look, SKRect area, bool glows)
    {
        Look = Look.With(look.Value);
        Glows |= glows;
        Cover(area, area.Width * area.Height);
    }

    /// <summary>Adds what another renderer has drawn above this.</summary>
    public void Add(in Trace above)
    {
        Look = Look.With(above.Look.Value);
        Glows |= above.Glows;
        Cover(above.Area, above.Pixels);
        Fill(above.Solid);
    }

    public void Fill(SKRect area)
    {
        if (area.Width * area.Height > Solid.Width * Solid.Height)
            Solid = area;
    }

    private void Cover(SKRect area, float pixels)
    {
        if (pixels == 0)
            return;
        Area = Pixels == 0 ? area : SKRect.Union(Area, area);
        Pixels += pixels;
    }
}

using SkiaSharp;

namespace Engine;

/// <summary>What a renderer has drawn in a frame, for caching and occlusion culling. Areas are in pixels of the surface.</summary>
internal struct Trace
{
    /// <summary>Changes as soon as anything looks different.</summary>
    public DrawHash Hash;

    /// <summary>Bounding box of everything that was drawn.</summary>
    public SKRect Area;

    /// <summary>Number of pixels that were drawn, with overdraw.</summary>
    public float Pixels;

    /// <summary>The largest opaque area, which hides everything behind it.</summary>
    public SKRect Opaque;

    /// <summary>Whether it hides everything behind it.</summary>
    public bool FillsView;

    /// <summary>Whether it blends additively with what is behind it.</summary>
    public bool Glows;

    /// <summary>The last frame in which it was drawn, and the first in which it looked the same.</summary>
    public long Frame, Since;

    public void Add(DrawHash hash, SKRect area, bool glows)
    {
        Hash = Hash.With(hash.Value);
        Glows |= glows;
        Cover(area, area.Width * area.Height);
    }

    /// <summary>Adds what another renderer has drawn above this.</summary>
    public void Add(in Trace above)
    {
        Hash = Hash.With(above.Hash.Value);
        Glows |= above.Glows;
        Cover(above.Area, above.Pixels);
        Fill(above.Opaque);
    }

    public void Fill(SKRect area)
    {
        if (area.Width * area.Height > Opaque.Width * Opaque.Height)
            Opaque = area;
    }

    private void Cover(SKRect area, float pixels)
    {
        if (pixels == 0)
            return;
        Area = Pixels == 0 ? area : SKRect.Union(Area, area);
        Pixels += pixels;
    }
}

using SkiaSharp;

namespace Engine;

/// <summary>The loaded pixels of a picture, and how large it was last shown.</summary>
internal sealed class ShownPicture
{
    public PictureLoader? Owner;
    public Region? Region;

    /// <summary>Part of the picture that the region covers, in the picture's own pixels.</summary>
    public SKRect Area;

    /// <summary>The part for which pixels were requested, from 0 0 to 1 1.</summary>
    public SKRect Part;

    /// <summary>Pixels on the graphics card for one of the picture's own.</summary>
    public float Scale;

    /// <summary>Scale of the window, with its quality, when the pixels were made.</summary>
    public float WindowScale;

    /// <summary>Whether there are no more pixels, as in a photo, however large it is shown.</summary>
    public bool IsWhole;

    /// <summary>Largest scale at which it was drawn in <see cref="Frame"/>.</summary>
    public float Seen;

    /// <summary>The parts that were drawn in <see cref="Frame"/> and that are announced, from 0 0 to 1 1.</summary>
    public SKRect SeenPart, NextPart;
    public long Frame;

    /// <summary>When it was last drawn or requested, in seconds since the start of the program.</summary>
    public double SeenAt;

    /// <summary>The scale that hasn't changed since <see cref="RestsSince"/>.</summary>
    public float Resting;
    public double RestsSince;

    public bool IsOnItsWay;

    /// <summary>Whether it is no picture, or there was no room for it. It is tried only once.</summary>
    public bool HasFailed;

    /// <summary>Whether it stays loaded, however long it isn't seen.</summary>
    public bool IsKept;

    /// <summary>Whether its pixels are enough for a scale.</summary>
    public bool IsSharpAt(float scale) => IsWhole || scale <= Scale * PictureLoader.MostBlur;
}

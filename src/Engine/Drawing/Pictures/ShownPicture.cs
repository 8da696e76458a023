using SkiaSharp;

namespace Engine;

/// <summary>What a surface keeps of a picture, and how large the picture was last seen.</summary>
internal sealed class ShownPicture
{
    public PictureLoader? Owner;
    public Region? Region;

    /// <summary>What the region covers, in pixels of the picture itself.</summary>
    public SKRect Area;

    /// <summary>Pixels on the card for one of the picture's own.</summary>
    public float Scale;

    /// <summary>Of the window with its quality, when it was made.</summary>
    public float WindowScale;

    /// <summary>A photo has no more pixels than these, however large it is shown.</summary>
    public bool IsWhole;

    /// <summary>The largest scale at which it was drawn in a frame.</summary>
    public float Seen;
    public long Frame;

    /// <summary>In seconds of the program.</summary>
    public double SeenAt;

    /// <summary>The scale at which it rests, and since when.</summary>
    public float Resting;
    public double RestsSince;

    public bool IsOnItsWay;

    /// <summary>It is no picture, or there was no room: it is tried only once.</summary>
    public bool HasFailed;

    /// <summary>Stays on the card, however long nobody sees it.</summary>
    public bool IsKept;

    /// <summary>Its pixels are enough for a scale.</summary>
    public bool IsSharpAt(float scale) => IsWhole || scale <= Scale * PictureLoader.MostBlur;
}

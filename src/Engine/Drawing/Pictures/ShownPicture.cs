using SkiaSharp;

namespace Engine;

/// <summary>The texture region of a picture, and how large it was last shown.</summary>
internal sealed class ShownPicture
{
    public PictureLoader? Owner;
    public Region? Region;

    /// <summary>Part of the picture that the region covers, in the picture's own pixels.</summary>
    public SKRect Area;

    /// <summary>The part for which pixels were requested, from 0 0 to 1 1.</summary>
    public SKRect Part;

    /// <summary>Pixels of the texture for one of the picture's own.</summary>
    public float Scale;

    /// <summary>Scale of the window, with its quality, when the pixels were made.</summary>
    public float WindowScale;

    /// <summary>Whether it is loaded in full resolution, as a bitmap can be, so that a larger scale gives no more pixels.</summary>
    public bool IsFullResolution;

    /// <summary>Largest scale at which it was drawn in <see cref="Frame"/>.</summary>
    public float Seen;

    /// <summary>The parts that were drawn in <see cref="Frame"/> and that are preloaded, from 0 0 to 1 1.</summary>
    public SKRect SeenPart, PreloadPart;
    public long Frame;

    /// <summary>When it was last drawn or requested, in seconds since the start of the program.</summary>
    public double SeenAt;

    /// <summary>The scale that hasn't changed since <see cref="StableSince"/>.</summary>
    public float StableScale;
    public double StableSince;

    public bool IsLoading;

    /// <summary>Whether it is no picture, or there was no room for it. It is tried only once.</summary>
    public bool HasFailed;

    /// <summary>Whether it is never evicted.</summary>
    public bool IsPinned;

    /// <summary>Whether its pixels are enough for a scale.</summary>
    public bool IsSharpAt(float scale) => IsFullResolution || scale <= Scale * PictureLoader.MaxUpscaling;
}

using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows a film, in the world or filling an interface object.</summary>
[ForStages]
public sealed class FilmSprite : Renderer
{
    public Film? film;
    public float speed = 1;
    public bool plays = true;

    /// <summary>Which point of the film is at the object's position: 0 0 is the lower left, 1 1 the upper right. Only in the world.</summary>
    public Vector2 pivot = new(0.5f);

    private Film? prepared;
    private bool isPrepared;
    private Picture? last;
    private bool isInterface;

    /// <summary>How far the film has run.</summary>
    public double Seconds { get; set; }

    public override Vector2 Size => Object.Size != default ? Object.Size : (film?.Size ?? default) / Screen.UnitPixels;

    public override Vector2 Middle => Object.Size != default ? default : (new Vector2(0.5f) - pivot) * Size;

    public void Play() => plays = true;

    public void Pause() => plays = false;

    public void Rewind() => Seconds = 0;

    public override Vector2 Measure(float maxWidth) => film?.Size ?? default;

    protected override void OnEnable() => isInterface = Object.Layer == Layers.Interface;

    protected override void OnAfterUpdate()
    {
        if (plays && film is { IsRead: true })
            Seconds += Layers.Delta(isInterface) * speed;
    }

    internal override void Draw(Painter painter)
    {
        if (film?.Frames is not { } frames)
            return;
        if (prepared != film)
            (prepared, isPrepared, last) = (film, false, null);
        if (!isPrepared)
            isPrepared = Prepare(frames, painter);

        var next = frames.Pictures[frames.At(Seconds)];
        if (next.IsReady)
            last = next;
        var pixels = Object.Size != default ? Size : Size * Screen.UnitPixels;
        var middle = Object.Size != default ? default : Middle * Screen.UnitPixels;
        painter.Draw(last ?? next, SKRect.Create(middle.X - pixels.X / 2, -middle.Y - pixels.Y / 2, pixels.X, pixels.Y), glow);
    }

    /// <summary>Requests all frames at once, or the first loop would have gaps. Returns whether they are ready.</summary>
    private static bool Prepare(FilmFrames frames, Painter painter)
    {
        bool isReady = true;
        foreach (var frame in frames.Pictures)
            isReady &= painter.Find(frame) is not null;
        return isReady;
    }
}

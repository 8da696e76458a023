using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture that is stretched to any length, with another one on top that keeps its shape.</summary>
[ForStages]
public sealed class Ribbon : Renderer
{
    public Picture? picture;
    public Picture? end;

    /// <summary>Units upwards from the object's position, including the end. If it is shorter than the end, only the upper part of that shows.</summary>
    public float length;

    /// <summary>In units; 0 follows the picture.</summary>
    public float width;

    public override Vector2 Size => new(width > 0 ? width : (picture ?? end)?.Size.X / Screen.UnitPixels ?? 0, MathF.Max(0, length));

    public override Vector2 Middle => new(0, Size.Y / 2);

    internal override void Draw(Painter painter)
    {
        var size = Size * Screen.UnitPixels;
        float endHeight = end is { Size.X: > 0 } ? end.Size.Y * size.X / end.Size.X : 0;
        float bodyHeight = size.Y - endHeight;
        if (bodyHeight > 0 || painter.IsPreloading)
            painter.Draw(picture, SKRect.Create(-size.X / 2, -bodyHeight, size.X, bodyHeight), glow);
        if (size.Y > 0 || painter.IsPreloading)
            painter.Draw(end, SKRect.Create(-size.X / 2, -size.Y, size.X, endHeight), glow, SKRect.Create(1, MathF.Min(1, size.Y / MathF.Max(endHeight, 1))));
    }
}

using System.Numerics;

namespace Engine;

/// <summary>A picture on a road: lying flat, or standing upright and facing the eye.</summary>
public sealed class RoadPicture : RoadPiece
{
    public Picture? picture;

    /// <summary>In units. A side that is 0 follows the other, with the shape of the picture.</summary>
    public Vector2 size = new(1, 0);

    /// <summary>Whether it lies on the ground, with its upper edge as the far one.</summary>
    public bool flat;

    /// <summary>Which point of the picture is at the object's position: 0 0 is the lower left, 1 1 the upper right.</summary>
    public Vector2 pivot = new(0.5f);

    /// <summary>Number of copies of a flat picture, one behind the other.</summary>
    public int repeat = 1;

    public bool glow;

    internal override void Draw(RoadPen pen)
    {
        if (picture is not { Size: { X: > 0, Y: > 0 } own })
            return;
        var whole = new Vector2(size.X > 0 ? size.X : size.Y * own.X / own.Y, size.Y > 0 ? size.Y : size.X * own.Y / own.X);
        var (left, top) = (-pivot.X * whole.X, (1 - pivot.Y) * whole.Y);
        if (!flat)
        {
            var place = pen.ToViewSpace(Object, Vector3.Zero);
            var scale = Object.Scale;
            pen.Draw(picture, place + new Vector3(left * scale.X, top * scale.Y, 0), new(whole.X * scale.X, 0, 0), new(0, -whole.Y * scale.Y, 0), glow);
            return;
        }

        for (int i = repeat - 1; i >= 0; i--)
        {
            float far = top + i * whole.Y;
            var corner = pen.ToViewSpace(Object, new(left, 0, far));
            var right = pen.ToViewSpace(Object, new(left + whole.X, 0, far)) - corner;
            var down = pen.ToViewSpace(Object, new(left, 0, far - whole.Y)) - corner;
            pen.Draw(picture, corner, right, down, glow);
        }
    }
}

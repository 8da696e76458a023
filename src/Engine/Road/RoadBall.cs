using System.Numerics;

namespace Engine;

/// <summary>A ball with light and shade. Scaled in one direction, it becomes an egg.</summary>
public sealed class RoadBall : RoadPiece
{
    public float radius = 0.5f;

    internal override void Draw(RoadPen pen)
    {
        // A ball that is stretched and turned is seen as an ellipse. Its shape is the square root of a matrix: the sum of the outer products of its axes.
        var middle = pen.ToViewSpace(Object, Vector3.Zero);
        float xx = 0, xy = 0, yy = 0;
        foreach (var axis in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
        {
            var reach = pen.ToViewSpace(Object, axis * radius) - middle;
            (xx, xy, yy) = (xx + reach.X * reach.X, xy + reach.X * reach.Y, yy + reach.Y * reach.Y);
        }

        float area = MathF.Sqrt(MathF.Max(0, xx * yy - xy * xy)), size = MathF.Sqrt(xx + yy + 2 * area);
        if (size > 0)
            pen.FillBall(middle, new Vector2(xx + area, xy) / size, new Vector2(xy, yy + area) / size);
    }
}

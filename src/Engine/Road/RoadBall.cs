using System.Numerics;

namespace Engine;

/// <summary>A ball with light and shade.</summary>
public sealed class RoadBall : RoadPiece
{
    public float radius = 0.5f;

    internal override void Draw(RoadPen pen) => pen.FillBall(pen.ToEye(Object, Vector3.Zero), radius * Object.Scale);
}

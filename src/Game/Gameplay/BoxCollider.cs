using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>An upright rectangle in the world that can be touched.</summary>
[ForStages]
public sealed class BoxCollider : Component
{
    /// <summary>Units, before the object's scale.</summary>
    public Vector2 size = Vector2.One;

    /// <summary>From the object to the middle of the box.</summary>
    public Vector2 offset;

    /// <summary>The lower left corner.</summary>
    public Vector2 Min => Middle - Extent;

    /// <summary>The upper right corner.</summary>
    public Vector2 Max => Middle + Extent;

    private Vector2 Middle
    {
        get
        {
            var middle = Object.ToWorld(new(offset, 0));
            return new(middle.X, middle.Y);
        }
    }

    private Vector2 Extent
    {
        get
        {
            var scale = Object.Scale;
            return Vector2.Abs(size * new Vector2(scale.X, scale.Y)) / 2;
        }
    }

    public bool Contains(Vector3 point) =>
        point.X > Min.X && point.X < Max.X && point.Y > Min.Y && point.Y < Max.Y;

    public bool Overlaps(BoxCollider other) =>
        Min.X < other.Max.X && Max.X > other.Min.X && Min.Y < other.Max.Y && Max.Y > other.Min.Y;
}

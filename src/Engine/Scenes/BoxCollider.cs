using System.Numerics;

namespace Engine;

/// <summary>A box that <see cref="Colliders"/> finds by point, ray or ball. It has no physics.</summary>
[ForStages]
public sealed class BoxCollider : Component
{
    /// <summary>If 0 0, the size of the picture on the same object.</summary>
    public Vector2 size;
    public Vector2 offset;

    /// <summary>Size along the Z axis, for scenes with depth.</summary>
    public float depth;

    private Renderer? renderer;

    /// <summary>The upright rectangle around the box, in the world.</summary>
    public Area Bounds => Area.Around(Object, Inside);

    /// <summary>Drawing order of the picture on the same object; without one, that of the object.</summary>
    public int SortingOrder => renderer?.SortingOrder ?? Object.WholeOrder();

    private Area Inside
    {
        get
        {
            var own = size == default ? renderer?.Extent ?? default : new(-size / 2, size / 2);
            return new(own.Min + offset, own.Max + offset);
        }
    }

    protected override void OnCreate() => renderer = Object.Get<Renderer>();

    protected override void OnEnable() => Scenes.Runner.Colliders.Add(this);

    protected override void OnDisable() => Scenes.Runner.Colliders.Remove(this);

    internal bool IsAt(Vector2 point)
    {
        var inside = Object.ToLocal(new(point, Object.Position.Z));
        return Inside.Contains(inside);
    }

    /// <summary>Whether the boxes overlap. If neither has depth, the distance along the Z axis doesn't count.</summary>
    internal bool Overlaps(BoxCollider other)
    {
        float thickness = (depth * MathF.Abs(Object.Scale.Z) + other.depth * MathF.Abs(other.Object.Scale.Z)) / 2;
        return Bounds.Overlaps(other.Bounds) && (thickness == 0 || MathF.Abs(Object.Position.Z - other.Object.Position.Z) < thickness);
    }

    internal bool Touches(Vector3 middle, float radius)
    {
        var inside = Object.ToLocal(middle);
        var nearest = Vector3.Clamp(inside, new(Inside.Min, -depth / 2), new(Inside.Max, depth / 2));
        return Vector3.Distance(Object.ToWorld(nearest), middle) <= radius;
    }
}

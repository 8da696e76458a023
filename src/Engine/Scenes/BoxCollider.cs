using System.Numerics;

namespace Engine;

/// <summary>A box for the hit tests of <see cref="Colliders"/>. It has no physics.</summary>
[ForStages]
public sealed class BoxCollider : Component
{
    /// <summary>If 0 0, the size of the picture on the same object.</summary>
    public Vector2 size;
    public Vector2 offset;

    /// <summary>Size along the Z axis, for scenes with depth.</summary>
    public float depth;

    private Renderer? renderer;

    /// <summary>Its bounding box in the world.</summary>
    public Area Bounds => Area.Around(Object, Local);

    /// <summary>Z-order of the picture on the same object; without one, that of the object.</summary>
    public int SortingOrder => renderer?.SortingOrder ?? Object.WholeOrder();

    private Area Local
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
        return Local.Contains(inside);
    }

    /// <summary>Whether the boxes overlap. If neither has depth, the distance along the Z axis doesn't count.</summary>
    internal bool Overlaps(BoxCollider other)
    {
        float thickness = (depth * MathF.Abs(Object.Scale.Z) + other.depth * MathF.Abs(other.Object.Scale.Z)) / 2;
        return Bounds.Overlaps(other.Bounds) && (thickness == 0 || MathF.Abs(Object.Position.Z - other.Object.Position.Z) < thickness);
    }

    internal bool OverlapsSphere(Vector3 middle, float radius)
    {
        var inside = Object.ToLocal(middle);
        var nearest = Vector3.Clamp(inside, new(Local.Min, -depth / 2), new(Local.Max, depth / 2));
        return Vector3.Distance(Object.ToWorld(nearest), middle) <= radius;
    }
}

using System.Numerics;

namespace Engine;

/// <summary>An axis-aligned rectangle. Its units are those of the member that returns it.</summary>
public readonly record struct Area(Vector2 Min, Vector2 Max)
{
    public Vector2 Size => Max - Min;

    public Vector2 Middle => (Min + Max) / 2;

    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;

    /// <summary>Whether a point lies inside. The edge doesn't count.</summary>
    public bool Contains(Vector2 point) => point.X > Min.X && point.X < Max.X && point.Y > Min.Y && point.Y < Max.Y;

    public bool Contains(Vector3 point) => Contains(new Vector2(point.X, point.Y));

    public bool Overlaps(Area other) => Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;

    /// <summary>Returns the union of both: the smallest area around them.</summary>
    public Area With(Area other) => IsEmpty ? other : other.IsEmpty ? this : new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    /// <summary>Returns the bounding box in the world of a rectangle inside an object.</summary>
    internal static Area Around(SceneObject o, Area inside)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (int corner = 0; corner < 4; corner++)
        {
            var point = o.ToWorld(new(corner % 2 == 0 ? inside.Min.X : inside.Max.X, corner < 2 ? inside.Min.Y : inside.Max.Y, 0)).AsVector2();
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        }

        return new(min, max);
    }
}

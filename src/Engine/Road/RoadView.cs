using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows everything below its object in perspective: x to the right, y up, z away. It is made for a road, not for whole scenes:
/// it has no depth buffer and draws pieces from far to near (painter's algorithm), so they must not intersect.
/// </summary>
public sealed class RoadView : Renderer
{
    /// <summary>The camera. If turned around x, it looks down.</summary>
    public SceneObject eye;

    /// <summary>Vertical field of view in degrees.</summary>
    public float angle = 50;

    /// <summary>Colour of the fog; its alpha is the density at the full distance.</summary>
    public Colour fog = new(0, 0, 0, 0);
    /// <summary>Distances at which the fog begins and at which it is full.</summary>
    public Vector2 fogDistance = new(20, 60);

    private readonly List<RoadPiece> pieces = [];
    private readonly RoadPen pen = new();
    private long[] keys = new long[64];
    private int[] sorted = new int[64];

    /// <summary>In the world, it is as large as the layout.</summary>
    public override Vector2 Size => Object.Size == default ? Screen.Layout / Screen.UnitPixels : Object.Size;

    private Vector2 Pixels => Object.Size == default ? Screen.Layout : Object.Size;

    /// <summary>Focal length: pixels that one unit covers at a distance of one.</summary>
    private float FocalLength => Pixels.Y / 2 / MathF.Tan(angle * MathF.PI / 360);

    /// <summary>Returns where a point of this world is seen, in pixels right and up from the view's object; null behind the eye.</summary>
    public Vector2? ToScreen(Vector3 point)
    {
        var seen = eye.ToLocal(point);
        return seen.Z > 0 ? new Vector2(seen.X, seen.Y) / seen.Z * FocalLength : null;
    }

    protected override void OnCreate() => Object.Box.IsWorld = true;

    internal override void Draw(Painter painter)
    {
        pieces.Clear();
        Object.GetAllBelow(pieces, alsoInactive: painter.IsPreloading);
        Sort();
        var tint = painter.Tint;
        painter.Clip(null);
        if (Object.Size != default)
            painter.Canvas.ClipRect(SKRect.Create(-Pixels.X / 2, -Pixels.Y / 2, Pixels.X, Pixels.Y));
        pen.Begin(painter, this, FocalLength);
        for (int i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[sorted[i]];
            painter.Tint = tint * TintOf(piece);
            if (piece.Enabled && painter.Tint.A > 0)
                piece.Draw(pen);
        }

        painter.Unclip();
        painter.Tint = tint;
    }

    /// <summary>Sorts pieces by order first, then from far to near, then by position in the tree.</summary>
    private void Sort()
    {
        if (keys.Length < pieces.Count)
            (keys, sorted) = (new long[pieces.Count * 2], new int[pieces.Count * 2]);
        for (int i = 0; i < pieces.Count; i++)
        {
            float depth = Math.Clamp(eye.ToLocal(pieces[i].Object.Position).Z, -1000, 1000);
            keys[i] = (long)(OrderOf(pieces[i]) + (1 << 20)) << 40 | (long)((1000 - depth) * 100) << 16 | (uint)i & 0xFFFF;
            sorted[i] = i;
        }

        Array.Sort(keys, sorted, 0, pieces.Count);
    }

    private int OrderOf(RoadPiece piece)
    {
        int order = 0;
        for (var o = piece.Object; o != Object; o = o.Parent!)
            order += o.Order;
        return order;
    }

    private Colour TintOf(RoadPiece piece)
    {
        var tint = piece.tint;
        for (var o = piece.Object; o != Object; o = o.Parent!)
            tint *= o.Tint with { A = o.Tint.A * o.Alpha };
        return tint;
    }
}

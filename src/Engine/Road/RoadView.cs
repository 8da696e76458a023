using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows what lies below its object with depth: x to the right, y up, z away. A small world for a road, not a scene:
/// pieces are drawn whole from far to near, so they must not cut through each other.
/// </summary>
public sealed class RoadView : Renderer
{
    /// <summary>From where it is seen; turned around x it looks down.</summary>
    public SceneObject eye;

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float angle = 50;

    /// <summary>Things take its colour between these distances, as far as it is opaque.</summary>
    public Colour fog = new(0, 0, 0, 0);
    public Vector2 fogDistance = new(20, 60);

    private readonly List<RoadPiece> pieces = [];
    private readonly RoadPen pen = new();
    private long[] keys = new long[64];
    private int[] sorted = new int[64];

    /// <summary>In the world as large as the layout.</summary>
    public override Vector2 Size => Object.Size == default ? Screen.Layout / Screen.UnitPixels : Object.Size;

    private Vector2 Pixels => Object.Size == default ? Screen.Layout : Object.Size;

    /// <summary>Pixels on the screen for something of one unit at a distance of one.</summary>
    private float Zoom => Pixels.Y / 2 / MathF.Tan(angle * MathF.PI / 360);

    /// <summary>Where a point of its world is seen, from the view's object, right and up. Null behind the eye.</summary>
    public Vector2? ToScreen(Vector3 point)
    {
        var seen = eye.ToLocal(point);
        return seen.Z > 0 ? new Vector2(seen.X, seen.Y) / seen.Z * Zoom : null;
    }

    /// <summary>The direction in which a point of the screen lies, seen from the eye: for <see cref="Colliders.Ray"/>.</summary>
    public Vector3 DirectionTo(Vector2 point) => Vector3.Normalize(eye.ToWorld(new(point / Zoom, 1)) - eye.Position);

    protected override void OnCreate() => Object.Box.IsWorld = true;

    internal override void Draw(Painter painter)
    {
        pieces.Clear();
        Object.GetAllBelow(pieces, alsoInactive: painter.IsRehearsal);
        Sort();
        var tint = painter.Tint;
        painter.Clip(null);
        if (Object.Size != default)
            painter.Canvas.ClipRect(SKRect.Create(-Pixels.X / 2, -Pixels.Y / 2, Pixels.X, Pixels.Y));
        pen.Begin(painter, this, Zoom);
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

    /// <summary>Order first, then from far to near, then by place in the tree.</summary>
    private void Sort()
    {
        if (keys.Length < pieces.Count)
            (keys, sorted) = (new long[pieces.Count * 2], new int[pieces.Count * 2]);
        for (int i = 0; i < pieces.Count; i++)
        {
            float away = Math.Clamp(eye.ToLocal(pieces[i].Object.Position).Z, -1000, 1000);
            keys[i] = (long)(OrderOf(pieces[i]) + (1 << 20)) << 40 | (long)((1000 - away) * 100) << 16 | (uint)i & 0xFFFF;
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

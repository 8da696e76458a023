using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws shapes and pictures in perspective. Positions are relative to the eye of the <see cref="RoadView"/>: right, up, away.</summary>
internal sealed class RoadPen
{
    private const float Near = 0.2f;
    private const float StepRatio = 1.1f;   // how much wider a strip may be at its near edge than at its far one
    private const int MostSteps = 60;
    private const float MostBend = 4;         // pixels by which a field may narrow before lines in it bend
    private const int MostFields = 16;        // in a strip
    private const float Soft = 1.2f;          // pixels of the window over which an edge fades

    private static readonly Vector3 Light = Vector3.Normalize(new(-0.5f, 0.8f, -0.6f));

    private Painter painter = null!;
    private RoadView view = null!;
    private float focus;

    public void Begin(Painter painter, RoadView view, float focus) => (this.painter, this.view, this.focus) = (painter, view, focus);

    public Vector3 ToEye(SceneObject o, Vector3 inside) => view.eye.ToLocal(o.ToWorld(inside));

    /// <summary>Draws a picture from its upper left corner along two of its edges.</summary>
    public void Draw(Picture picture, Vector3 corner, Vector3 right, Vector3 down, bool glow)
    {
        if (painter.Find(picture) is not { Region: { } region } shown)
            return;

        // The empty margins of the picture have no pixels.
        var (size, inked) = (picture.Size, shown.Area);
        corner += right * (inked.Left / size.X) + down * (inked.Top / size.Y);
        right *= inked.Width / size.X;
        down *= inked.Height / size.Y;

        // What lies behind the eye is cut off.
        float nearest = corner.Z + MathF.Min(0, right.Z), first = 0, last = 1;
        if (MathF.Abs(down.Z) > 0.0001f)
        {
            float cut = (Near - nearest) / down.Z;
            (first, last) = down.Z > 0 ? (MathF.Max(0, cut), 1f) : (0f, MathF.Min(1, cut));
        }

        if (first >= last || nearest + down.Z * (first + last) / 2 < Near)
            return;
        float from = nearest + down.Z * first, to = nearest + down.Z * last;
        int steps = Math.Clamp((int)MathF.Ceiling(MathF.Abs(MathF.Log(to / from)) / MathF.Log(StepRatio)), 1, MostSteps);
        for (int i = 0; i < steps; i++)
            DrawStrip(region, corner, right, down, At(i), At(i + 1), glow);

        float At(int step) => step == 0 ? first : step == steps ? last : (from * MathF.Pow(to / from, (float)step / steps) - nearest) / down.Z;
    }

    /// <summary>Fills a flat shape with the tint.</summary>
    public void Fill(ReadOnlySpan<Vector3> corners, float light)
    {
        Span<Vector2> points = stackalloc Vector2[8];
        Span<SKColor> colours = stackalloc SKColor[8];
        int count = 0;
        for (int i = 0; i < corners.Length; i++)
        {
            var (here, next) = (corners[i], corners[(i + 1) % corners.Length]);
            if (here.Z >= Near)
                Add(here, points, colours);
            if (here.Z >= Near != next.Z >= Near)
                Add(Vector3.Lerp(here, next, (Near - here.Z) / (next.Z - here.Z)), points, colours);
        }

        if (count >= 3)
            Fill(points[..count], colours[..count]);

        void Add(Vector3 point, Span<Vector2> points, Span<SKColor> colours) =>
            (points[count], colours[count++]) = (ToPixels(point), Shade(light, point.Z));
    }

    /// <param name="middle">Middle of the ball.</param>
    /// <param name="across">From the middle to the right edge.</param>
    /// <param name="up">From the middle to the upper edge.</param>
    public void FillBall(Vector3 middle, Vector2 across, Vector2 up)
    {
        const int Sides = 28, Rings = 6;
        if (middle.Z < Near)
            return;
        Span<Vector2> points = stackalloc Vector2[4];
        Span<SKColor> colours = stackalloc SKColor[4];
        for (int ring = 0; ring <= Rings; ring++)
        {
            for (int side = 0; side < Sides; side++)
            {
                for (int i = 0; i < 4; i++)
                {
                    // The last ring only softens the edge.
                    float share = MathF.Min(1, (float)(ring + (i is 1 or 2 ? 1 : 0)) / Rings);
                    bool isOutside = ring == Rings && i is 1 or 2;
                    var (sine, cosine) = MathF.SinCos((side + (i > 1 ? 1 : 0)) * MathF.Tau / Sides);
                    var normal = new Vector3(cosine * share, sine * share, -MathF.Sqrt(MathF.Max(0, 1 - share * share)));
                    float lit = 0.45f + 0.65f * MathF.Max(0, Vector3.Dot(normal, Light));
                    points[i] = ToPixels(middle + new Vector3(across * normal.X + up * normal.Y, 0));
                    colours[i] = Shade(lit, middle.Z);
                    if (isOutside)
                        (points[i], colours[i]) = (points[i] + Vector2.Normalize(points[i] - ToPixels(middle)) * Soft, colours[i].WithAlpha(0));
                }

                Add(points, colours);
            }
        }
    }

    /// <summary>Draws a strip of a picture in fields. The graphics card draws each without perspective, so lines in a single one would bend.</summary>
    private void DrawStrip(Region region, Vector3 corner, Vector3 right, Vector3 down, float first, float last, bool glow)
    {
        Vector3 upper = corner + down * first, lower = corner + down * last;
        float above = Vector2.Distance(ToPixels(upper), ToPixels(upper + right)), below = Vector2.Distance(ToPixels(lower), ToPixels(lower + right));
        int fields = Math.Clamp((int)(MathF.Abs(below - above) / MostBend), 1, MostFields);
        for (int i = 0; i < fields; i++)
        {
            float start = (float)i / fields, end = (i + 1f) / fields;
            DrawField(region, new(start, first, end, last), upper + right * start, upper + right * end, lower + right * end, lower + right * start, glow);
        }
    }

    private void DrawField(Region region, SKRect part, Vector3 a, Vector3 b, Vector3 c, Vector3 d, bool glow)
    {
        var (corner, size) = (new Vector2(region.Area.Left, region.Area.Top), new Vector2(region.Area.Width, region.Area.Height));
        ReadOnlySpan<Vector2> points = [ToPixels(a), ToPixels(b), ToPixels(c), ToPixels(d)];
        ReadOnlySpan<Vector2> sources =
            [corner + size * new Vector2(part.Left, part.Top), corner + size * new Vector2(part.Right, part.Top),
             corner + size * new Vector2(part.Right, part.Bottom), corner + size * new Vector2(part.Left, part.Bottom)];
        var tint = Painter.ToSkia(painter.Tint);
        painter.Add(region.Texture, points, sources, [tint, tint, tint, tint], glow ? Ink.Glow : Ink.Picture);
        if (glow || Haze(a.Z) + Haze(c.Z) <= 0)
            return;
        SKColor far = Painter.ToSkia(view.fog with { A = Haze(a.Z) * painter.Tint.A }), near = Painter.ToSkia(view.fog with { A = Haze(c.Z) * painter.Tint.A });
        painter.Add(region.Texture, points, sources, [far, far, near, near], Ink.Wash);
    }

    private void Fill(ReadOnlySpan<Vector2> points, ReadOnlySpan<SKColor> colours)
    {
        for (int i = 1; i + 1 < points.Length; i += 2)
        {
            int last = Math.Min(i + 2, points.Length - 1);
            Add([points[0], points[i], points[i + 1], points[last]], [colours[0], colours[i], colours[i + 1], colours[last]]);
        }

        // Edges fade out beyond the shape, so that no gap shows between two faces.
        float turn = 0;
        for (int i = 0; i < points.Length; i++)
            turn += Cross(points[i], points[(i + 1) % points.Length]);
        for (int i = 0; i < points.Length; i++)
        {
            int next = (i + 1) % points.Length;
            var along = points[next] - points[i];
            if (along.LengthSquared() < 0.01f)
                continue;
            var outward = Vector2.Normalize(new(along.Y, -along.X)) * (turn > 0 ? Soft : -Soft);
            Add([points[i], points[next], points[next] + outward, points[i] + outward],
                [colours[i], colours[next], colours[next].WithAlpha(0), colours[i].WithAlpha(0)]);
        }
    }

    private void Add(ReadOnlySpan<Vector2> points, ReadOnlySpan<SKColor> colours)
    {
        if (painter.Find(painter.White) is not { Region: { } white })
            return;
        var middle = new Vector2(white.Area.MidX, white.Area.MidY);
        painter.Add(white.Texture, points, [middle, middle, middle, middle], colours);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private Vector2 ToPixels(Vector3 point) => Vector2.Transform(new(point.X / point.Z * focus, -point.Y / point.Z * focus), painter.Matrix);

    private SKColor Shade(float light, float away)
    {
        var (tint, fog) = (painter.Tint, view.fog);
        return Painter.ToSkia(Colour.Lerp(new(tint.R * light, tint.G * light, tint.B * light, tint.A), fog with { A = tint.A }, Haze(away)));
    }

    /// <summary>Returns how much fog lies in front of something, from 0 to 1.</summary>
    private float Haze(float away) => view.fog.A * Math.Clamp((away - view.fogDistance.X) / (view.fogDistance.Y - view.fogDistance.X), 0, 1);
}

/*
 * Turns pictures, flat faces and balls into quads in pixels and hands them to a painter. Begin has
 * to come first, since drawing reads the painter, view and focal length that it stores. Pictures
 * are cut at the near plane, then into rows and cells, and keep their texture; faces and balls
 * become quads of plain colour with a soft rim. Both ways meet in ToPixels, which does the
 * perspective, and take their fog from FogAt. Nothing here sorts by depth, so shapes reach the
 * painter in the order of the calls.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws shapes and pictures in perspective. Positions are in view space, relative to
/// the eye of the <see cref="RoadView"/>: right, up, away.
/// </summary>
internal sealed class RoadPen
{
    // Pictures are divided into a grid, since each quad is drawn with affine texture mapping, in which the lines of a large one would bend.
    private const float RowRatio = 1.1f;      // how much wider a row may be at its near edge than at its far one
    /// <summary>
    /// Enough for a far edge about 300 times as distant as the near one (1.1 to the power of 60);
    /// beyond that, rows exceed the ratio.
    /// </summary>
    private const int MaxRows = 60;
    private const float MaxNarrowing = 4;    // of a cell, in pixels
    private const int MaxColumns = 16;

    /// <summary>
    /// Least distance from the eye that is drawn. ToPixels divides by the distance, so points must
    /// be clipped to this before they get there.
    /// </summary>
    private const float NearPlane = 0.2f;
    private const float Feather = 1.2f;       // pixels over which edges fade out, for antialiasing

    /// <summary>
    /// Points from a surface towards the light: left, up and back to the eye. Being in view space,
    /// it turns with the eye. Only balls use it; flat faces get their light from the caller.
    /// </summary>
    private static readonly Vector3 Light = Vector3.Normalize(new(-0.5f, 0.8f, -0.6f));

    private Painter painter = null!;
    private RoadView view = null!;
    private float focalLength;

    public void Begin(Painter painter, RoadView view, float focalLength) => (this.painter, this.view, this.focalLength) = (painter, view, focalLength);

    public Vector3 ToViewSpace(SceneObject o, Vector3 inside) => view.eye.ToLocal(o.ToWorld(inside));

    /// <summary>Draws a picture from its upper left corner along two of its edges.</summary>
    public void Draw(Picture picture, Vector3 corner, Vector3 right, Vector3 down, bool glow)
    {
        if (painter.Find(picture) is not { Region: { } region } shown)
            return;

        // The transparent margins of the picture have no pixels.
        var (size, bounds) = (picture.Size, shown.Area);
        // The corner must move before the edges shrink, as both steps need the full edges. With a
        // width of 100, a left margin of 20 and 50 visible, the corner moves by 0.2 of the right
        // edge, which then halves.
        corner += right * (bounds.Left / size.X) + down * (bounds.Top / size.Y);
        right *= bounds.Width / size.X;
        down *= bounds.Height / size.Y;

        // Clips it at the near plane.
        float nearest = corner.Z + MathF.Min(0, right.Z), first = 0, last = 1;
        if (MathF.Abs(down.Z) > 0.0001f)
        {
            // Share of the way down at which the nearer side meets the plane. With that side
            // starting at -0.8 and going 10 away, this is 0.1, and the part above is dropped
            // across the whole width.
            float cut = (NearPlane - nearest) / down.Z;
            (first, last) = down.Z > 0 ? (MathF.Max(0, cut), 1f) : (0f, MathF.Min(1, cut));
        }

        // The second test is for pictures of constant depth, which were not cut above and may lie
        // wholly before the plane.
        if (first >= last || nearest + down.Z * (first + last) / 2 < NearPlane)
            return;
        float from = nearest + down.Z * first, to = nearest + down.Z * last;
        // Rows follow the ratio of the depths, not their difference: from 1 to 2 takes ln 2 / ln
        // 1.1 = 7.3, so 8 rows.
        int rows = Math.Clamp((int)MathF.Ceiling(MathF.Abs(MathF.Log(to / from)) / MathF.Log(RowRatio)), 1, MaxRows);
        for (int i = 0; i < rows; i++)
            DrawRow(region, corner, right, down, At(i), At(i + 1), glow);

        // Spaces the rows by equal depth ratios, then converts depth back to a share of the way
        // down. The ends are returned as they are, which also avoids a division by zero: a picture
        // of constant depth has a single row.
        float At(int row) => row == 0 ? first : row == rows ? last : (from * MathF.Pow(to / from, (float)row / rows) - nearest) / down.Z;
    }

    /// <summary>Fills a flat shape with the tint.</summary>
    public void Fill(ReadOnlySpan<Vector3> corners, float light)
    {
        // Clipping a convex shape adds at most one corner, so there is room for shapes of up to
        // seven.
        Span<Vector2> points = stackalloc Vector2[8];
        Span<SKColor> colours = stackalloc SKColor[8];
        int count = 0;
        for (int i = 0; i < corners.Length; i++)
        {
            var (here, next) = (corners[i], corners[(i + 1) % corners.Length]);
            if (here.Z >= NearPlane)
                Add(here, points, colours);
            // An edge that crosses the plane adds the crossing point. The depths of its ends
            // differ here, so the division is never by zero.
            if (here.Z >= NearPlane != next.Z >= NearPlane)
                Add(Vector3.Lerp(here, next, (NearPlane - here.Z) / (next.Z - here.Z)), points, colours);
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
        // The ball is projected as a flat disc at the depth of its middle, so this one test
        // decides for all of it.
        if (middle.Z < NearPlane)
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
                    // Corners 0 and 3 lie on the inner circle, 1 and 2 on the outer one; 2 and 3
                    // belong to the next side.
                    var (sine, cosine) = MathF.SinCos((side + (i > 1 ? 1 : 0)) * MathF.Tau / Sides);
                    // Normal of a round unit ball, with negative Z towards the eye. The stretching
                    // affects only the outline, not the shading.
                    var normal = new Vector3(cosine * share, sine * share, -MathF.Sqrt(MathF.Max(0, 1 - share * share)));
                    float lit = 0.45f + 0.65f * MathF.Max(0, Vector3.Dot(normal, Light));
                    points[i] = ToPixels(middle + new Vector3(across * normal.X + up * normal.Y, 0));
                    colours[i] = Shade(lit, middle.Z);
                    if (isOutside)
                        (points[i], colours[i]) = (points[i] + Vector2.Normalize(points[i] - ToPixels(middle)) * Feather, colours[i].WithAlpha(0));
                }

                Add(points, colours);
            }
        }
    }

    private void DrawRow(Region region, Vector3 corner, Vector3 right, Vector3 down, float first, float last, bool glow)
    {
        Vector3 upper = corner + down * first, lower = corner + down * last;
        float above = Vector2.Distance(ToPixels(upper), ToPixels(upper + right)), below = Vector2.Distance(ToPixels(lower), ToPixels(lower + right));
        // Widths of 100 and 120 pixels give 20 / 4 = 5 columns. A row with parallel edges of equal
        // length needs only one.
        int columns = Math.Clamp((int)(MathF.Abs(below - above) / MaxNarrowing), 1, MaxColumns);
        for (int i = 0; i < columns; i++)
        {
            float start = (float)i / columns, end = (i + 1f) / columns;
            DrawCell(region, new(start, first, end, last), upper + right * start, upper + right * end, lower + right * end, lower + right * start, glow);
        }
    }

    private void DrawCell(Region region, SKRect part, Vector3 a, Vector3 b, Vector3 c, Vector3 d, bool glow)
    {
        var (corner, size) = (new Vector2(region.Area.Left, region.Area.Top), new Vector2(region.Area.Width, region.Area.Height));
        ReadOnlySpan<Vector2> points = [ToPixels(a), ToPixels(b), ToPixels(c), ToPixels(d)];
        ReadOnlySpan<Vector2> sources =
            [corner + size * new Vector2(part.Left, part.Top), corner + size * new Vector2(part.Right, part.Top),
             corner + size * new Vector2(part.Right, part.Bottom), corner + size * new Vector2(part.Left, part.Bottom)];
        var tint = Painter.ToSkia(painter.Tint);
        painter.Add(region.Texture, points, sources, [tint, tint, tint, tint], glow ? Blending.Additive : Blending.Normal);
        if (glow || FogAt(a.Z) + FogAt(c.Z) <= 0)
            return;
        // Fog is a second quad over the same texture area. One upper and one lower corner supply
        // the depth for their whole edges.
        var far = Painter.ToSkia(view.fog with { A = FogAt(a.Z) * painter.Tint.A });
        var near = Painter.ToSkia(view.fog with { A = FogAt(c.Z) * painter.Tint.A });
        painter.Add(region.Texture, points, sources, [far, far, near, near], Blending.Silhouette);
    }

    private void Fill(ReadOnlySpan<Vector2> points, ReadOnlySpan<SKColor> colours)
    {
        for (int i = 1; i + 1 < points.Length; i += 2)
        {
            // Each quad covers two triangles of a fan around the first point, so the shape must be
            // convex. Five points give 0 1 2 3 and 0 3 4 4, where the repeated point closes a lone
            // triangle.
            int last = Math.Min(i + 2, points.Length - 1);
            Add([points[0], points[i], points[i + 1], points[last]], [colours[0], colours[i], colours[i + 1], colours[last]]);
        }

        // Edges fade out beyond the shape, so that no gap shows between two faces.
        float winding = 0;
        // The sum is twice the signed area. Its sign tells which way round the points run, and so
        // which side of an edge is outside.
        for (int i = 0; i < points.Length; i++)
            winding += Cross(points[i], points[(i + 1) % points.Length]);
        for (int i = 0; i < points.Length; i++)
        {
            int next = (i + 1) % points.Length;
            var along = points[next] - points[i];
            // Clipping can leave edges of almost no length, and normalizing a zero vector would
            // give NaN.
            if (along.LengthSquared() < 0.01f)
                continue;
            var outward = Vector2.Normalize(new(along.Y, -along.X)) * (winding > 0 ? Feather : -Feather);
            Add([points[i], points[next], points[next] + outward, points[i] + outward],
                [colours[i], colours[next], colours[next].WithAlpha(0), colours[i].WithAlpha(0)]);
        }
    }

    private void Add(ReadOnlySpan<Vector2> points, ReadOnlySpan<SKColor> colours)
    {
        if (painter.Find(painter.White) is not { Region: { } white })
            return;
        // All corners sample the same white spot, so only their colours show.
        var middle = new Vector2(white.Area.MidX, white.Area.MidY);
        painter.Add(white.Texture, points, [middle, middle, middle, middle], colours);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>
    /// Y is negated because pixels count downwards. With a focal length of 500, (1, 2, 10) becomes
    /// (50, -100) before the matrix.
    /// </summary>
    private Vector2 ToPixels(Vector3 point) => Vector2.Transform(new(point.X / point.Z * focalLength, -point.Y / point.Z * focalLength), painter.Matrix);

    private SKColor Shade(float light, float distance)
    {
        // Fog takes on the alpha of the tint, so distance changes the colour but not the
        // transparency. For fog of alpha 0.5 between 20 and 100, a point at 60 is a quarter fog.
        var (tint, fog) = (painter.Tint, view.fog);
        return Painter.ToSkia(Colour.Lerp(new(tint.R * light, tint.G * light, tint.B * light, tint.A), fog with { A = tint.A }, FogAt(distance)));
    }

    /// <summary>Returns how much fog there is at a distance, from 0 to 1.</summary>
    private float FogAt(float distance) => view.fog.A * Math.Clamp((distance - view.fogDistance.X) / (view.fogDistance.Y - view.fogDistance.X), 0, 1);
}

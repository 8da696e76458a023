using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws the running scenes without work that nobody sees. What lies under an opaque picture that fills the window isn't drawn.
/// What stands still together is kept as one picture, until anything in it looks different.
/// </summary>
internal sealed class StillPictures(Surface surface, Painter painter)
{
    public const int Rest = 60;   // frames after which something counts as still

    // Both count pixels, in windows: those that needn't be drawn because a picture is kept, and those of all kept pictures together.
    private const float LeastGain = 0.05f;
    private const int Most = 3;

    private readonly SKPaint night = new() { Color = GameRunner.Night };
    private readonly SKCanvas nowhere = new SKNoDrawCanvas(1, 1);
    private readonly List<Still> stills = [];
    private long frame;
    private Look around;
    private Still? whole;   // the picture that was all of the last frame

    /// <summary>Whether the last frame showed the same as the one before.</summary>
    public bool IsSame { get; private set; }

    /// <summary>Number of pictures that are kept now.</summary>
    public int Count => stills.Count;

    public void Draw(SceneView view)
    {
        frame++;
        bool isSameAround = painter.Trace.Look == around;
        around = painter.Trace.Look;   // of the backdrop beside the scenes
        painter.Trace = default;
        int first = FirstSeen(view);
        See(view, 0, first);   // unseen pictures would be freed, but these may be uncovered at any moment

        var before = whole;
        whole = null;
        int next = first;
        for (int i = first; i < view.Count; i++)
        {
            if (Find(view, i) is not { } still)
                continue;
            if (still.Count == view.Count - first)
                whole = still;
            view.Draw(painter, next, i);
            painter.Draw(still.Image, still.Area.Location, still.IsOpaque);
            still.Frame = frame;
            next = i + still.Count;
            i = next - 1;
        }

        view.Draw(painter, next, view.Count);
        IsSame = isSameAround && whole is not null && whole == before;
        FreeUnused();
        KeepMore(view, first);
    }

    /// <summary>Must be called when a renderer was drawn.</summary>
    public void Note(Renderer renderer)
    {
        var (now, before) = (painter.Trace, renderer.Trace);
        bool isSame = now.Look == before.Look && before.Frame >= frame - 1;
        (now.Frame, now.Since) = (frame, isSame ? before.Since : frame);
        renderer.Trace = now;
        painter.Trace = default;
    }

    /// <summary>Returns the index of the last renderer behind which nothing can be seen, or 0.</summary>
    private int FirstSeen(SceneView view)
    {
        for (int i = view.Count - 1; i > 0; i--)
        {
            if (!view.RendererAt(i).Trace.FillsView)
                continue;
            See(view, i, i + 1);   // it may have changed since the last frame
            if (view.RendererAt(i).Trace.FillsView)
                return i;
        }

        return 0;
    }

    /// <summary>Finds out how renderers look now, without drawing them. Returns a hash of it.</summary>
    private Look See(SceneView view, int from, int to)
    {
        var canvas = painter.DrawOn(nowhere);
        view.Draw(painter, from, to);
        painter.DrawOn(canvas);
        var look = default(Look);
        for (int i = from; i < to; i++)
            look = look.With(view.RendererAt(i).Trace.Look.Value);
        return look;
    }

    /// <summary>Returns the kept picture of the renderers from this index on, if they still look like it.</summary>
    private Still? Find(SceneView view, int index)
    {
        for (int i = stills.Count - 1; i >= 0; i--)
        {
            var still = stills[i];
            if (still.First == view.RendererAt(index) && index + still.Count <= view.Count && See(view, index, index + still.Count) == still.Look)
                return still;
        }

        return null;
    }

    private void FreeUnused()
    {
        for (int i = stills.Count - 1; i >= 0; i--)
        {
            if (stills[i].Frame == frame)
                continue;
            stills[i].Image.Dispose();
            stills.RemoveAt(i);
        }
    }

    /// <summary>Looks for renderers that follow each other and stand still, and keeps what they show. At most one picture a frame.</summary>
    private void KeepMore(SceneView view, int first)
    {
        int from = first;
        var all = from == 0 ? new Trace { Solid = FrameOf(view) } : default;
        for (int i = first; i <= view.Count; i++)
        {
            if (i < view.Count && Fits(view.RendererAt(i).Trace, all))
            {
                all.Add(view.RendererAt(i).Trace);
                continue;
            }

            if (Keep(view, from, i, all))
                return;
            (from, all) = (i + 1, default);
        }
    }

    // Light needs something solid behind it in the same picture, or it would cover what is further behind.
    private bool Fits(in Trace one, in Trace behind) => frame - one.Since >= Rest && (!one.Glows || behind.Solid.Contains(one.Area));

    /// <summary>Returns false if that is kept already, if it isn't worth it, or if there is no room for it.</summary>
    private bool Keep(SceneView view, int from, int to, in Trace all)
    {
        if (all.Pixels - all.Area.Width * all.Area.Height < surface.Width * surface.Height * LeastGain)
            return false;
        var area = SKRectI.Intersect(SKRectI.Ceiling(all.Area, true), new(0, 0, surface.Width, surface.Height));
        long pixels = (long)area.Width * area.Height;
        foreach (var still in stills)
        {
            if (still.First == view.RendererAt(from) && still.Count == to - from)
                return false;
            pixels += (long)still.Area.Width * still.Area.Height;
        }

        if (pixels > (long)surface.Width * surface.Height * Most)
            return false;

        using var page = surface.Gpu.Keep(surface.MakePage(surface.Width, surface.Height));
        page.Value.Canvas.Clear(SKColors.Transparent);
        if (from == 0)
            page.Value.Canvas.DrawRect(FrameOf(view), night);   // as in the window
        var canvas = painter.DrawOn(page.Value.Canvas);
        view.Draw(painter, from, to);
        painter.DrawOn(canvas);
        stills.Add(new(view.RendererAt(from), to - from, all.Look, area, surface.Gpu.Keep(page.Value.Snapshot(area)), all.Solid.Contains(area)) { Frame = frame });
        return true;
    }

    private SKRect FrameOf(SceneView view) => view.Frame ?? SKRect.Create(surface.Width, surface.Height);

    /// <summary>What renderers that follow each other show.</summary>
    private sealed record Still(Renderer First, int Count, Look Look, SKRectI Area, GpuObject<SKImage> Image, bool IsOpaque)
    {
        /// <summary>The last frame in which it was shown.</summary>
        public long Frame { get; set; }
    }
}

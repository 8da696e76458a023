using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws the running scenes with occlusion culling: what lies under an opaque picture that fills the window isn't drawn.
/// Renderers that follow each other and don't change are cached as one texture.
/// </summary>
internal sealed class RenderCache(Surface surface, Painter painter)
{
    public const int StaticAfter = 60;   // frames without a change

    // As shares of the window's pixels: the overdraw that a texture must save, and the size of all textures together.
    private const float MinGain = 0.05f;
    private const int MaxPixels = 3;

    private readonly SKPaint background = new() { Color = GameRunner.Background };
    private readonly SKCanvas noDraw = new SKNoDrawCanvas(1, 1);
    private readonly List<Entry> entries = [];
    private long frame;
    private DrawHash backdrop;   // beside the scenes
    private Entry? wholeFrame;   // the texture that was all of the last frame

    /// <summary>Whether the last frame showed the same as the one before.</summary>
    public bool IsSame { get; private set; }

    /// <summary>Number of cached textures.</summary>
    public int Count => entries.Count;

    public void Draw(SceneView view)
    {
        frame++;
        bool isSameBackdrop = painter.Trace.Hash == backdrop;
        backdrop = painter.Trace.Hash;
        painter.Trace = default;
        int first = FirstVisible(view);
        Probe(view, 0, first);   // unseen pictures would be freed, but these may be uncovered at any moment

        var previous = wholeFrame;
        wholeFrame = null;
        int next = first;
        for (int i = first; i < view.Count; i++)
        {
            if (Find(view, i) is not { } entry)
                continue;
            if (entry.Count == view.Count - first)
                wholeFrame = entry;
            view.Draw(painter, next, i);
            painter.Draw(entry.Image, entry.Area.Location, entry.IsOpaque);
            entry.Frame = frame;
            next = i + entry.Count;
            i = next - 1;
        }

        view.Draw(painter, next, view.Count);
        IsSame = isSameBackdrop && wholeFrame is not null && wholeFrame == previous;
        FreeUnused();
        CacheMore(view, first);
    }

    /// <summary>Must be called after each draw of a renderer.</summary>
    public void Note(Renderer renderer)
    {
        var (now, before) = (painter.Trace, renderer.Trace);
        bool isSame = now.Hash == before.Hash && before.Frame >= frame - 1;
        (now.Frame, now.Since) = (frame, isSame ? before.Since : frame);
        renderer.Trace = now;
        painter.Trace = default;
    }

    /// <summary>Returns the index of the last renderer that hides all those behind it, or 0.</summary>
    private int FirstVisible(SceneView view)
    {
        for (int i = view.Count - 1; i > 0; i--)
        {
            if (!view.RendererAt(i).Trace.FillsView)
                continue;
            Probe(view, i, i + 1);   // it may have changed since the last frame
            if (view.RendererAt(i).Trace.FillsView)
                return i;
        }

        return 0;
    }

    /// <summary>Traces what renderers would draw, without drawing it. Returns a hash of it.</summary>
    private DrawHash Probe(SceneView view, int from, int to)
    {
        var canvas = painter.DrawOn(noDraw);
        view.Draw(painter, from, to);
        painter.DrawOn(canvas);
        var hash = default(DrawHash);
        for (int i = from; i < to; i++)
            hash = hash.With(view.RendererAt(i).Trace.Hash.Value);
        return hash;
    }

    /// <summary>Returns the texture of the renderers from this index on, if there is one and it is still valid.</summary>
    private Entry? Find(SceneView view, int index)
    {
        for (int i = entries.Count - 1; i >= 0; i--)
        {
            var entry = entries[i];
            if (entry.First == view.RendererAt(index) && index + entry.Count <= view.Count
                && Probe(view, index, index + entry.Count) == entry.Hash)
            {
                return entry;
            }
        }

        return null;
    }

    private void FreeUnused()
    {
        for (int i = entries.Count - 1; i >= 0; i--)
        {
            if (entries[i].Frame == frame)
                continue;
            entries[i].Image.Dispose();
            entries.RemoveAt(i);
        }
    }

    /// <summary>Looks for a run of static renderers and caches it. At most one in a frame.</summary>
    private void CacheMore(SceneView view, int first)
    {
        int from = first;
        var all = from == 0 ? new Trace { Opaque = FrameOf(view) } : default;
        for (int i = first; i <= view.Count; i++)
        {
            if (i < view.Count && IsStatic(view.RendererAt(i).Trace, all))
            {
                all.Add(view.RendererAt(i).Trace);
                continue;
            }

            if (TryCache(view, from, i, all))
                return;
            (from, all) = (i + 1, default);
        }
    }

    // Additive blending needs something opaque behind it in the same texture, or it would cover what is further behind.
    private bool IsStatic(in Trace one, in Trace behind) => frame - one.Since >= StaticAfter && (!one.Glows || behind.Opaque.Contains(one.Area));

    /// <summary>Returns false if these are cached already, if it isn't worth it, or if there is no room for them.</summary>
    private bool TryCache(SceneView view, int from, int to, in Trace all)
    {
        if (all.Pixels - all.Area.Width * all.Area.Height < surface.Width * surface.Height * MinGain)
            return false;
        var area = SKRectI.Intersect(SKRectI.Ceiling(all.Area, true), new(0, 0, surface.Width, surface.Height));
        long pixels = (long)area.Width * area.Height;
        foreach (var entry in entries)
        {
            if (entry.First == view.RendererAt(from) && entry.Count == to - from)
                return false;
            pixels += (long)entry.Area.Width * entry.Area.Height;
        }

        if (pixels > (long)surface.Width * surface.Height * MaxPixels)
            return false;

        using var page = surface.Gpu.Keep(surface.MakePage(surface.Width, surface.Height));
        page.Value.Canvas.Clear(SKColors.Transparent);
        if (from == 0)
            page.Value.Canvas.DrawRect(FrameOf(view), background);   // as in the window
        var canvas = painter.DrawOn(page.Value.Canvas);
        view.Draw(painter, from, to);
        painter.DrawOn(canvas);
        var image = surface.Gpu.Keep(page.Value.Snapshot(area));
        entries.Add(new(view.RendererAt(from), to - from, all.Hash, area, image, all.Opaque.Contains(area)) { Frame = frame });
        return true;
    }

    private SKRect FrameOf(SceneView view) => view.Frame ?? SKRect.Create(surface.Width, surface.Height);

    /// <summary>A run of static renderers, as one texture.</summary>
    private sealed record Entry(Renderer First, int Count, DrawHash Hash, SKRectI Area, GpuObject<SKImage> Image, bool IsOpaque)
    {
        /// <summary>The last frame in which it was shown.</summary>
        public long Frame { get; set; }
    }
}

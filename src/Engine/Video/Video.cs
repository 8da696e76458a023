using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows a video without its sound, in the world or filling an interface object. It needs the program ffmpeg.
/// Without that, every video fails at once, and whatever waits for it goes on.
/// </summary>
[ForStages]
public sealed class Video : Renderer
{
    /// <summary>A file of the assets.</summary>
    public VideoFile? file;

    /// <summary>Path or address of a video that isn't in the assets. Used if there is no <see cref="file"/>.</summary>
    [WebOnly]
    public string source = "";

    /// <summary>Whether it begins by itself.</summary>
    public bool plays;
    public bool loop;
    public float speed = 1;

    /// <summary>In the world: width and height in units. A side that is 0 follows the video.</summary>
    public Vector2 size;

    /// <summary>Whether the video keeps its aspect ratio instead of being stretched.</summary>
    public bool keepAspect;

    /// <summary>Seconds after which a video that hasn't begun counts as failed.</summary>
    public float timeout = 5;

    public SceneEvent onPrepared = new();

    /// <summary>Invoked when the video begins to play, also after a pause.</summary>
    public SceneEvent onStart = new();
    public SceneEvent onEnd = new();

    /// <summary>Invoked with the reason.</summary>
    public SceneEvent<string> onError = new();

    private VideoDecoder? decoder;
    private VideoFrame? frame;
    private Texture? texture;
    private bool isNew;
    private bool isInterface;
    private bool isAwaited;
    private bool isStarting;
    private double shownUntil;
    private long opened;

    /// <summary>Current position.</summary>
    public double Seconds { get; private set; }

    /// <summary>Length of the whole video in seconds; known once it is prepared.</summary>
    public double Length { get; private set; }

    /// <summary>Whether it can be played without a wait. After a seek, it is false until the new position is decoded.</summary>
    public bool IsPrepared { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Path or address of what is shown.</summary>
    public string Path => file?.Path ?? source;

    /// <summary>Why it can't be shown, or null.</summary>
    public string? Problem { get; private set; }

    public override Vector2 Size
    {
        get
        {
            if (Object.Size != default)
                return Object.Size;
            var own = frame is null ? Vector2.Zero : new Vector2(frame.Width, frame.Height) / Screen.UnitPixels;
            return size switch
            {
                { X: > 0, Y: > 0 } => size,
                { X: > 0 } => new(size.X, own.X > 0 ? own.Y * size.X / own.X : 0),
                { Y: > 0 } => new(own.Y > 0 ? own.X * size.Y / own.Y : 0, size.Y),
                _ => own,
            };
        }
    }

    /// <summary>Opens the video and decodes its first frame.</summary>
    /// <param name="from">Position in seconds; null for the current one.</param>
    public void Prepare(double? from = null)
    {
        isAwaited = true;
        Open(from ?? Seconds);
    }

    public void Play()
    {
        if (decoder is null && Problem is null)
            Prepare(Seconds);
        isStarting |= !IsPlaying;
        IsPlaying = Problem is null;
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Goes back to the beginning and shows nothing.</summary>
    public void Stop()
    {
        Close();
        IsPlaying = IsPrepared = false;
        Seconds = 0;
        frame = null;
    }

    /// <summary>Continues at another position as soon as that is decoded.</summary>
    public void Seek(double seconds) => Prepare(Math.Max(0, Length > 0 ? Math.Min(seconds, Length) : seconds));

    protected override void OnEnable()
    {
        isInterface = Object.Layer == Layers.Interface;
        if (plays || IsPlaying)
            Play();
    }

    protected override void OnDisable() => Close();   // nobody sees it; once enabled again, it continues from here

    protected override void OnDestroy() => Close();   // it may have been prepared while it was hidden

    protected override void OnUpdate()
    {
        if (decoder is null)
            return;
        if (!IsPrepared)
            Await(decoder);
        else if (IsPlaying)
            Advance(decoder);
    }

    internal override void Draw(Painter painter)
    {
        if (frame is null)
            return;
        if (isNew)
            Upload(painter, frame);
        isNew = false;
        var pixels = Object.Size != default ? Size : Size * Screen.UnitPixels;
        if (keepAspect)
            pixels = new Vector2(frame.Width, frame.Height) * Math.Min(pixels.X / frame.Width, pixels.Y / frame.Height);
        painter.Draw(texture!, SKRect.Create(frame.Width, frame.Height), SKRect.Create(-pixels.X / 2, -pixels.Y / 2, pixels.X, pixels.Y));
    }

    private void Open(double from)
    {
        Create();   // only then is a video told that it is destroyed, if it has never been shown
        Close();
        Problem = null;
        Seconds = from;
        shownUntil = from;
        opened = Stopwatch.GetTimestamp();
        IsPrepared = false;
        decoder = Path.Length == 0 ? null : VideoDecoder.Start(Path, from);
        if (decoder is null)
            Fail(Path.Length == 0 ? "There is no video to show." : "Videos need the program ffmpeg, which isn't installed.");
    }

    private void Await(VideoDecoder from)
    {
        if (from.HasBegun)
        {
            Length = Math.Max(Length, from.Length);
            IsPrepared = true;
            ShowNext(from);
            if (isAwaited)
                onPrepared.Invoke();
            isAwaited = false;
        }
        else if (from.IsOver)
        {
            Fail("It holds no pictures that can be read.");
        }
        else if (Stopwatch.GetElapsedTime(opened).TotalSeconds > timeout)   // in real time, like the decoder, however fast frames pass
        {
            Fail($"It didn't begin within {timeout} seconds.");
        }
    }

    private void Advance(VideoDecoder from)
    {
        if (isStarting)
            onStart.Invoke();
        isStarting = false;
        Seconds += Layers.Delta(isInterface) * speed;
        while (shownUntil <= Seconds && ShowNext(from))
        {
        }

        if (!from.IsOver)
            Seconds = Math.Min(Seconds, shownUntil);   // it waits for a slow decoder
        if (!from.IsOver || shownUntil > Seconds)
            return;
        if (loop)
        {
            Open(0);
            return;
        }

        IsPlaying = false;
        onEnd.Invoke();
    }

    private bool ShowNext(VideoDecoder from)
    {
        if (from.Take() is not { } next)
            return false;
        if (frame is not null)
            from.Return(frame);
        (frame, isNew) = (next, true);
        shownUntil += 1 / VideoDecoder.FramesPerSecond;
        return true;
    }

    private void Upload(Painter painter, VideoFrame shown)
    {
        texture ??= painter.MakeTexture();
        using var pixels = new SKBitmap();
        var pinned = GCHandle.Alloc(shown.Pixels, GCHandleType.Pinned);
        try
        {
            pixels.InstallPixels(new SKImageInfo(shown.Width, shown.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), pinned.AddrOfPinnedObject());
            painter.Show(texture, pixels);
        }
        finally
        {
            pinned.Free();
        }
    }

    private void Fail(string why)
    {
        Close();
        (Problem, IsPlaying, IsPrepared) = (why, false, false);
        Log.Error($"{Path}: {why}");
        onError.Invoke(why);
    }

    private void Close()
    {
        decoder?.Dispose();
        decoder = null;
    }
}

using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A screenshot of a part of the next frame, as a PNG file. Yield it in a routine, then take the result.</summary>
public sealed class Screenshot : IOperation
{
    private static readonly List<Screenshot> Waiting = [];

    private readonly SKRectI area;

    /// <param name="middle">Middle of the part, in pixels of the layout from its middle.</param>
    /// <param name="width">In pixels of the window.</param>
    /// <param name="height">In pixels of the window. What lies outside the window stays empty.</param>
    public Screenshot(Vector2 middle, int width, int height)
    {
        var place = Screen.ToPixels(middle);
        area = SKRectI.Create((int)place.X - width / 2, (int)place.Y - height / 2, width, height);
        Waiting.Add(this);
    }

    public bool IsDone => Png is not null;

    public byte[]? Png { get; private set; }

    /// <summary>Must be called when a frame has been drawn.</summary>
    internal static void TakeAll(Surface surface)
    {
        if (Waiting.Count == 0)
            return;
        using var frame = surface.Capture();
        foreach (var screenshot in Waiting)
            screenshot.Take(frame);
        Waiting.Clear();
    }

    private void Take(SKBitmap frame)
    {
        using var part = new SKBitmap(new SKImageInfo(area.Width, area.Height, frame.ColorType, frame.AlphaType));
        using (var canvas = new SKCanvas(part))
            canvas.DrawBitmap(frame, -area.Left, -area.Top, SKSamplingOptions.Default);
        using var png = part.Encode(SKEncodedImageFormat.Png, 100);
        Png = png.ToArray();
    }
}

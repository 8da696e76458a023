using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Fills the room beside a video with the colours of its edges, so that no bars are seen.</summary>
internal sealed class VideoEdges
{
    // Pixels of a blurred copy: many from edge to edge, so that it continues the video, and few along the edges, so that it is soft.
    private const int Across = 32, Along = 8;

    private Texture? copy;
    private Vector2 size;

    /// <param name="painter">Gets the copy.</param>
    /// <param name="picture">Picture that the video shows now.</param>
    /// <param name="isBeside">Whether the room is on the left and right of the video, not above and below it.</param>
    public void Show(Painter painter, SKBitmap picture, bool isBeside)
    {
        size = isBeside ? new(Across, Along) : new(Along, Across);
        using var small = picture.Resize(new SKSizeI(Across, Across), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var soft = small.Resize(new SKSizeI((int)size.X, (int)size.Y), new SKSamplingOptions(SKFilterMode.Linear));   // in one step, it would be as soft in both directions
        copy ??= painter.MakeTexture();
        painter.Show(copy, soft);
    }

    /// <param name="painter">Draws the copy.</param>
    /// <param name="video">Size of the video, in the middle of the room.</param>
    /// <param name="room">Size of the whole room.</param>
    public void Draw(Painter painter, Vector2 video, Vector2 room)
    {
        if (copy is null)
            return;   // the room is new, and the next picture of the video brings a copy
        var reach = size * room / video;   // beyond its edges, a texture repeats their colours
        painter.Draw(copy, SKRect.Create((size.X - reach.X) / 2, (size.Y - reach.Y) / 2, reach.X, reach.Y), SKRect.Create(-room.X / 2, -room.Y / 2, room.X, room.Y));
    }
}

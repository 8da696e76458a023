using Engine;

namespace LanternBeat.Ui;

public static class ImageUtil
{
    /// <summary>Keeps the width, and makes the image as high as its picture then is.</summary>
    public static void FitHeightToSprite(Image image)
    {
        if (image.picture?.Size is not { X: > 0, Y: > 0 } picture)
            return;
        float width = image.Object.Size.X;
        image.Object.Placement = (image.Object.Placement ?? new()) with
        {
            Fill = null,
            Width = new(LengthKind.Pixels, width),
            Height = new(LengthKind.Pixels, width * picture.Y / picture.X),
        };
    }
}

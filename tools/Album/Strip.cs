/*
 * Takes the shots one after another in English at a fixed size, draws them from left to right on
 * one surface and saves it as a JPEG. Needs at least one shot, because the width is computed from
 * their number.
 */
using SkiaSharp;

namespace Album;

/// <summary>Joins several pictures side by side, for the first page of the project.</summary>
internal static class Strip
{
    private const int Width = 540, Height = 960, Gap = 12;   // pixels
    private const int Quality = 85;   // percent

    public static void Save(string file, IReadOnlyList<Shot> shots)
    {
        var photographer = new Photographer(Width, Height, "en");
        // There is no gap after the last picture: three shots give 3 * 552 - 12 = 1644 pixels.
        using var whole = SKSurface.Create(new SKImageInfo(shots.Count * (Width + Gap) - Gap, Height));
        whole.Canvas.Clear(new SKColor(0xFF170F45));
        // One temporary file serves all shots, so each must be drawn before the next is taken.
        string part = Path.GetTempFileName();
        for (int i = 0; i < shots.Count; i++)
        {
            photographer.Take(shots[i], part);
            using var picture = SKImage.FromEncodedData(part);
            whole.Canvas.DrawImage(picture, i * (Width + Gap), 0, SKSamplingOptions.Default);
        }

        File.Delete(part);
        using var image = whole.Snapshot();
        using var jpeg = image.Encode(SKEncodedImageFormat.Jpeg, Quality);
        File.WriteAllBytes(file, jpeg.ToArray());
    }
}

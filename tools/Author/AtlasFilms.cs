using System.Drawing;
using System.Text;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Characters.Animate;
using SkiaSharp;

namespace Author;

/// <summary>Creates a character of animated pictures from a sprite sheet with all frames of all its movements.</summary>
public static class AtlasFilms
{
    private const int IconSide = 160;
    private const float UsualHeight = 3.6f;   // units, so that it fits the other singers

    /// <summary>Writes a film for each movement, and the file of the character that uses them. All names begin with that of the picture.</summary>
    /// <returns>The names of the movements.</returns>
    public static List<string> Make(string picture, string list, string folder, AnimatorImporter words)
    {
        using var sheet = Read(picture);
        var sprites = SheetSprite.Read(File.ReadAllText(list), list, new(sheet.Width, sheet.Height));
        var movements = new Dictionary<string, List<SheetSprite>>();
        foreach (var group in sprites.GroupBy(static s => s.Name.TrimEnd("0123456789".ToCharArray()).Trim()))
            if (words.NameOf(group.Key) is { } name)
                movements.TryAdd(movements.ContainsKey(name) ? group.Key : name, [.. group]);
        if (!movements.TryGetValue(words.idleStateName, out var idle))
            throw new FormatException($"no movement of {list} is {words.idleStateName}: there are {string.Join(", ", movements.Keys)}. Say which with a mappingKey");

        string id = Path.GetFileNameWithoutExtension(picture);
        float scale = UsualHeight * Screen.UnitPixels / idle.Max(static s => s.Whole.Height);
        var record = new CharacterGifData { id = id, health_icon_url = id + "-icon.png" };
        var files = new List<(string Name, byte[] Bytes)> { (record.health_icon_url, DrawIcon(sheet, idle[0].Area)) };
        foreach (var (name, frames) in movements)
        {
            int last = Math.Max(words.stripAnimStartOffset + 1, frames.Count - words.stripAnimEndOffset);
            var (film, height) = Draw(sheet, frames[Math.Min(words.stripAnimStartOffset, frames.Count - 1)..Math.Min(last, frames.Count)], words.animTime);
            string file = $"{id}-{string.Concat(name.Split(Path.GetInvalidFileNameChars()))}.webp";
            files.Add((file, film));
            record.animations.Add(new() { name = name, url = file, scale = scale, yOffset = height * scale / Screen.UnitPixels / 2 });
        }

        files.Add((id + ".json", Encoding.UTF8.GetBytes(record.ToJson())));   // last, because it refers to the other files
        foreach (var (name, bytes) in files)
            AtomicFile.Write(Path.Combine(folder, name), bytes);
        return [.. movements.Keys];
    }

    private static SKBitmap Read(string picture)
    {
        using var codec = SKCodec.Create(new MemoryStream(File.ReadAllBytes(picture))) ?? throw new FormatException($"{picture} is no picture that can be read: take a PNG");
        var sheet = new SKBitmap(codec.Info.WithAlphaType(SKAlphaType.Premul));
        return codec.GetPixels(sheet.Info, sheet.GetPixels()) == SKCodecResult.Success ? sheet : throw new FormatException($"{picture} is damaged: a part of it is missing");
    }

    /// <summary>Cuts out an icon for the health bar: the upper part of a frame, where the face is.</summary>
    private static byte[] DrawIcon(SKBitmap sheet, Rectangle area)
    {
        int side = Math.Min(area.Width, area.Height);
        using var icon = new SKBitmap(new SKImageInfo(IconSide, IconSide, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(icon);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawBitmap(sheet, SKRect.Create(area.Left + (area.Width - side) / 2, area.Top, side, side), SKRect.Create(IconSide, IconSide), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var png = icon.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>Draws the frames of a movement, centred and on the same ground. Equal frames in a row become one frame with a longer duration.</summary>
    private static (byte[] Film, int Height) Draw(SKBitmap sheet, List<SheetSprite> sprites, float seconds)
    {
        int width = sprites.Max(static s => s.Whole.Width), height = sprites.Max(static s => s.Whole.Height);
        var frames = new List<(SKBitmap Picture, float Seconds)>();
        for (int i = 0; i < sprites.Count; i++)
        {
            var (_, area, whole) = sprites[i];
            if (i > 0 && (area, whole) == (sprites[i - 1].Area, sprites[i - 1].Whole))
            {
                frames[^1] = (frames[^1].Picture, frames[^1].Seconds + seconds);
                continue;
            }

            var frame = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
            using var canvas = new SKCanvas(frame);
            canvas.Clear(SKColors.Transparent);
            int left = (width - whole.Width) / 2 - whole.Left, top = height - whole.Height - whole.Top;
            canvas.DrawBitmap(sheet, SKRect.Create(area.Left, area.Top, area.Width, area.Height), SKRect.Create(left, top, area.Width, area.Height), SKSamplingOptions.Default);
            frames.Add((frame, seconds));
        }

        try
        {
            return (AnimatedWebP.Encode(frames), height);
        }
        finally
        {
            frames.ForEach(static f => f.Picture.Dispose());
        }
    }
}

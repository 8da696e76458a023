using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The frames of a film, and when to show them.</summary>
internal sealed class FilmFrames
{
    // Limits in pixels, since a small file can unpack to many gigabytes. Films with more than MaxPixels are scaled down.
    private const long MaxPixels = 24 << 20;
    private const long LargestFrame = 16 << 20;
    private const int MaxFrames = 1000;
    private const long MaxDecoded = 1L << 30;   // pixels of all frames at their size in the file, which take some seconds to decode

    private static long decoded;

    private readonly List<Picture> pictures = [];
    private readonly List<double> ends = [];
    private readonly int repeats;
    private long held;

    private FilmFrames(int repeats) => this.repeats = repeats;

    ~FilmFrames() => Interlocked.Add(ref decoded, -held);

    /// <summary>Most pixels that all films together may have, 4 bytes each.</summary>
    public static long MaxPixelsTogether { get; set; } = 400_000_000;

    public Items<Picture> Pictures => new(pictures);

    /// <summary>Length of one loop.</summary>
    public double Seconds => ends[^1];

    /// <summary>Reads all frames; of a damaged file those before the damage. Returns null if there are none. May be called from any thread.</summary>
    public static FilmFrames? Read(byte[] file, string name, Action<float> tell)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null || (long)codec.Info.Width * codec.Info.Height > LargestFrame)
            return null;
        var made = new FilmFrames(codec.RepetitionCount);
        made.Read(codec, name, tell);
        tell(1);
        return made.pictures.Count > 0 ? made : null;
    }

    /// <summary>Returns the index of the frame to show this many seconds after the start.</summary>
    public int At(double seconds)
    {
        if (repeats >= 0 && seconds >= Seconds * (repeats + 1))
            return pictures.Count - 1;
        double time = Math.Max(0, seconds) % Seconds;
        int frame = 0;
        while (ends[frame] <= time)
            frame++;
        return frame;
    }

    private void Read(SKCodec codec, string name, Action<float> tell)
    {
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var details = codec.FrameInfo;
        int count = Math.Clamp(details.Length, 1, MaxFrames);
        count = (int)Math.Clamp(MaxDecoded / ((long)info.Width * info.Height), 1, count);
        float scale = MathF.Min(1, MathF.Sqrt(MaxPixels / ((float)info.Width * info.Height * count)));
        held = (long)(scale * scale * info.Width * info.Height * count);
        if (Interlocked.Add(ref decoded, held) > MaxPixelsTogether)
            throw new InvalidDataException("there is no more room for films");
        var whole = new SKBitmap?[count];
        int[] neededUntil = new int[count];
        for (int i = 0; i < Math.Min(count, details.Length); i++)
            if (details[i].RequiredFrame is >= 0 and var before)
                neededUntil[before] = i;
        try
        {
            double end = 0;
            for (int i = 0; i < count; i++)
            {
                // A frame often holds only the changes to an earlier one.
                int required = i < details.Length ? details[i].RequiredFrame : -1;
                var frame = whole[i] = required >= 0 ? Copy(whole[required]!) : new SKBitmap(info);
                if (codec.GetPixels(info, frame.GetPixels(), frame.RowBytes, new SKCodecOptions(i, required)) != SKCodecResult.Success)
                    return;

                int milliseconds = i < details.Length ? details[i].Duration : 0;
                end += (milliseconds > 10 ? milliseconds : 100) / 1000.0;   // like browsers, for files without a sensible time
                pictures.Add(new($"{name}#{i}", new Frame(Shrink(frame, scale), new(info.Width, info.Height))));
                ends.Add(end);
                tell((i + 1f) / count);
                Free(i);
                if (required >= 0)
                    Free(required);

                void Free(int frame)
                {
                    if (neededUntil[frame] <= i)
                        whole[frame]?.Dispose();
                }
            }
        }
        finally
        {
            foreach (var frame in whole)
                frame?.Dispose();
        }
    }

    // Skia's own copy is slow, and keeps as much memory again until the next garbage collection.
    private static SKBitmap Copy(SKBitmap frame)
    {
        var copy = new SKBitmap(frame.Info);
        frame.GetPixelSpan().CopyTo(copy.GetPixelSpan());
        return copy;
    }

    private static SKBitmap Shrink(SKBitmap frame, float scale)
    {
        var size = new SKImageInfo(Math.Max(1, (int)(frame.Width * scale)), Math.Max(1, (int)(frame.Height * scale)), SKColorType.Rgba8888, SKAlphaType.Premul);
        return scale >= 1 ? Copy(frame) : frame.Resize(size, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    /// <summary>Returns a single transparent pixel, for an empty frame.</summary>
    private static Raster Transparent() =>
        new(new SKBitmap(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul)), SKRect.Create(1, 1));

    private sealed class Frame(SKBitmap pixels, Vector2 size) : IPictureSource
    {
        public SKBitmap Pixels => pixels;

        public Vector2 Measure() => size;

        public Raster? Rasterise(float scale, bool trim, SKRect? seen = null)
        {
            float share = Math.Min(1, scale * size.X / pixels.Width);
            return Raster.Trim(Shrink(pixels, share), size.X, size.Y) ?? Transparent();
        }
    }

    /// <summary>For tests.</summary>
    internal SKColor[] ColoursAt(double seconds) => ((Frame)pictures[At(seconds)].Source).Pixels.Pixels;
}

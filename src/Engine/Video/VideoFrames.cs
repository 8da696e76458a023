using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>One frame of a video, in RGBA from the top row on.</summary>
internal sealed record VideoFrame(int Width, int Height, byte[] Pixels);

/// <summary>Reads the frames that a decoder writes to a stream, each with its size in a header.</summary>
internal sealed class VideoFrames(Stream stream)
{
    private const int MaxPixels = 4 << 20;

    // Frames are large, so their buffers are pooled.
    private readonly Stack<byte[]> free = new();

    /// <summary>Returns null at the end, also at that of a damaged stream.</summary>
    public VideoFrame? Read()
    {
        int width = 0, height = 0;
        while (ReadLine() is { } line)
        {
            string[] words = line.Split(' ');
            if (words is ["WIDTH", var w])
                _ = int.TryParse(w, CultureInfo.InvariantCulture, out width);
            else if (words is ["HEIGHT", var h])
                _ = int.TryParse(h, CultureInfo.InvariantCulture, out height);
            else if (line == "ENDHDR")
                return width > 0 && height > 0 && (long)width * height <= MaxPixels ? Fill(width, height) : null;
        }

        return null;
    }

    public void Return(VideoFrame frame)
    {
        lock (free)
            free.Push(frame.Pixels);
    }

    private VideoFrame? Fill(int width, int height)
    {
        byte[]? pixels;
        lock (free)
            free.TryPop(out pixels);
        if (pixels?.Length != width * height * 4)
            pixels = new byte[width * height * 4];
        return stream.ReadAtLeast(pixels, pixels.Length, throwOnEndOfStream: false) == pixels.Length ? new(width, height, pixels) : null;
    }

    private string? ReadLine()
    {
        var line = new StringBuilder();
        for (int letter; line.Length < 100 && (letter = stream.ReadByte()) >= 0; line.Append((char)letter))
            if (letter == '\n')
                return line.ToString();
        return null;
    }
}

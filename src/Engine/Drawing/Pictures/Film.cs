using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// An animated GIF or WebP. It can be assigned at once, and shows once it has been
/// read in the background. All that show it share its frames.
/// </summary>
public sealed class Film
{
    private readonly Task<FilmFrames?> reading;
    private float progress;

    /// <summary>Makes a film from the bytes of a file that was downloaded or chosen by the player.</summary>
    public Film(string name, byte[] file)
    {
        Path = name;
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        Size = codec is null ? default : new(codec.Info.Width, codec.Info.Height);
        reading = Task.Run(() => Read(file));
    }

    public string Path { get; }

    /// <summary>In pixels of the layout; zero if the file can't be read.</summary>
    public Vector2 Size { get; }

    /// <summary>How much of the file has been read, from 0 to 1.</summary>
    public float Progress => progress;

    /// <summary>Whether reading is over. If it has failed, there is a <see cref="Problem"/>.</summary>
    public bool IsRead => reading.IsCompleted;

    public string? Problem => IsRead && reading.Result is null ? "is no GIF or WebP with frames" : null;

    /// <summary>Length of one loop; 0 until it is read.</summary>
    public double Seconds => Frames?.Seconds ?? 0;

    internal FilmFrames? Frames => IsRead ? reading.Result : null;

    internal static Film Read(AssetFile file) => new(file.AssetPath, file.Read());

    private FilmFrames? Read(byte[] file)
    {
        try
        {
            return FilmFrames.Read(file, Path, share => progress = share);
        }
        catch (Exception wrong)
        {
            Log.Error($"{Path}: {wrong.Message}");   // a downloaded file can be damaged in any way
            return null;
        }
    }
}

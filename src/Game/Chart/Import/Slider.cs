using System.Numerics;

namespace LanternBeat.Chart.Import;

/// <summary>Note that is held, along a curve or in its lane.</summary>
public sealed class Slider : HitObject
{
    public CurveType CurveType { get; set; }

    public List<SliderPoint> CurvePoints { get; } = [];

    public int Repeats { get; set; }

    public float PixelLength { get; set; }

    /// <summary>Timing point that applies when the note begins.</summary>
    public TimingPoint? TimingPoint { get; set; }

    /// <summary>In milliseconds; 0 unless the note is held in its lane.</summary>
    public long EndTime { get; set; }

    public static CurveType ReadCurve(string letter) => letter.Trim().ToLowerInvariant() switch
    {
        "b" => CurveType.BREZIER,
        "c" => CurveType.CATMULL,
        "l" => CurveType.LINEAR,
        "p" => CurveType.PASSTHROUGH,
        _ => CurveType.NONE,
    };
}

public readonly record struct SliderPoint(Vector2 Position, int Extra = 0);

public enum CurveType
{
    NONE,
    BREZIER,
    CATMULL,
    LINEAR,
    PASSTHROUGH,

    /// <summary>Held in its lane.</summary>
    LONGNOTE,
}

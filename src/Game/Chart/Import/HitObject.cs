using System.Numerics;

namespace LanternBeat.Chart.Import;

/// <summary>Note as it is written in a beatmap file.</summary>
public abstract class HitObject
{
    public Vector2 Position { get; set; }

    /// <summary>In milliseconds.</summary>
    public int StartTime { get; set; }

    public int HitSound { get; set; }

    public bool NewCombo { get; set; }
}

public sealed class HitCircle : HitObject;

public sealed class Spinner : HitObject
{
    /// <summary>In milliseconds.</summary>
    public int EndTime { get; set; }
}

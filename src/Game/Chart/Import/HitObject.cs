using System.Numerics;

namespace LanternBeat.Chart.Import;

/// <summary>A note as the file has it.</summary>
public abstract class HitObject
{
    public Vector2 Position { get; set; }

    /// <summary>Milliseconds.</summary>
    public int StartTime { get; set; }

    public int HitSound { get; set; }

    public bool NewCombo { get; set; }
}

public sealed class HitCircle : HitObject;

public sealed class Spinner : HitObject
{
    /// <summary>Milliseconds.</summary>
    public int EndTime { get; set; }
}

using System.Numerics;

namespace LanternBeat.Chart.Import;

/// <summary>A note on a grid of nine cells, laid out like a number pad.</summary>
public interface IGridNote
{
    /// <summary>Milliseconds.</summary>
    decimal StartTime { get; set; }

    /// <summary>Milliseconds; the start for notes that aren't held.</summary>
    decimal EndTime { get; }

    /// <summary>The cell, from 97 to 105.</summary>
    int Location { get; set; }

    int HitSound { get; set; }

    bool NewCombo { get; set; }

    /// <summary>Milliseconds.</summary>
    float BeatLength { get; set; }

    HitObject Source { get; set; }

    IGridBeatmap Owner { get; set; }

    /// <summary>Where the source lies.</summary>
    Vector2 Position { get; set; }

    /// <summary>Ready to be played.</summary>
    void Reset();

    /// <param name="time">Milliseconds.</param>
    void Press(long time);
}

/// <summary>A tap.</summary>
public class GridHit : IGridNote
{
    public decimal StartTime { get; set; }

    public virtual decimal EndTime => StartTime;

    public int Location { get; set; }

    public int HitSound { get; set; }

    public bool NewCombo { get; set; }

    public float BeatLength { get; set; }

    public HitObject Source { get; set; }

    public IGridBeatmap Owner { get; set; }

    public Vector2 Position { get; set; }

    /// <summary>Waits to be pressed.</summary>
    public bool armed { get; private set; }

    public bool pressed { get; private set; }

    /// <summary>Milliseconds.</summary>
    public long pressTime { get; private set; }

    public void Reset() => (armed, pressed, pressTime) = (true, false, 0);

    public void Press(long time) => (armed, pressed, pressTime) = (false, true, time);
}

/// <summary>A note that is held.</summary>
public sealed class GridHold : GridHit
{
    /// <summary>Milliseconds.</summary>
    public decimal Length { get; set; }

    /// <summary>Milliseconds; 0 if the file doesn't say.</summary>
    public decimal StoredEndTime { get; set; }

    public override decimal EndTime => StoredEndTime == 0 ? StartTime : StoredEndTime;

    public int RepeatCount { get; set; }
}

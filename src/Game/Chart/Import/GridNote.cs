using System.Numerics;

namespace LanternBeat.Chart.Import;

/// <summary>Note on a grid of nine cells, laid out like a number pad.</summary>
public interface IGridNote
{
    /// <summary>In milliseconds.</summary>
    decimal StartTime { get; set; }

    /// <summary>In milliseconds; the same as the start if the note isn't held.</summary>
    decimal EndTime { get; }

    /// <summary>Cell of the grid, from 97 to 105. These are the key codes of a number pad.</summary>
    int Location { get; set; }

    int HitSound { get; set; }

    bool NewCombo { get; set; }

    /// <summary>Length of a beat in milliseconds.</summary>
    float BeatLength { get; set; }

    HitObject Source { get; set; }

    IGridBeatmap Owner { get; set; }

    /// <summary>Position of the source.</summary>
    Vector2 Position { get; set; }

    /// <summary>Prepares the note for being pressed.</summary>
    void Reset();

    /// <param name="time">In milliseconds.</param>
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

    /// <summary>Whether the note is waiting to be pressed.</summary>
    public bool armed { get; private set; }

    public bool pressed { get; private set; }

    /// <summary>In milliseconds.</summary>
    public long pressTime { get; private set; }

    public void Reset() => (armed, pressed, pressTime) = (true, false, 0);

    public void Press(long time) => (armed, pressed, pressTime) = (false, true, time);
}

/// <summary>A note that is held.</summary>
public sealed class GridHold : GridHit
{
    /// <summary>In milliseconds.</summary>
    public decimal Length { get; set; }

    /// <summary>In milliseconds; 0 if the file has none.</summary>
    public decimal StoredEndTime { get; set; }

    public override decimal EndTime => StoredEndTime == 0 ? StartTime : StoredEndTime;

    public int RepeatCount { get; set; }
}

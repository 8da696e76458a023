namespace LanternBeat.Chart.Import;

/// <summary>Point in a song from which a new tempo, speed of held notes or set of sounds applies.</summary>
public sealed class TimingPoint
{
    /// <summary>Time in milliseconds.</summary>
    public int Offset { get; set; }

    /// <summary>Length of a beat in milliseconds. A negative value changes only the speed of held notes, in percent.</summary>
    public float BeatLength { get; set; }

    /// <summary>Beats in a bar.</summary>
    public int Meter { get; set; }

    public int SampleSet { get; set; }

    public int SampleIndex { get; set; }

    public int Volume { get; set; }

    /// <summary>Whether the point sets a tempo of its own.</summary>
    public bool Uninherited { get; set; }

    public bool Kiai { get; set; }
}

/// <summary>Pause, in milliseconds.</summary>
public readonly record struct BreakPeriod(long Start, long End);

public readonly record struct ComboColour(byte R, byte G, byte B);

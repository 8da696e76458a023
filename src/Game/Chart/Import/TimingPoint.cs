namespace LanternBeat.Chart.Import;

/// <summary>From here on a tempo, a speed of holds or a set of sounds is in force.</summary>
public sealed class TimingPoint
{
    /// <summary>Milliseconds.</summary>
    public int Offset { get; set; }

    /// <summary>Milliseconds; negative on points that change only the speed of holds, in percent.</summary>
    public float BeatLength { get; set; }

    /// <summary>Beats in a bar.</summary>
    public int Meter { get; set; }

    public int SampleSet { get; set; }

    public int SampleIndex { get; set; }

    public int Volume { get; set; }

    /// <summary>Sets a tempo of its own.</summary>
    public bool Uninherited { get; set; }

    public bool Kiai { get; set; }
}

/// <summary>A pause, in milliseconds.</summary>
public readonly record struct BreakPeriod(long Start, long End);

public readonly record struct ComboColour(byte R, byte G, byte B);

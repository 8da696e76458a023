namespace LanternBeat.Chart.Import;

/// <summary>What a grid note knows of the beatmap it belongs to.</summary>
public interface IGridBeatmap
{
    List<TimingPoint>? TimingPoints { get; }

    TimingPoint GetGoverningTimingPoint(long time, bool forSample);
}

/// <summary>A beatmap as notes on a grid.</summary>
public class GridBeatmap : IGridBeatmap
{
    // What files say of a point that changes neither tempo nor speed.
    private const float SameSpeed = -100;

    public int Id { get; set; }

    public string Title { get; set; } = "";

    public string Artist { get; set; } = "";

    public string Creator { get; set; } = "";

    public string Version { get; set; } = "";

    public List<string> Tags { get; set; } = [];

    /// <summary>Milliseconds of a beat, whatever the name says.</summary>
    public float BPM { get; set; }

    public List<IGridNote> HitObjects { get; set; } = [];

    public string SongPath { get; set; } = "";

    public float HPDrainRate { get; set; }

    public float OverallDifficulty { get; set; }

    public float ApproachRate { get; set; }

    public string Background { get; set; } = "";

    public string Video { get; set; } = "";

    /// <summary>Milliseconds.</summary>
    public long VideoStartUp { get; set; }

    public List<BreakPeriod>? Breaks { get; set; }

    public List<TimingPoint>? TimingPoints { get; set; }

    public int BeatmapType { get; set; }

    public float SliderMultiplier { get; set; }

    public float cs { get; set; }

    public GridGameMode Osu_Gamemode { get; set; }

    public string FilePath { get; set; } = "";

    /// <summary>What sets the tempo at a time, or the sounds.</summary>
    public TimingPoint GetGoverningTimingPoint(long time, bool forSample)
    {
        var first = TimingPoints![0];
        if (time != 0)
            return TimingPoints.FindLast(point => point.Offset <= time && (forSample || point.BeatLength >= 0)) ?? first;
        return !forSample ? first : new()
        {
            BeatLength = SameSpeed,
            Meter = first.Meter,
            SampleSet = first.SampleSet,
            SampleIndex = first.SampleIndex,
            Volume = first.Volume,
            Uninherited = true,
        };
    }
}

/// <summary>What a beatmap was made for.</summary>
public enum GridGameMode
{
    Standard,
    Mania,
    CTB,
    Taiko,
}

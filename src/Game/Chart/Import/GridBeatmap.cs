namespace LanternBeat.Chart.Import;

/// <summary>What a note on a grid needs to know about its beatmap.</summary>
public interface IGridBeatmap
{
    List<TimingPoint>? TimingPoints { get; }

    TimingPoint GetGoverningTimingPoint(long time, bool forSample);
}

/// <summary>Beatmap whose notes lie on a grid.</summary>
public class GridBeatmap : IGridBeatmap
{
    // Beat length in files for points that change neither the tempo nor the speed.
    private const float SameSpeed = -100;

    public int Id { get; set; }

    public string Title { get; set; } = "";

    public string Artist { get; set; } = "";

    public string Creator { get; set; } = "";

    public string Version { get; set; } = "";

    public List<string> Tags { get; set; } = [];

    /// <summary>Length of a beat in milliseconds, in spite of the name.</summary>
    public float BPM { get; set; }

    public List<IGridNote> HitObjects { get; set; } = [];

    public string SongPath { get; set; } = "";

    public float HPDrainRate { get; set; }

    public float OverallDifficulty { get; set; }

    public float ApproachRate { get; set; }

    public string Background { get; set; } = "";

    public string Video { get; set; } = "";

    /// <summary>In milliseconds.</summary>
    public long VideoStartUp { get; set; }

    public List<BreakPeriod>? Breaks { get; set; }

    public List<TimingPoint>? TimingPoints { get; set; }

    public int BeatmapType { get; set; }

    public float SliderMultiplier { get; set; }

    public float cs { get; set; }

    public GridGameMode Osu_Gamemode { get; set; }

    public string FilePath { get; set; } = "";

    /// <summary>Returns the timing point that sets the tempo at a time in milliseconds, or the one that sets the sounds.</summary>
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

/// <summary>Kind of game that a beatmap was made for.</summary>
public enum GridGameMode
{
    Standard,
    Mania,
    CTB,
    Taiko,
}

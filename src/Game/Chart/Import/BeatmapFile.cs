/*
 * Holds the contents of a beatmap file as typed values, from which ImportedBeatmap builds the
 * beatmap that the converter uses. The constructor with a path hands the new object to a
 * BeatmapFileReader, which fills it line by line, while HitObjectReader adds the notes and widens
 * the bounds. Values that the file lacks keep their defaults: 0, false, an empty text or an empty
 * list. ImportedBeatmap takes over the lists of tags and timing points themselves, not copies, so
 * a later change to them shows in both objects.
 */
using System.Globalization;
using System.Text;
using Engine;

namespace LanternBeat.Chart.Import;

/// <summary>Contents of a beatmap file.</summary>
public sealed class BeatmapFile
{
    public BeatmapFile()
    {
    }

    /// <summary>Reads a file.</summary>
    /// <param name="readHitObjects">Whether to read the notes as well, and not only what comes before them.</param>
    public BeatmapFile(string path, bool readHitObjects)
    {
        ReadHitObjects = readHitObjects;
        // Fills this object in place, so the log entry has to come afterwards to show the values
        // read. A FormatException from a malformed line leaves the constructor, and the caller
        // gets no half-filled object.
        new BeatmapFileReader(path, this, readHitObjects).Read();
        Log.Info($"Beatmap parsed successfully! {path}{this}");
    }

    public string FormatVersion { get; set; } = "";

    public string AudioFileName { get; set; } = "";

    /// <summary>In milliseconds.</summary>
    public int AudioLeadIn { get; set; }

    public int PreviewTime { get; set; }

    public bool Countdown { get; set; }

    public string SampleSet { get; set; } = "";

    public float StackLeniency { get; set; }

    /// <summary>Kind of game that it was made for, as a number. <see cref="GridGameMode"/> lists the same kinds in another order.</summary>
    public int Mode { get; set; }

    public bool LetterBoxInBreaks { get; set; }

    public bool WidescreenStoryboard { get; set; }

    public string Video { get; set; } = "";

    /// <summary>In milliseconds.</summary>
    public long VideoStartUp { get; set; }

    public List<BreakPeriod> Breaks { get; } = [];

    public List<int> Bookmarks { get; } = [];

    public float DistanceSpacing { get; set; }

    public int BeatDivisor { get; set; }

    public int GridSize { get; set; }

    public int TimelineZoom { get; set; }

    public string Title { get; set; } = "";

    public string Artist { get; set; } = "";

    public string Creator { get; set; } = "";

    public string Version { get; set; } = "";

    public string Source { get; set; } = "";

    /// <summary>
    /// Split at single spaces, so an empty value in the file gives a list with one empty text, not
    /// an empty list.
    /// </summary>
    public List<string> Tags { get; set; } = [];

    public int BeatmapID { get; set; }

    public int BeatmapSetID { get; set; }

    public float HPDrainRate { get; set; }

    /// <summary>
    /// For beatmaps of the Mania kind, the converter rounds this to the number of keys.
    /// </summary>
    public float CircleSize { get; set; }

    public float OverallDifficulty { get; set; }

    public float ApproachRate { get; set; }

    /// <summary>
    /// The length of sliders is divided by this, so ImportedBeatmap replaces values below 0.01 with
    /// 1 before it computes any.
    /// </summary>
    public float SliderMultiplier { get; set; }

    public float SliderTickRate { get; set; }

    /// <summary>
    /// In the order of the file. Lookups take the last point that starts at or before a time, so
    /// this order decides which of several points applies.
    /// </summary>
    public List<TimingPoint> TimingPoints { get; } = [];

    public List<ComboColour> Colours { get; } = [];

    public List<HitObject> HitObjects { get; } = [];

    /// <summary>File name of the background picture.</summary>
    public string Background { get; set; } = "";

    /// <summary>Largest x of all notes.</summary>
    public float MaxX { get; set; }

    public float MaxY { get; set; }

    /// <summary>
    /// Starts at 0 and is only lowered while notes are read, so it stays 0 if no note has a
    /// negative x.
    /// </summary>
    public float MinX { get; set; }

    public float MinY { get; set; }

    public bool ReadHitObjects { get; }

    public override string ToString()
    {
        var text = new StringBuilder();
        // Lists are shown by their counts to keep the log short, and the invariant culture writes
        // decimals with a point on every system.
        foreach (var (key, value) in new (string, object)[]
        {
            ("FormatVersion", FormatVersion), ("AudioFileName", AudioFileName), ("AudioLeadIn", AudioLeadIn), ("PreviewTime", PreviewTime),
            ("Countdown", Countdown), ("SampleSet", SampleSet), ("StackLeniency", StackLeniency), ("Mode", Mode),
            ("LetterBoxInBreaks", LetterBoxInBreaks), ("WidescreenStoryboard", WidescreenStoryboard), ("Video", Video), ("VideoStartUp", VideoStartUp),
            ("Breaks", Breaks.Count), ("Bookmarks", Bookmarks.Count), ("DistanceSpacing", DistanceSpacing), ("BeatDivisor", BeatDivisor),
            ("GridSize", GridSize), ("TimelineZoom", TimelineZoom), ("Title", Title), ("Artist", Artist), ("Creator", Creator), ("Version", Version),
            ("Source", Source), ("Tags", Tags.Count), ("BeatmapID", BeatmapID), ("BeatmapSetID", BeatmapSetID), ("HpDrainRate", HPDrainRate),
            ("CircleSize", CircleSize), ("OverallDifficulty", OverallDifficulty), ("ApproachRate", ApproachRate), ("SliderMultiplier", SliderMultiplier),
            ("SliderTickRate", SliderTickRate), ("TimingPoints", TimingPoints.Count), ("Colours", Colours.Count), ("HitObjects", HitObjects.Count),
            ("Background", Background), ("MaxX", MaxX), ("MaxY", MaxY), ("MinX", MinX), ("MinY", MinY),
        })
            text.Append(CultureInfo.InvariantCulture, $"{key}: {value}\n");
        return text.ToString();
    }
}

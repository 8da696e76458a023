using System.Numerics;
using Engine;

namespace LanternBeat.Chart.Import;

/// <summary>Beatmap that was read from a file. Its notes are put on a grid.</summary>
public sealed class ImportedBeatmap : GridBeatmap
{
    // Positions matter only in files with this source. In all others, notes get random cells, which plays better.
    private const string MeantPositions = "pavane";

    private const int FirstKey = 97;
    private const int LastKey = 105;
    private const int Centre = 5;

    private int lastRandomKey;

    private ImportedBeatmap(BeatmapFile file) => SourceFile = file;

    public BeatmapFile SourceFile { get; set; }

    /// <summary>Reads a file.</summary>
    /// <param name="withHitObjects">Whether to read the notes as well, and not only the information about the song.</param>
    public static ImportedBeatmap Build(string path, bool withHitObjects)
    {
        var file = new BeatmapFile(path, withHitObjects);
        if (file.TimingPoints.Count == 0)
            throw new FormatException($"{path} has no timing points");

        var beatmap = new ImportedBeatmap(file)
        {
            Artist = file.Artist,
            ApproachRate = file.ApproachRate,
            Creator = file.Creator,
            HPDrainRate = file.HPDrainRate,
            OverallDifficulty = file.OverallDifficulty,
            Title = file.Title,
            Version = file.Version,
            VideoStartUp = file.VideoStartUp,
            SliderMultiplier = file.SliderMultiplier,
            Tags = file.Tags,
            TimingPoints = file.TimingPoints,
            SongPath = "/" + file.AudioFileName,
            Background = "/" + file.Background,
            Video = "/" + file.Video,
            BeatmapType = file.Mode,
            cs = file.CircleSize,
            FilePath = path,
            Osu_Gamemode = file.Mode is >= 1 and <= 3 ? (GridGameMode)(4 - file.Mode) : GridGameMode.Standard,
            BPM = (file.TimingPoints.Find(point => point.BeatLength > 0) ?? file.TimingPoints[0]).BeatLength,
        };
        if (withHitObjects)
            beatmap.AddNotes();
        return beatmap;
    }

    /// <summary>Returns a random cell other than the previous one.</summary>
    public static int GetRandomKey(int min, int max, int previous)
    {
        int key;
        do
            key = Dice.Range(min, max);
        while (key == previous);
        return key;
    }

    /// <summary>Returns the timing point that sets the tempo at a time in milliseconds.</summary>
    public static TimingPoint GetLatestUninheritedTimingPoint(int time, BeatmapFile file) =>
        file.TimingPoints.FindLast(point => point.Offset <= time && point.Uninherited) ?? file.TimingPoints[0];

    private void AddNotes()
    {
        if (SourceFile.SliderMultiplier < 0.01f)
            SourceFile.SliderMultiplier = 1;
        if (SourceFile.HitObjects.Count == 0)
            SourceFile.HitObjects.Add(new HitCircle { NewCombo = true });

        foreach (var source in SourceFile.HitObjects)
        {
            var beat = GetLatestUninheritedTimingPoint(source.StartTime, SourceFile);
            var note = source switch
            {
                Slider slider => MakeHold(slider.StartTime, GetEnd(slider, beat), slider.Position, slider.Repeats),
                Spinner spinner => MakeHold(spinner.StartTime, spinner.EndTime, new(320, 240), 0),
                _ => new GridHit { StartTime = source.StartTime, Position = source.Position },
            };
            note.Location = SourceFile.Source == MeantPositions ? GetKey(source.Position) : TakeRandomKey();
            note.Owner = this;
            note.Source = source;
            note.HitSound = source.HitSound;
            note.NewCombo = source.NewCombo;
            note.BeatLength = beat.BeatLength;
            MoveAwayFromLast(note, source is Spinner ? 2 : 150);
            HitObjects.Add(note);
        }
    }

    /// <summary>Creates a held note, or a tap if it would end before it begins.</summary>
    private static GridHit MakeHold(int start, decimal end, Vector2 position, int repeats) => end <= start
        ? new GridHit { StartTime = start, Position = position }
        : new GridHold { StartTime = start, StoredEndTime = end, Length = end - start, Position = position, RepeatCount = repeats };

    private decimal GetEnd(Slider slider, TimingPoint beat)
    {
        if (slider.CurveType == CurveType.LONGNOTE)
            return slider.EndTime;
        float percent = slider.TimingPoint!.BeatLength;
        decimal factor = percent >= 0 ? 1 : 100 / (decimal)Math.Max(-percent, 0.01f);
        decimal length = (decimal)slider.PixelLength * slider.Repeats / ((decimal)SourceFile.SliderMultiplier * 100 * factor) * (decimal)beat.BeatLength;
        return Math.Min(slider.StartTime + Math.Abs(decimal.Truncate(length)), int.MaxValue);
    }

    private static int GetKey(Vector2 position)
    {
        int column = position.X < 213 ? 1 : position.X < 426 ? 2 : position.X > 426 ? 3 : 0;
        int row = position.Y < 160 ? 2 : position.Y < 320 ? 1 : position.Y > 320 ? 0 : -1;
        int digit = column == 0 || row < 0 ? Centre : column + (3 * row);
        return FirstKey - 1 + digit;
    }

    private int TakeRandomKey() => lastRandomKey = GetRandomKey(FirstKey, LastKey + 1, lastRandomKey);

    /// <summary>Moves the note if it is the third in a row in the same cell and close to the one before.</summary>
    private void MoveAwayFromLast(GridHit note, decimal gap)
    {
        if (HitObjects.Count < 2 || HitObjects[^1].EndTime + gap <= note.StartTime)
            return;
        while (note.Location == HitObjects[^1].Location && note.Location == HitObjects[^2].Location)
            note.Location = TakeRandomKey();
    }
}

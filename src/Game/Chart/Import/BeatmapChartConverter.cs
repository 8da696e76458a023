using Engine;

namespace LanternBeat.Chart.Import;

/// <summary>What a converted chart is given beside its notes.</summary>
public sealed class ChartConvertOptions
{
    public string opponent { get; set; } = "gf";

    public string player { get; set; } = "bf";

    /// <summary>Factor on the scroll speed.</summary>
    public float speed { get; set; } = 1;

    /// <summary>Puts everything into a new folder.</summary>
    public bool ownFolder { get; set; }
}

/// <summary>Turns a beatmap file into a chart of the game, and its hit sounds into a track.</summary>
/// <param name="beatmapPath">The file.</param>
/// <param name="outputFolder">Where the chart goes.</param>
public sealed class BeatmapChartConverter(string beatmapPath, string outputFolder)
{
    public const int sectionLength = 16;

    private const int Lanes = 4;
    private const float Width = 512;   // of the field in beatmaps for keys, however far their notes reach

    private readonly ImportedBeatmap beatmap = ImportedBeatmap.Build(beatmapPath, withHitObjects: true);
    private int lastDrumLane;

    /// <summary>Writes the chart.</summary>
    /// <param name="songId">Stands in the chart.</param>
    /// <param name="name">For the files.</param>
    /// <param name="withHitSounds">Also makes a track of them.</param>
    /// <param name="volume">Of that track, in percent.</param>
    /// <param name="options">What else the chart says.</param>
    /// <returns>False if anything could not be written; the log says what.</returns>
    public bool Convert(string songId, string name, bool withHitSounds, int volume, ChartConvertOptions options)
    {
        string displayName = Capitalise(name);
        if (!SafePath.IsInside(displayName) || displayName.Contains('/', StringComparison.Ordinal))
            throw new ArgumentException($"'{name}' can't be the name of a file", nameof(name));
        Log.Info($"Converting {displayName} with {beatmap.HitObjects.Count} hitobjects");

        var bank = HitSoundBank.Load(BeatmapFolder);
        var hits = new OrderedDictionary<int, string>();
        var chart = new SectionChart
        {
            song = songId,
            speed = options.speed * Math.Clamp(beatmap.OverallDifficulty / 3, 1, 3),
            player1 = options.player,
            player2 = options.opponent,
            sections = [MakeSection()],
        };
        foreach (var note in beatmap.HitObjects)
        {
            var section = MakeSection();
            section.sectionNotes!.Add(new() { time = note.StartTime, lane = GetLane(note.Position.X, note.Position.Y, note.HitSound), sustainLength = (note as GridHold)?.Length ?? 0 });
            chart.sections.Add(section);

            RecordHit(hits, bank, note, note.StartTime);
            if (note is GridHold)
                RecordHit(hits, bank, note, note.EndTime);
        }

        chart.needsVoices = withHitSounds && hits.Count > 0;
        string folder = options.ownFolder ? GetFreshFolder(displayName) : outputFolder;
        string fileName = displayName.ToLowerInvariant();   // of all files: not every system forgives another case
        bool isSaved = new SectionChartWriter(chart).Save(Path.Combine(folder, fileName + ".json"));
        if (!isSaved || !chart.needsVoices)
            return isSaved;

        string music = options.ownFolder ? folder : Path.Combine(folder, "music"), prefix = options.ownFolder ? "" : fileName + "_";
        string instrumental = Path.Combine(music, prefix + "Inst.ogg");
        return (File.Exists(instrumental) || BringSong(instrumental))
            && AudioMixTool.Mix(instrumental, hits, Path.Combine(music, prefix + "Voices.ogg"), BeatmapFolder, volume);
    }

    /// <summary>"moon boat" becomes "Moon boat".</summary>
    public static string Capitalise(string? text) =>
        string.IsNullOrEmpty(text) ? throw new ArgumentException("ARGH!", nameof(text)) : char.ToUpperInvariant(text[0]) + text[1..];

    /// <summary>The lane of a note, by its place or, in beatmaps for a drum, by its sound. In beatmaps for four keys it is the column.</summary>
    public int GetLane(float x, float y, int hitSound)
    {
        if (beatmap.Osu_Gamemode == GridGameMode.Taiko)
        {
            if (hitSound != 0)
                lastDrumLane = Dice.Range(hitSound == 8 ? 3 : 1, 5);
            return lastDrumLane;
        }

        if (beatmap.Osu_Gamemode == GridGameMode.Mania)
        {
            int keys = Math.Max(1, (int)MathF.Round(beatmap.cs));
            return Math.Clamp((int)(x * keys / Width), 0, keys - 1) * Lanes / keys;
        }

        float cell = beatmap.SourceFile.MaxX / 16;
        return cell <= 0 ? 0 : (int)(Math.Abs((long)MathF.Floor(x / cell) + (long)MathF.Floor(y / cell)) % Lanes);
    }

    private string BeatmapFolder => Path.GetDirectoryName(Path.GetFullPath(beatmapPath))!;

    private Note MakeSection() => new()
    {
        lengthInSteps = sectionLength,
        bpm = beatmap.BPM > 0 ? (int)Math.Round(60_000 / (decimal)beatmap.BPM, MidpointRounding.ToEven) : 0,
        mustHitSection = true,
        sectionNotes = new(),
    };

    private void RecordHit(OrderedDictionary<int, string> hits, HitSoundBank bank, IGridNote note, decimal time)
    {
        var point = beatmap.GetGoverningTimingPoint((long)time, forSample: true);
        int sample = bank.Lookup(point.SampleSet, note.HitSound, point.SampleIndex);
        if (sample == HitSoundBank.NoSample)
            return;
        int free = (int)Math.Max(0, time);
        while (!hits.TryAdd(free, bank.FileOf(sample)))
            free++;
    }

    private string GetFreshFolder(string displayName)
    {
        int number = Dice.Next(1000);
        while (Path.Exists(FolderOf(number)))
            number++;
        return FolderOf(number);

        string FolderOf(int number) => Path.Combine(outputFolder, $"{displayName}_{number}");
    }

    /// <summary>Takes the music that the beatmap was made for.</summary>
    private bool BringSong(string instrumental)
    {
        string name = beatmap.SourceFile.AudioFileName;
        if (SafePath.Below(BeatmapFolder, name) is { } path && Path.GetDirectoryName(path) is { } folder && Directory.Exists(folder)
            && Directory.EnumerateFiles(folder).FirstOrDefault(file => string.Equals(Path.GetFileName(file), Path.GetFileName(path), StringComparison.OrdinalIgnoreCase)) is { } song)
            return AudioMixTool.Encode(song, instrumental);
        Log.Error($"There is neither {instrumental} nor the music of the beatmap.");
        return false;
    }
}

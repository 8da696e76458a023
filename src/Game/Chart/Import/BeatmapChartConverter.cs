using Engine;

namespace LanternBeat.Chart.Import;

/// <summary>Values for a converted chart that its beatmap doesn't have.</summary>
public sealed class ChartConvertOptions
{
    public string opponent { get; set; } = "gf";

    public string player { get; set; } = "bf";

    /// <summary>Factor on the scroll speed.</summary>
    public float speed { get; set; } = 1;

    /// <summary>Whether all files are put into a new folder.</summary>
    public bool ownFolder { get; set; }
}

/// <summary>Converts a beatmap file to a chart of the game, and its hit sounds to a track.</summary>
public sealed class BeatmapChartConverter(string beatmapPath, string outputFolder)
{
    public const int sectionLength = 16;

    private const int Lanes = 4;
    private const float Width = 512;   // of the playing field in beatmaps for keys, even if their notes don't reach that far

    private readonly ImportedBeatmap beatmap = ImportedBeatmap.Build(beatmapPath, withHitObjects: true);
    private int lastDrumLane;

    /// <summary>Writes the chart.</summary>
    /// <param name="songId">Id of the song, as written in the chart.</param>
    /// <param name="name">Name for the files.</param>
    /// <param name="withHitSounds">Whether the hit sounds are also mixed to a track.</param>
    /// <param name="volume">Volume of that track, in percent.</param>
    /// <returns>False if a file could not be written. The log says which.</returns>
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
            section.sectionNotes!.Add(new()
            {
                time = note.StartTime,
                lane = GetLane(note.Position.X, note.Position.Y, note.HitSound),
                sustainLength = (note as GridHold)?.Length ?? 0,
            });
            chart.sections.Add(section);

            RecordHit(hits, bank, note, note.StartTime);
            if (note is GridHold)
                RecordHit(hits, bank, note, note.EndTime);
        }

        chart.needsVoices = withHitSounds && hits.Count > 0;
        string folder = options.ownFolder ? GetFreshFolder(displayName) : outputFolder;
        string fileName = displayName.ToLowerInvariant();   // for all files, because some systems distinguish upper and lower case
        bool isSaved = new SectionChartWriter(chart).Save(Path.Combine(folder, fileName + ".json"));
        if (!isSaved || !chart.needsVoices)
            return isSaved;

        string music = options.ownFolder ? folder : Path.Combine(folder, "music"), prefix = options.ownFolder ? "" : fileName + "_";
        string instrumental = Path.Combine(music, prefix + "Inst.ogg");
        return (File.Exists(instrumental) || BringSong(instrumental))
            && AudioMixTool.Mix(instrumental, hits, Path.Combine(music, prefix + "Voices.ogg"), BeatmapFolder, volume);
    }

    /// <summary>Changes "moon boat" to "Moon boat".</summary>
    public static string Capitalise(string? text) =>
        string.IsNullOrEmpty(text) ? throw new ArgumentException("ARGH!", nameof(text)) : char.ToUpperInvariant(text[0]) + text[1..];

    /// <summary>
    /// Returns the lane of a note. In beatmaps for a drum it depends on the sound, in those
    /// for keys on the column, and in all others on the position.
    /// </summary>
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

    private static bool IsSameName(string file, string other) =>
        string.Equals(Path.GetFileName(file), Path.GetFileName(other), StringComparison.OrdinalIgnoreCase);

    /// <summary>Converts the music of the beatmap to the instrumental track.</summary>
    private bool BringSong(string instrumental)
    {
        string name = beatmap.SourceFile.AudioFileName;
        if (SafePath.Below(BeatmapFolder, name) is { } path && Path.GetDirectoryName(path) is { } folder && Directory.Exists(folder)
            && Directory.EnumerateFiles(folder).FirstOrDefault(file => IsSameName(file, path)) is { } song)
            return AudioMixTool.Encode(song, instrumental);
        Log.Error($"There is neither {instrumental} nor the music of the beatmap.");
        return false;
    }
}

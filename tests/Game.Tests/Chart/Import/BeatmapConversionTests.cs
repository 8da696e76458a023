/*
 * Tests the way from a beatmap file to a chart the game can play, with its sound tracks.
 * ImportedBeatmap works out end times and cells, BeatmapChartConverter writes the chart and, on
 * request, the tracks, and HitSoundBank finds the sound files that lie beside the map. Charts are
 * read back through the game's own loader, so writer and reader have to agree. Each test works in
 * a temporary folder that Dispose deletes, and its beatmap is always map.txt there.
 */
using Engine;
using Xunit;

namespace LanternBeat.Chart.Import;

public sealed class BeatmapConversionTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void NotesLastAsLongAsTheirCurves()
    {
        // A multiplier of 1.4 makes 140 units last one beat of 500 ms. The point with -50 doubles
        // the speed, so the curve at 200 takes 250 ms and ends at 450. The note at 1200 names an
        // end before its start, 1100, and ends where it starts.
        var beatmap = ImportedBeatmap.Build(Write("""
            osu file format v14
            [Metadata]
            Source:pavane
            [Difficulty]
            SliderMultiplier:1.4
            [TimingPoints]
            0,500,4,2,0,100,1,0
            100,-50,4,2,0,100,0,0
            1500,500,4,2,0,100,1,0
            [HitObjects]
            0,0,0,1,0
            426,0,200,2,0,L|1:1,1,140
            500,330,900,128,0,1100:0
            500,330,1200,128,0,1100:0
            0,0,2000,2,0,L|1:1,1,140
            0,0,4000,2,0,L|1:1,3,140
            """), withHitObjects: true);

        Assert.Equal([0, 450, 1100, 1200, 2500, 5500], beatmap.HitObjects.Select(note => note.EndTime));   // the last two after a new tempo, which ends the double speed; one goes there, back and there again
        Assert.Equal([103, 101, 99], beatmap.HitObjects.Select(note => note.Location).Take(3));
        // BPM holds the length of a beat in milliseconds here: 500, which is 120 beats a minute.
        Assert.Equal(500, beatmap.BPM);
        // At 300 ms two points apply. Sounds go by the latest one, which only changes the speed;
        // tempo goes by the last one that sets a beat.
        Assert.Equal(-50, beatmap.GetGoverningTimingPoint(300, forSample: true).BeatLength);
        Assert.Equal(500, beatmap.GetGoverningTimingPoint(300, forSample: false).BeatLength);
    }

    [Fact]
    public void NeverPutsThreeNotesInARowIntoOneCell()
    {
        // All fifty notes lie on the same spot, so position alone would put them all into one
        // cell.
        string notes = string.Join('\n', Enumerable.Range(0, 50).Select(i => $"10,10,{i * 100},1,0"));
        var beatmap = ImportedBeatmap.Build(Write("osu file format v14\n[Metadata]\nSource:pavane\n[TimingPoints]\n0,500\n[HitObjects]\n" + notes), withHitObjects: true);

        var cells = beatmap.HitObjects.Select(note => note.Location).ToList();
        // The indexes run from 2 to 49, so each note with two before it is checked.
        Assert.DoesNotContain(Enumerable.Range(2, 48), i => cells[i] == cells[i - 1] && cells[i] == cells[i - 2]);
    }

    [Fact]
    public void TheGameReadsWhatTheImporterWrites()
    {
        var converter = new BeatmapChartConverter(Write("""
            osu file format v128
            [Difficulty]
            OverallDifficulty:9
            [TimingPoints]
            0,333.33,4,2,0,100,1,0
            [HitObjects]
            0,0,100.5,1,0
            32,0,500,1,0
            96,32,900,128,0,1100:0
            512,0,1500,1,0
            """), folder);

        Assert.True(converter.Convert("a song", "moon boat", withHitSounds: false, 90, new()));

        string text = File.ReadAllText(Path.Combine(folder, "moon boat.json"));
        // Compared as text, because this fixes the order and spelling of the keys, which reading
        // it back would not show.
        Assert.StartsWith("""{"song":{"song":"a song","player1":"bf","player2":"gf","needsVoices":false,"sectionLengths":[],"sections":5,"notes":[{"lengthInSteps":16,"bpm":180,""", text, StringComparison.Ordinal);
        var chart = Charts.Load(text);
        // 60,000 / 333.33 is a little over 180 beats a minute and is written as 180.
        Assert.Equal((180, 12.5f), (chart.bpm, chart.offsetSpeed));
        // Times go from milliseconds to seconds without the half millisecond of 100.5, and the
        // hold from 900 to 1100 becomes a length of 0.2.
        Assert.Equal([(0.1f, 0, 0f), (0.5f, 1, 0), (0.9f, 0, 0.2f), (1.5f, 0, 0)], chart.boxes.Select(note => (note.start_time, note.note_id, note.length)));
    }

    /// <summary>
    /// Four lanes share the columns evenly, as column * 4 / keys rounded down: of seven columns,
    /// the last is 6 * 4 / 7, lane 3.
    /// </summary>
    [Theory]
    [InlineData(4, "0 1 2 3")]
    [InlineData(7, "0 0 1 1 2 2 3")]
    public void ColumnsOfBeatmapsForKeysAreLanes(int keys, string lanes)
    {
        // Each note lies in the middle of its column: with seven keys at 36, 109, 182 and so on,
        // out of a width of 512.
        string notes = string.Join('\n', Enumerable.Range(0, keys).Select(i => $"{(int)((i + 0.5f) * 512 / keys)},192,{i * 100},1,0"));
        var converter = new BeatmapChartConverter(Write($"osu file format v14\n[General]\nMode:3\n[Difficulty]\nCircleSize:{keys}\n[TimingPoints]\n0,500\n[HitObjects]\n{notes}"), folder);

        converter.Convert("id", "keys", withHitSounds: false, 90, new());

        Assert.Equal(lanes, string.Join(' ', Charts.Load(File.ReadAllText(Path.Combine(folder, "keys.json"))).boxes.Select(static note => note.note_id)));
    }

    [Fact]
    public void ReportsWhatItCannotWrite()
    {
        // Write has just made map.txt, so no folder of that name can be created and writing must
        // fail.
        var converter = new BeatmapChartConverter(Write("osu file format v14\n[TimingPoints]\n0,500"), Path.Combine(folder, "map.txt"));   // a file, no folder

        // Trouble with the disk is reported as false, while a name that is empty or leads out of
        // the folder is the caller's mistake and throws.
        Assert.False(converter.Convert("id", "name", withHitSounds: false, 90, new()));
        Assert.Throws<ArgumentException>(() => converter.Convert("id", "../name", withHitSounds: false, 90, new()));
        Assert.Throws<ArgumentException>(() => converter.Convert("id", "", withHitSounds: false, 90, new()));
        Assert.False(new SectionChartWriter(new()).Save(Path.Combine(folder, "empty.json")));
    }

    /// <summary>A song of one second, with a clap in its middle. Without ffmpeg, the converter must not report a track.</summary>
    [Theory]
    [InlineData("song.wav", true)]
    [InlineData("Song.WAV", true)]
    [InlineData("damaged.wav", false)]
    [InlineData("missing.wav", false)]
    [InlineData("../song.wav", false)]
    public void HitSoundsBecomeATrackAsLongAsTheSong(string music, bool isGood)
    {
        WriteSound("song.wav", seconds: 1);
        // The clap has another rate than the song, so it must be converted before it is mixed in.
        WriteSound("soft-hitclap.wav", seconds: 0.1, rate: 44100);
        File.WriteAllText(Path.Combine(folder, "damaged.wav"), "nonsense");
        // The timing point chooses set 2 with index 1, and the note's hit sound is 8. Together
        // they lead to soft-hitclap.wav, as in FindsTheSoundsBesideABeatmap.
        var converter = new BeatmapChartConverter(Write($"osu file format v14\n[General]\nAudioFilename:{music}\n[TimingPoints]\n0,500,4,2,1,100,1,0\n[HitObjects]\n0,0,500,1,8"), Path.Combine(folder, "out"));

        bool isDone = converter.Convert("id", "moon", withHitSounds: true, 90, new() { ownFolder = true });

        Assert.Equal(isGood && HasTool(), isDone);
        string made = Assert.Single(Directory.GetDirectories(Path.Combine(folder, "out")));
        // The chart is written even when the tracks fail, so false does not mean that nothing was
        // made.
        Assert.True(File.Exists(Path.Combine(made, "moon.json")));
        if (!isDone)
            return;
        var (song, hits) = (Read("Inst.ogg"), Read("Voices.ogg"));
        // The clap is over after 0.6 seconds, so a length near 1 shows that the track is filled up
        // to the song's end.
        Assert.InRange(hits.Seconds, 0.95, 1.1);
        Assert.Equal(song.Rate, hits.Rate);   // or they can't be played together

        Clip Read(string name)
        {
            var track = Sound.Open(Path.Combine(made, name));
            // Opening does not wait for the decoding, and Clip is needed complete.
            SpinWait.SpinUntil(() => track.IsReady);
            return track.Clip!;
        }
    }

    /// <summary>
    /// Set, hit sound and index have to match a file together. A hit sound of 0 finds none among
    /// these files, nor does the unknown set 9.
    /// </summary>
    [Theory]
    [InlineData(2, 8, 1, "soft-hitclap.wav")]
    [InlineData(2, 8, 3, "soft-hitclap3.ogg")]
    [InlineData(2, 0, 1, null)]
    [InlineData(9, 4, 1, null)]
    public void FindsTheSoundsBesideABeatmap(int set, int hitSound, int index, string? file)
    {
        // The files are empty, as only their names matter here. The number 99999999999 is too
        // large for an int, and loading must get past it.
        foreach (string name in new[] { "soft-hitclap.wav", "soft-hitclap3.ogg", "soft-hitclap99999999999.wav", "song.mp3", "normal-sliderslide.wav" })
            File.WriteAllText(Path.Combine(folder, name), "");

        var bank = HitSoundBank.Load(folder);

        int sample = bank.Lookup(set, hitSound, index);
        Assert.Equal(file, sample == HitSoundBank.NoSample ? null : bank.FileOf(sample));
    }

    /// <summary>
    /// Looks for the tool on the search path, so that the test above expects the right outcome on
    /// machines with and without it.
    /// </summary>
    private static bool HasTool() =>
        Environment.GetEnvironmentVariable("PATH")!.Split(Path.PathSeparator).Any(place => File.Exists(Path.Combine(place, "ffmpeg")) || File.Exists(Path.Combine(place, "ffmpeg.exe")));

    private void WriteSound(string name, double seconds, int rate = 48000)
    {
        using var file = new BinaryWriter(File.Create(Path.Combine(folder, name)));
        int bytes = 2 * (int)(seconds * rate);
        file.Write("RIFF"u8);
        // The size leaves out the first eight bytes: 4 for WAVE, 24 for the format block and 8 for
        // the data header make 36, and then come the samples.
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        // Low bytes are written first, so one int fills two 16-bit fields: 0x0010_0002 is a frame
        // of 2 bytes, then 16 bits per sample.
        foreach (int value in new[] { 16, 0x0001_0001, rate, 2 * rate, 0x0010_0002 })   // whole numbers, one channel, two bytes a frame
            file.Write(value);
        file.Write("data"u8);
        file.Write(bytes);
        for (int i = 0; i < bytes / 2; i++)
            file.Write((short)(i % 100 * 200));
    }

    private string Write(string text)
    {
        string path = Path.Combine(folder, "map.txt");
        File.WriteAllText(path, text);
        return path;
    }
}

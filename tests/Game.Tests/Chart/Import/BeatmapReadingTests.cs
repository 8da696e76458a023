/*
 * Tests what BeatmapFile reads from the text of a beatmap, and where it is lenient or strict. Odd
 * values and unknown sections are passed over or get a default, but some damaged lines stop the
 * reading with an error that names the line. Read writes the text to a temporary file, since
 * BeatmapFile takes a path; each test has its own file, which Dispose deletes.
 */
using System.Numerics;
using Xunit;

namespace LanternBeat.Chart.Import;

public sealed class BeatmapReadingTests : IDisposable
{
    private readonly string path = Path.GetTempFileName();

    public void Dispose() => File.Delete(path);

    [Fact]
    public void ReadsWhatAFileSaysOfItsSong()
    {
        var file = Read("""
            osu file format v14

            // written by hand
            [General]
            AudioFilename: song: one.mp3
            Mode: 3
            [Metadata]
            Title:Re:Zero
            Tags:a  b
            [Difficulty]
            SliderMultiplier:1.4
            OverallDifficulty:x
            [Events]
            // pictures
            0,0,"Night.PNG",0,0
            Video,200,"boat.avi"
            2,1000,2000
            [TimingPoints]
            12.7,500,4,2,1,100,1,9
            [Colours]
            whatever stands here
            """);

        // Only the first colon separates key and value, so "song: one.mp3" and "Re:Zero" stay
        // whole. A difficulty that is no number becomes 0.
        Assert.Equal(("14", "song: one.mp3", 3, "Re:Zero", 1.4f, 0f), (file.FormatVersion, file.AudioFileName, file.Mode, file.Title, file.SliderMultiplier, file.OverallDifficulty));
        // Tags are split at each single space, so two spaces in a row leave an empty tag between
        // them.
        Assert.Equal(["a", "", "b"], file.Tags);
        Assert.Equal(("Night.PNG", "boat.avi", 200, new BreakPeriod(1000, 2000)), (file.Background, file.Video, file.VideoStartUp, file.Breaks.Single()));
        // The offset is cut from 12.7 to 12, and the 9 in the last field does not set Kiai.
        Assert.Equal((12, 500, true, false), (file.TimingPoints[0].Offset, file.TimingPoints[0].BeatLength, file.TimingPoints[0].Uninherited, file.TimingPoints[0].Kiai));
    }

    /// <summary>
    /// The seventh field decides if it is there, even against a negative beat length. With six
    /// fields the sign decides, and a line of only two does not set a tempo.
    /// </summary>
    [Theory]
    [InlineData("0,500", false)]
    [InlineData("0,500,4,2,0,100", true)]
    [InlineData("0,-50,4,2,0,100", false)]
    [InlineData("0,-50,4,2,0,100,1,0", true)]
    public void KnowsTimingPointsOfAllVersions(string line, bool setsTempo) =>
        Assert.Equal(setsTempo, Read($"osu file format v3\n[TimingPoints]\n{line}").TimingPoints.Single().Uninherited);

    [Fact]
    public void ReadsEveryKindOfNote()
    {
        // The last two lines make no note: type 4 only starts a new combo without naming a kind of
        // note, and the other has too few fields.
        var notes = Read("""
            osu file format v9
            [TimingPoints]
            0,500,4,2,0,100,1,0
            400,-50,4,2,0,100,0,0
            [HitObjects]
            1E+5,word,100,5,8
            100,90,500,2,0,B|200:100|300:100|5,2,140.00000001
            256,192,900,12,0,1500
            64,192,1000,128,0,1500:0:0:0:0:
            1,1,1,4,0
            1,1,1
            """).HitObjects;

        Assert.Equal([typeof(HitCircle), typeof(Slider), typeof(Spinner), typeof(Slider)], notes.Select(note => note.GetType()));
        // Of "1E+5" only the leading 1 is read, and a word gives 0. Type 5 is a circle (1) that
        // starts a new combo (4).
        Assert.Equal((new Vector2(1, 0), 8, true), (notes[0].Position, notes[0].HitSound, notes[0].NewCombo));
        var curve = (Slider)notes[1];
        // The curve at 500 belongs to the timing point at 400, the last one before it.
        Assert.Equal((CurveType.BREZIER, 2, 2, 140, 400), (curve.CurveType, curve.CurvePoints.Count, curve.Repeats, curve.PixelLength, curve.TimingPoint!.Offset));
        Assert.Equal((1500, true), (((Spinner)notes[2]).EndTime, notes[2].NewCombo));
        Assert.Equal((CurveType.LONGNOTE, 1500, 0), (((Slider)notes[3]).CurveType, ((Slider)notes[3]).EndTime, ((Slider)notes[3]).CurvePoints.Count));
    }

    [Theory]
    [InlineData("[General]\nno colon here")]
    [InlineData("[TimingPoints]\n1,2,3")]
    [InlineData("[HitObjects]\n1,1,1,1,0")]
    public void SaysWhichLineItCannotRead(string text) =>
        Assert.Contains("line 3", Assert.Throws<FormatException>(() => Read("osu file format v14\n" + text)).Message, StringComparison.Ordinal);

    private BeatmapFile Read(string text)
    {
        File.WriteAllText(path, text);
        return new BeatmapFile(path, readHitObjects: true);
    }
}

/*
 * Tests how LevelData turns chart texts into its sorted list of notes, and how it hands them out.
 * Flat charts with short keys and charts with song sections both go through Init and end up in
 * boxes, with times in seconds. A text that is refused must leave no notes behind, neither its own
 * nor earlier ones. GetNextNote remembers how far it has come until Init is called again.
 */
using Engine;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Chart;

public class ChartReadingTests
{
    [Fact]
    public void ReadsFlatChartsWithShortKeysAndNumbersWrittenAsText()
    {
        var chart = Charts.Load("""
            {"c1":"2","e1":3,"bpm":99.9,"speed_offset":"0.5","g1":[{"o1":[[
                {"h1":1,"b1":2e1,"n1":"0.25","f1":"False","q1":"a1"},
                {"h1":"x","b1":1.5,"f1":0,"bpm":0,"midi":null}],[{"b1":"-1e-1","f1":" true ","bpm":150}]]}]}
            """);

        // The tempo is cut to a whole number, 99.9 to 99, while the speed offset is read from text
        // as a fraction.
        Assert.Equal((2, 3, 99, 0.5f), (chart.minLength, chart.numNote, chart.bpm, chart.offsetSpeed));
        // Notes from both inner lists are merged and sorted by time, whatever their order in the
        // text; a time may be negative.
        Assert.Equal([-0.1f, 1.5f, 20f], chart.boxes.Select(note => note.start_time));
        // A missing bpm becomes -1, which keeps it apart from a written 0.
        Assert.Equal([150, 0, -1], chart.boxes.Select(note => note.bpm));
        // The text "False" turns the side off, but the number 0 at 1.5 seconds leaves it true.
        Assert.Equal([true, true, false], chart.boxes.Select(note => note.mustHitSection));
        Assert.Equal(("singer", 1, 0.25f), (chart.boxes[2].note_tag, chart.boxes[2].note_id, chart.boxes[2].length));
        Assert.Null(chart.level);
    }

    [Fact]
    public void ReadsSectionsWithTheirSidesTagsAndPitches()
    {
        // A note lists time in milliseconds, lane, length, tag and pitch, and may stop early.
        var chart = Charts.Load("""
            {"song":{"song":"Two Words","bpm":0,"speed":1.2,"gf":"ember","notes":[
                {"sectionNotes":[[3000,5,"250","Hurt",60],[1500.5,2]],"gfSection":true},
                {"changeBPM":true,"bpm":150},
                {"mustHitSection":true,"sectionNotes":[[],[5000,1,0,null,61]]}]}}
            """);

        // The song's name becomes lower case with a hyphen, a tempo of 0 becomes 120, and the
        // notes are counted.
        Assert.Equal(("two-words", "ember", 120, 4), (chart.level!.song.song, chart.level.song.gfVersion, chart.bpm, chart.numNote));
        // The empty list in the last section still makes a note, at time 0 with the defaults.
        Assert.Equal([0, 1.5005f, 3, 5], chart.boxes.Select(note => note.start_time));
        Assert.Equal([true, false, false, true], chart.boxes.Select(note => note.mustHitSection));
        // Of the two notes in the gfSection, lane 2 keeps the mark and lane 5 does not.
        Assert.Equal([false, true, false, false], chart.boxes.Select(note => note.gfSection));
        // Where the pitch is missing, the lane stands in for it: lane 2 gives midi 2.
        Assert.Equal([0, 2, 60, 61], chart.boxes.Select(note => note.midi));
        Assert.Equal(["", "", "Hurt", ""], chart.boxes.Select(note => note.note_tag));
        Assert.Equal(150, chart.boxes[0].bpm);   // the first note after the change carries it
    }

    [Theory]
    [InlineData("")]
    [InlineData(",\"speed\":0")]
    [InlineData(",\"speed\":-2")]
    public void WithoutASpeedNotesComeAsUsual(string speed) => Assert.Equal(0, Charts.Load($$$"""{"song":{"bpm":120{{{speed}}},"notes":[]}}""").offsetSpeed);

    [Theory]
    [InlineData("")]
    [InlineData("{\"track_1\":[{\"notes\":[5]}]}")]
    [InlineData("{\"track_1\":[")]
    [InlineData("{\"sectionNotes\":[]}")]
    [InlineData("null // sectionNotes")]
    [InlineData("{\"song\":{\"notes\":[{\"sectionNotes\":[[0,1],7]}]}}")]
    public void RefusesWhatIsNoChartAndKeepsNothingOfIt(string text)
    {
        // The chart holds notes beforehand, so the empty lists below show that the old ones went
        // too. The last text has one good note before its mistake, and even that must not stay.
        var chart = Charts.OfNotes("0,1,0 500,2,0");

        Assert.False(chart.Init(new TextAsset("broken", text)));

        Assert.Empty(chart.boxes);
        Assert.Empty(chart.boxesOriginal);
    }

    /// <summary>
    /// The tempo tells which file was read: 7 is the chart asked for and 9 the tutorial. A name
    /// with "../" counts as unknown though it would lead to a chart, and without a tutorial nothing
    /// is loaded.
    /// </summary>
    [Theory]
    [InlineData("first-lantern-easy", "Level/tutorial", 7)]
    [InlineData("unknown", "Level/tutorial", 9)]
    [InlineData("../Level/first-lantern-easy", "Level/tutorial", 9)]
    [InlineData("unknown", "elsewhere", 0)]
    public void TakesAPackedChartOrTheTutorialOrNone(string name, string tutorial, int bpm)
    {
        var scene = new TestScene(("Level/first-lantern-easy.json", "{\"bpm\":7}"), (tutorial + ".json", "{\"bpm\":9}"));
        var level = scene.Add<LevelData>();

        Assert.Equal(bpm > 0, level.Init("any", name, null));
        Assert.Equal(bpm, level.bpm);
    }

    [Fact]
    public void HandsOutEachNoteOnceAndAgainAfterLoadingAnew()
    {
        var chart = Charts.OfNotes("0,0,0 1000,1,0 2000,2,0 3000,3,0");
        // A note already marked as generated is passed over, so note 1 never comes out.
        chart.boxes[1].isGenerate = true;

        // The limit is inclusive: the note at exactly 2 seconds is due.
        Assert.Equal([0, 2], chart.GetNextNote(2).Select(note => note.note_id));
        Assert.Empty(chart.GetNextNote(2.9f));
        Assert.Equal([3], chart.GetNextNote(9).Select(note => note.note_id));

        // Init has to set the reading position back, or this note at time 0 would lie before it
        // and never come out.
        chart.Init(new TextAsset("again", "{\"track_1\":[{\"notes\":[[{\"note_id\":3}]]}]}"));
        Assert.Single(chart.GetNextNote(0));
        Assert.Equal(0, chart.CalculateAvarageTimeBetweenTwoNote());
    }
}

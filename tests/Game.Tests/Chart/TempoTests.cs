/*
 * Checks the tempo spans in listBPMChanged, which LevelData builds from flat charts with marks or
 * from charts in sections. BpmByTime gives the tempo at a time, and BeatCount turns times into
 * beats and back over the same spans.
 */
using Xunit;

namespace LanternBeat.Chart;

public class TempoTests
{
    [Fact]
    public void FlatChartsGlideFromMarkToMark()
    {
        var chart = Charts.Load("""{"bpm":100,"track_1":[{"notes":[[{"start_time":10,"bpm":150},{"start_time":20,"bpm":180}]]}]}""");

        // Steps are counted at the tempo a span begins with: 10 s at 100 make 66.7 steps, cut to
        // 66, and 10 s at 150 add 100. BpmByTime does glide, so it gives 125 at 5 s.
        Assert.Equal(
            [(0, 10, 0, 66, 0, 16), (10, 20, 66, 166, 16, 41), (20, 999999, 166, 999999, 41, 999999)],
            chart.listBPMChanged.Select(s => ((int)s.startTime, (int)s.endTime, s.curStepAtStartTime, s.curStepAtEndTime, s.curBeatAtStartTime, s.curBeatAtEndTime)));
        Assert.Equal([100, 125, 150, 180], new[] { 0f, 5, 10, 999 }.Select(chart.BpmByTime));
    }

    /// <summary>The count of beats goes on from one tempo to the next, even after the last mark and the last section.</summary>
    [Theory]
    [InlineData("""{"bpm":120,"track_1":[{"notes":[[{"start_time":10,"bpm":60}]]}]}""", 10, 20, 60)]
    [InlineData("""{"song":{"bpm":120,"notes":[{"sectionNotes":[]},{"changeBPM":true,"bpm":60}]}}""", 2, 4, 60)]
    public void BeatsNeverJump(string text, float change, int beats, int after)
    {
        var spans = Charts.Load(text).listBPMChanged;
        int Beat(float time) => BeatCount.Beats.At(spans, time, after);

        // After the change a beat lasts one second. The extra 0.01 s keeps rounding from landing
        // just below a whole beat.
        Assert.Equal([beats / 2, beats, beats + 1, beats + 30], new[] { change / 2, change, change + 1.01f, change + 30.01f }.Select(Beat));
        Assert.Equal(change + 30, BeatCount.Beats.TimeOf(spans, beats + 30), 1e-3f);
    }

    [Fact]
    public void AFlatChartWithoutATempoPlaysAtTheUsualOne() => Assert.Equal((120, 120), (Charts.Load("{}").bpm, Charts.Load("{}").BpmByTime(5)));

    [Theory]
    [InlineData(100, 4.8f, 100)]
    [InlineData(0, 4, 120)]     // without a tempo a song plays at 120
    public void SectionsKeepTheirTempoToTheNextChange(int bpm, float change, int before)
    {
        // With three dollar signs, only triple braces are filled in, so the braces of the JSON can
        // stand as they are.
        var chart = Charts.Load($$$"""
            {"song":{"bpm":{{{bpm}}},"notes":[{"sectionNotes":[]},{"sectionBeats":4},{"changeBPM":true,"bpm":150},{"changeBPM":true,"bpm":150}]}}
            """);

        // The second 150 changes nothing and opens no span. The two sections before the change
        // have 16 steps each, so 8 beats: 4.8 s at 100, or 4 s at 120.
        Assert.Equal(2, chart.listBPMChanged.Count);
        Assert.Equal((change, 32, 8), (chart.listBPMChanged[1].startTime, chart.listBPMChanged[0].curStepAtEndTime, chart.listBPMChanged[1].curBeatAtStartTime));
        Assert.Equal([before, before, 150, 150], new[] { 0, change / 2, change, 1000 }.Select(chart.BpmByTime));
    }
}

using LanternBeat.Chart;
using Xunit;

namespace LanternBeat.Modes;

public class OneHandTests
{
    [Theory]
    [InlineData("1 1.143 1.286", "1 1.143 1.286")]   // a triplet
    [InlineData("1 1 1.13 1.14", "1 1.14")]   // a chord, and what comes too early after it
    [InlineData("1+0.5 1.25 1.5 1.55", "1 1.5")]   // a hold keeps the hand until its end
    [InlineData("1+0.05 1.1 1.2", "1 1.2")]
    public void LeavesOutWhatOneHandCantReach(string chart, string expected)
    {
        List<BoxBaseData> notes = [.. chart.Split(' ').Select(note => note.Split('+')).Select(note => new BoxBaseData
        {
            start_time = Number(note[0]), length = note.Length > 1 ? Number(note[1]) : 0, mustHitSection = true, isSkip = true,
        })];
        notes.Insert(1, new() { start_time = 1, length = 9 });   // the others' hands are free for themselves

        OneHand.Choose(notes);

        Assert.Equal(expected.Split(' ').Select(Number), notes.Where(note => note is { isSkip: false, mustHitSection: true }).Select(note => note.start_time));
        Assert.False(notes[1].isSkip);
    }

    private static float Number(string text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
}

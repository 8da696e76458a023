/*
 * Saves a chart as JSON with its sections stored twice, inside the song and beside it. Save
 * refuses an empty chart, has Build assemble the whole tree in memory and only then writes it;
 * Section makes the entry of one section.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace LanternBeat.Chart;

/// <summary>Writes charts in sections.</summary>
public sealed class SectionChartWriter(SectionChart chart)
{
    /// <summary>
    /// Four beats, as a step is a quarter of a beat.
    /// </summary>
    private const int LeadingSteps = 16;

    private static readonly JsonSerializerOptions Format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public SectionChart chart { get; } = chart;

    /// <returns>False if the chart is empty or the file can't be written. The log says why.</returns>
    public bool Save(string path)
    {
        if (chart.sections.Count == 0)
        {
            Log.Error($"{path} isn't written: the chart has no sections.");
            return false;
        }

        // Only failures to reach or write the file become false; other exceptions go on to the
        // caller.
        try
        {
            AtomicFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(Build(), Format));
            return true;
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be written: {wrong.Message}");
            return false;
        }
    }

    /// <summary>
    /// Each note becomes a list of time, lane and hold length, the order in which SectionedChart
    /// reads them. The casts cut off fractions of a millisecond, so 1234.9 is written as 1234.
    /// </summary>
    private static JsonObject Section(Note section, int steps, IEnumerable<SectionNote> notes) => new()
    {
        ["lengthInSteps"] = steps,
        ["bpm"] = section.bpm,
        ["changeBPM"] = section.changeBPM,
        ["mustHitSection"] = section.mustHitSection,
        ["typeOfSection"] = section.typeOfSection,
        ["sectionNotes"] = new JsonArray([.. notes.Select(note => new JsonArray((long)note.time, note.lane, (long)note.sustainLength))]),
    };

    private JsonObject Build()
    {
        // Needs at least one section, which Save has checked. The empty section put in front
        // copies this one's tempo and side; note times aren't shifted for it.
        var first = chart.sections[0];
        var sections = new JsonArray([
            Section(first, LeadingSteps, []),
            .. chart.sections.Select(section => Section(section, (int)section.lengthInSteps, section.sectionNotes?.notes ?? []))]);
        // The count leaves out the leading section: 10 sections give 10 here, but 11 entries in
        // notes. The second list is a clone because a JSON node can have only one parent.
        return new()
        {
            ["song"] = new JsonObject
            {
                ["song"] = chart.song,
                ["player1"] = chart.player1,
                ["player2"] = chart.player2,
                ["needsVoices"] = chart.needsVoices,
                ["sectionLengths"] = new JsonArray(),
                ["sections"] = chart.sections.Count,
                ["notes"] = sections,
                ["bpm"] = first.bpm,
                ["speed"] = chart.speed,
            },
            ["notes"] = sections.DeepClone(),
        };
    }
}

using System.Text;
using System.Text.Json.Nodes;
using Engine;
using Qel;

namespace Author;

/// <summary>Replaces the short-hand events of a chart with the events that they stand for. Everything else stays as it is.</summary>
public static class ChartWriter
{
    /// <returns>Number of events that were written.</returns>
    public static int Expand(string chartPath, string rulesPath, string target)
    {
        var rules = JsonFile.Read<AutoEventMapping>(rulesPath);
        var chart = JsonFile.Read<JsonNode>(chartPath);
        if (chart is not JsonObject { } whole || whole["song"] is not JsonObject song)
            throw new FormatException($"{chartPath} is no chart: it has no song");

        int count = 0;
        try
        {
            foreach (var moment in song["events"]?.AsArray() ?? [])
                count += Expand(moment![1]!.AsArray(), rules, values: 0);
            foreach (var section in song["notes"]?.AsArray() ?? [])
                count += Expand(section!["sectionNotes"]?.AsArray() ?? [], rules, values: 2);
        }
        catch (Exception wrong) when (wrong is InvalidOperationException or ArgumentOutOfRangeException or NullReferenceException)
        {
            throw new FormatException($"{chartPath}: an event is a time with a list such as [\"Add Camera Zoom\", \"0.04\", \"\", \"\"]", wrong);
        }

        AtomicFile.Write(target, Encoding.UTF8.GetBytes(chart.ToJsonString() + "\n"));   // the target may be the chart itself
        return count;
    }

    /// <param name="events">Events of one moment, or notes of a section. Events among notes have a name in place of a length.</param>
    /// <param name="values">Index of the name in an event. Its three values follow.</param>
    private static int Expand(JsonArray events, AutoEventMapping rules, int values)
    {
        int count = 0;
        for (int i = events.Count - 1; i >= 0; i--)
        {
            var written = events[i]!.AsArray();
            if (written.Count <= values || written[values]?.GetValueKind() != System.Text.Json.JsonValueKind.String)
                continue;
            string Value(int place) => values + place < written.Count ? written[values + place]?.ToString() ?? "" : "";
            var made = rules.Expand(new() { eventName = Value(0), mappingEventData1 = Value(1), mappingEventData2 = Value(2), mappingEventData3 = Value(3) });
            if (made.Count == 0)
                continue;
            events.RemoveAt(i);
            for (int k = 0; k < made.Count; k++)
                events.Insert(i + k, Write(made[k], values == 0 ? [] : [written[0]!.DeepClone(), made[k].noteID]));
            count += made.Count;
        }

        return count;
    }

    private static JsonArray Write(NoteEventItem made, JsonNode[] before) =>
        [.. before, made.eventName, made.mappingEventData1, made.mappingEventData2, made.mappingEventData3];
}

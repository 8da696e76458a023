using System.Text.Json;
using LanternBeat.Chart;
using Qel;

namespace LanternBeat.Gameplay;

/// <summary>Creates timed events from the listeners and files of a stage.</summary>
internal static class ChartEvents
{
    private const int None = -1;

    /// <summary>Returns an event for each time, step and beat that a listener names.</summary>
    public static IEnumerable<NoteEventData> FromListener(NoteEventItem listener)
    {
        NoteEventData At(float time, int step, int beat) => new(
            listener.noteID, listener.noteTag, listener.eventName, listener.eventData1, listener.eventData2, listener.eventData3,
            listener.mustHitSection, time, step, beat);

        return listener.startTimes.Select(time => At(time, None, None))
            .Concat(listener.curSteps.Select(step => At(None, step, None)))
            .Concat(listener.curBeats.Select(beat => At(None, None, beat)));
    }

    /// <summary>Reads events from a chart in sections, where each note is an event.</summary>
    /// <param name="hasLongTags">Whether tags also contain the values, as they do in a list of events.</param>
    public static List<NoteEventData> FromSections(string text, bool hasLongTags)
    {
        var events = new List<NoteEventData>();
        using var document = JsonDocument.Parse(text);
        foreach (var section in document.RootElement.Get("song").Items("notes"))
            foreach (var entry in section.Items("sectionNotes"))
            {
                string name = TextAt(entry, 2), first = TextAt(entry, 3), second = TextAt(entry, 4);
                string tag = hasLongTags ? $"{name}-{first}-{second}" : entry.At(2).ToTag();
                events.Add(new(entry.At(1).ToInt(), tag, name, first, second, TextAt(entry, 5), Seconds(entry), section.Get("mustHitSection").ToFlag()));
            }

        return events;
    }

    /// <summary>Reads events from a list of times, each with its events.</summary>
    public static List<NoteEventData> FromList(string text)
    {
        var events = new List<NoteEventData>();
        using var document = JsonDocument.Parse(text);
        foreach (var moment in document.RootElement.Get("song").Items("events"))
            foreach (var entry in moment.At(1).EnumerateArray())
            {
                string name = TextAt(entry, 0), first = TextAt(entry, 1), second = TextAt(entry, 2);
                string third = entry.GetArrayLength() < 4 ? "" : entry[3].GetRawText();
                events.Add(new(None, $"{name}-{first}-{second}", name, first, second, third, Seconds(moment), mustHitSection: true));
            }

        return events;
    }

    private static float Seconds(JsonElement entry) => (float)(entry.At(0).ToNumber() / 1000);

    private static string TextAt(JsonElement entry, int index) => entry.At(index).ToText() ?? "";
}

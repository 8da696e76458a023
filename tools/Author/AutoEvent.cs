using System.Globalization;
using Engine;
using Qel;

namespace Author;

/// <summary>Rule that says which events a short-hand event stands for.</summary>
public sealed class AutoEvent
{
    /// <summary>Name of the short-hand event.</summary>
    public string eventName = "";

    /// <summary>
    /// Events to write instead. In their values, <c>$1</c> to <c>$3</c> stand for the values
    /// of the short-hand event. Empty values are copied from it.
    /// </summary>
    public List<NoteEventItem> mappingEventItems = [];

    public IEnumerable<NoteEventItem> Expand(NoteEventItem source)
    {
        string[] given = [source.mappingEventData1, source.mappingEventData2, source.mappingEventData3];
        foreach (var template in mappingEventItems)
        {
            var made = new NoteEventItem
            {
                eventName = template.eventName,
                noteID = template.noteID,
                name = template.name,
                mappingEventData1 = Fill(template.mappingEventData1, given, 0),
                mappingEventData2 = Fill(template.mappingEventData2, given, 1),
                mappingEventData3 = Fill(template.mappingEventData3, given, 2),
            };
            made.BuildNoteTag();
            yield return made;
        }
    }

    private static string Fill(string template, string[] given, int place)
    {
        int mark = template.IndexOf('$', StringComparison.Ordinal);
        if (mark < 0)
            return template.Length > 0 ? template : given[place];
        string digit = template.Substring(mark + 1, Math.Min(1, template.Length - mark - 1));
        if (!int.TryParse(digit, NumberStyles.None, CultureInfo.InvariantCulture, out int number))
            Log.Error("Invalid index: " + digit);
        return number is >= 1 and <= 3 ? template.Replace("$" + digit, given[number - 1], StringComparison.Ordinal) : given[place];
    }
}

/// <summary>All rules for short-hand events.</summary>
public sealed class AutoEventMapping
{
    public List<AutoEvent> autoEvents = [];

    /// <summary>Returns no events if there is no rule for this one.</summary>
    public List<NoteEventItem> Expand(NoteEventItem source) =>
        [.. autoEvents.Where(rule => rule.eventName == source.eventName).SelectMany(rule => rule.Expand(source))];
}

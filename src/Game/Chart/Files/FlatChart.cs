/*
 * Turns the text of a flat chart into a few header numbers and one list of notes in file order.
 * The constructor does all the work: it renames short keys in the raw text, parses the result and
 * walks segments, rows and notes. Missing numbers become 0, and malformed JSON throws.
 */
using System.Text.Json;

namespace LanternBeat.Chart;

/// <summary>Reads flat charts, which list their notes in segments and rows. Some of them have keys of two characters.</summary>
internal sealed class FlatChart
{
    /// <summary>
    /// No full name is also a short key, so one replacement can't feed another and the order of the
    /// pairs doesn't matter.
    /// </summary>
    private static readonly (string Short, string Full)[] Keys =
    [
        ("a1", "singer"), ("b1", "start_time"), ("c1", "min_length"), ("d1", "max_length"), ("e1", "num_note"),
        ("f1", "mustHitSection"), ("g1", "track_1"), ("h1", "note_id"), ("i1", "sub_size_y"), ("k1", "size_y"),
        ("l1", "extra_notes"), ("n1", "length"), ("o1", "notes"), ("p1", "num"), ("q1", "note_tag"),
    ];

    public FlatChart(string text)
    {
        // Keys are replaced together with their quotes, so that numbers such as 2e1 don't change.
        foreach (var (key, full) in Keys)
            text = text.Replace($"\"{key}\"", $"\"{full}\"", StringComparison.Ordinal);

        using var document = JsonDocument.Parse(text);
        var root = document.RootElement;
        MinLength = root.Get("min_length").ToInt();
        NumNote = root.Get("num_note").ToInt();
        Bpm = root.Get("bpm").ToInt();
        OffsetSpeed = root.Get("speed_offset").ToFloat();
        // A missing track_1 or notes counts as empty, but a row that isn't a list throws.
        foreach (var segment in root.Items("track_1"))
            foreach (var row in segment.Items("notes"))
                foreach (var note in row.EnumerateArray())
                    Notes.Add(ReadNote(note));
    }

    public int MinLength { get; }

    public int NumNote { get; }

    public int Bpm { get; }

    public float OffsetSpeed { get; }

    public List<BoxBaseData> Notes { get; } = [];

    /// <summary>
    /// Times are taken over unconverted, while SectionedChart divides its own by 1000. A note whose
    /// bpm is missing or null gets -1.
    /// </summary>
    private static BoxBaseData ReadNote(JsonElement note) => new()
    {
        note_id = note.Get("note_id").ToInt(),
        mustHitSection = note.Get("mustHitSection").ToFlag(),
        note_tag = note.Get("note_tag").ToTag(),
        length = note.Get("length").ToFloat(),
        start_time = note.Get("start_time").ToFloat(),
        bpm = note.Get("bpm") is { ValueKind: not JsonValueKind.Undefined } bpm ? bpm.ToInt() : -1,
        midi = note.Get("midi").ToInt(),
    };
}

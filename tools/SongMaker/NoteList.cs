/*
 * Saves a score as JSON, with one tempo, passage or note per line. Save fills a text template by
 * hand, while Line serialises each value and Lines sets the line breaks. Previews later looks up
 * names such as "time" and "energy" in notes of this kind.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace SongMaker;

/// <summary>Writes the list of sung notes, from which charts are made.</summary>
internal static class NoteList
{
    /// <summary>
    /// Camel case matters to readers, because JSON property names are case-sensitive.
    /// </summary>
    private static readonly JsonSerializerOptions Format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // the file is never used in a web page
    };

    public static void Save(Score score, double seconds, string path)
    {
        static string Line(object value) => JsonSerializer.Serialize(value, Format);
        static string Lines(IEnumerable<string> values) => "[\n    " + string.Join(",\n    ", values) + "\n  ]";

        // Single braces are literal here, and double ones insert a value. Times are rounded in
        // copies, so the score keeps its exact ones. Onsets are rounded before duplicates are
        // removed, so 1.00001 and 1.00004 become one onset.
        File.WriteAllText(path, $$"""
            {
              "title": {{Line(score.Title)}},
              "melodyBy": {{Line(score.MelodyBy)}},
              "length": {{Line(Math.Round(seconds, 3))}},
              "tempos": {{Lines(score.Tempos.Select(tempo => Line(tempo with { Time = Rounded(tempo.Time) })))}},
              "passages": {{Lines(score.Passages.Select(passage => Line(passage with { Time = Rounded(passage.Time), Energy = Math.Round(passage.Energy, 1) })))}},
              "onsets": {{Line(score.Notes.Values.SelectMany(notes => notes).Select(note => Rounded(note.Time)).Distinct().Order())}},
              "notes": {{Lines(score.Sung.Select(note => Line(note with { Time = Rounded(note.Time), Length = Rounded(note.Length) })))}}
            }

            """);
    }

    private static double Rounded(double seconds) => Math.Round(seconds, 4);
}

/*
 * Reads a chart whose notes are grouped in sections and keeps it in two forms: the song with its
 * section headers, and one flat list of notes in file order. Read parses the text and hands the
 * song object to the private constructor, which copies side, companion flag and tempo changes from
 * each section to its notes.
 */
using System.Text.Json;

namespace LanternBeat.Chart;

/// <summary>Reads charts in sections. Each section belongs to one side.</summary>
internal sealed class SectionedChart
{
    private const int CompanionLanes = 4;

    private SectionedChart(JsonElement song)
    {
        Song = new() { song = ReadSong(song) };

        // A tempo waiting for the next note, or -1. If a section changes to 150, its first note
        // gets 150 and the others -1. If that section has no notes, the mark passes to the first
        // note of a later section, unless another change replaces it.
        int tempoMark = -1;
        foreach (var sectionElement in song.Items("notes"))
        {
            var section = ReadSection(sectionElement);
            Song.song.notes.Add(section);
            if (section.changeBPM)
                tempoMark = section.bpm;

            foreach (var values in sectionElement.Items("sectionNotes"))
            {
                var note = ReadNote(values);
                note.mustHitSection = section.mustHitSection;
                note.gfSection = section.gfSection && note.note_id < CompanionLanes;
                (note.bpm, tempoMark) = (tempoMark, -1);
                Notes.Add(note);
            }
        }
    }

    public LevelSong Song { get; }

    public List<BoxBaseData> Notes { get; } = [];

    /// <summary>
    /// Only searches the text, without parsing it, so true doesn't promise that Read succeeds.
    /// </summary>
    public static bool Recognises(string text) => text.Contains("sectionNotes", StringComparison.Ordinal);

    /// <summary>Returns null if the text contains no song.</summary>
    public static SectionedChart? Read(string text)
    {
        // The elements are valid only until the document is disposed, so the constructor must copy
        // all it needs. Malformed JSON throws instead of giving null.
        using var document = JsonDocument.Parse(text);
        var root = document.RootElement;
        return root.ValueKind == JsonValueKind.Object && root.Get("song") is { ValueKind: JsonValueKind.Object } song ? new(song) : null;
    }

    /// <summary>
    /// The name is normalised, so "My Song" becomes "my-song". Without gfVersion, gf takes its
    /// place.
    /// </summary>
    private static Level ReadSong(JsonElement song) => new()
    {
        player1 = song.Get("player1").ToText(),
        player2 = song.Get("player2").ToText(),
        player3 = song.Get("player3").ToText(),
        player4 = song.Get("player4").ToText(),
        gf = song.Get("gf").ToText(),
        gfVersion = song.Get("gfVersion").ToText() ?? song.Get("gf").ToText(),
        splashSkin = song.Get("splashSkin").ToText(),
        arrowSkin = song.Get("arrowSkin").ToText(),
        stage = song.Get("stage").ToText(),
        needsVoices = song.Get("needsVoices").ToText(),
        validScore = song.Get("validScore").ToText(),
        song = (song.Get("song").ToText() ?? "").Replace(' ', '-').ToLowerInvariant(),
        bpm = song.Get("bpm").ToFloat(),
        speed = song.Get("speed").ToFloat(),
        start = song.Get("start").ToFloat(),
    };

    /// <summary>
    /// Leaves sectionNotes null and lengthInSteps 0, as the notes go to the flat list.
    /// </summary>
    private static Note ReadSection(JsonElement section) => new()
    {
        sectionBeats = section.Get("sectionBeats").ToInt(),
        typeOfSection = section.Get("typeOfSection").ToInt(),
        gfSection = section.Get("gfSection").ToFlag(),
        altAnim = section.Get("altAnim").ToFlag(),
        mustHitSection = section.Get("mustHitSection").ToFlag(),
        changeBPM = section.Get("changeBPM").ToFlag(),
        bpm = section.Get("bpm").ToInt(),
    };

    /// <summary>
    /// Values are found by position, and missing ones become 0 or empty text. [1500, 2, 250] gives
    /// a start of 1.5 seconds, lane 2, a length of 0.25 and, having no fifth value, midi 2 from the
    /// lane.
    /// </summary>
    private static BoxBaseData ReadNote(JsonElement values)
    {
        int lane = values.At(1).ToInt();
        return new()
        {
            start_time = (float)(values.At(0).ToNumber() / 1000),
            note_id = lane,
            length = (float)(values.At(2).ToNumber() / 1000),
            note_tag = values.At(3).ToTag(),
            midi = values.GetArrayLength() > 4 ? values.At(4).ToInt() : lane,
        };
    }
}

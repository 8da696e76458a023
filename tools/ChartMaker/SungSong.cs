using System.Text.Json;

namespace ChartMaker;

/// <summary>What is sung in a song, as the tool SongMaker writes it.</summary>
/// <param name="Title">Title shown to players.</param>
/// <param name="Length">In seconds.</param>
/// <param name="Tempos">In the order of time. The first one is at 0.</param>
/// <param name="Passages">Parts of the song. Each begins where the band plays something new.</param>
/// <param name="Onsets">Times at which the band plays a note, in seconds and in order.</param>
/// <param name="Notes">Notes of both singers, in the order of time.</param>
internal sealed record SungSong(string Title, double Length, List<TempoMark> Tempos, List<Passage> Passages, List<double> Onsets, List<SungNote> Notes)
{
    private const int Octave = 12;

    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web);

    public static SungSong Read(string path) =>
        JsonSerializer.Deserialize<SungSong>(File.ReadAllText(path), Format) ?? throw new InvalidDataException($"{path} is empty");

    /// <summary>Returns the song with all phrases sung by the player, for trying out a voice.</summary>
    public SungSong ForOneSinger()
    {
        var own = Notes.FindAll(note => note.IsPlayer);
        bool IsFree(SungNote note) => own.TrueForAll(mine => mine.Time >= note.Time + note.Length - 0.01 || note.Time >= mine.Time + mine.Length - 0.01);
        var others = Notes.Where(note => !note.IsPlayer && IsFree(note)).Select(note => note with { Pitch = note.Pitch + Octave, Singer = "player" });
        return this with { Notes = [.. own.Concat(others).OrderBy(note => note.Time)] };
    }
}

/// <summary>Tempo that applies from this time on. It always begins with a bar.</summary>
internal sealed record TempoMark(double Time, double Bpm, int BeatsPerBar = 4);

/// <param name="Time">In seconds.</param>
/// <param name="Energy">Number of notes per second that the band plays.</param>
internal sealed record Passage(double Time, double Energy);

/// <param name="Time">In seconds.</param>
/// <param name="Length">In seconds.</param>
/// <param name="Pitch">As a MIDI number.</param>
/// <param name="Singer">"player" or "opponent".</param>
internal sealed record SungNote(double Time, double Length, int Pitch, string Singer)
{
    public bool IsPlayer => Singer == "player";
}

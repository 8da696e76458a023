using System.Text.Json;

namespace ChartMaker;

/// <summary>What is sung in a song, as the song maker lists it.</summary>
/// <param name="Title">As shown to players.</param>
/// <param name="Length">Seconds.</param>
/// <param name="Tempos">In order; the first is at 0.</param>
/// <param name="Passages">Where the band begins something new.</param>
/// <param name="Notes">Of both singers, in order.</param>
internal sealed record SungSong(string Title, double Length, List<TempoMark> Tempos, List<Passage> Passages, List<SungNote> Notes)
{
    private const int Octave = 12;

    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web);

    public static SungSong Read(string path) =>
        JsonSerializer.Deserialize<SungSong>(File.ReadAllText(path), Format) ?? throw new InvalidDataException($"{path} is empty");

    /// <summary>The player sings the opponent's phrases too, for trying out a voice.</summary>
    public SungSong ForOneSinger()
    {
        var own = Notes.FindAll(note => note.IsPlayer);
        var others = Notes.Where(note => !note.IsPlayer && own.TrueForAll(mine => mine.Time >= note.Time + note.Length - 0.01 || note.Time >= mine.Time + mine.Length - 0.01));
        return this with { Notes = [.. own.Concat(others.Select(note => note with { Pitch = note.Pitch + Octave, Singer = "player" })).OrderBy(note => note.Time)] };
    }
}

/// <summary>A tempo that holds from here on; it always begins with a bar.</summary>
internal sealed record TempoMark(double Time, double Bpm, int BeatsPerBar = 4);

/// <param name="Time">Seconds.</param>
/// <param name="Energy">How many notes the band plays a second.</param>
internal sealed record Passage(double Time, double Energy);

/// <param name="Time">Seconds.</param>
/// <param name="Length">Seconds.</param>
/// <param name="Pitch">As in MIDI.</param>
/// <param name="Singer">"player" or "opponent".</param>
internal sealed record SungNote(double Time, double Length, int Pitch, string Singer)
{
    public bool IsPlayer => Singer == "player";
}

using System.Globalization;

namespace SongMaker;

/// <summary>Part of the band.</summary>
/// <param name="Name">Name of the part in grooves.</param>
/// <param name="Sound">What plays it: "gm" and a program, "drum" and a key, or the name of a sound from <see cref="Synths"/>.</param>
/// <param name="Octave">Number of octaves by which the part is moved up.</param>
/// <param name="Level">Loudness in LUFS.</param>
/// <param name="Pan">-1 is left, 1 is right.</param>
/// <param name="ReverbSend">Share of the sound that is sent to the reverb.</param>
/// <param name="Duck">How much the part is ducked at each kick.</param>
internal sealed record Part(string Name, string Sound, int Octave, float Level, float Pan, float ReverbSend, float Duck)
{
    // Programs from this number on are drums and noises, whose pitch doesn't belong to the harmony.
    private const int FirstNoise = 112;

    /// <summary>Program or key. Only parts that the SoundFont plays have one.</summary>
    public int Number => int.Parse(Sound.Split(' ')[1], CultureInfo.InvariantCulture);

    public bool IsDrum => Sound.StartsWith("drum", StringComparison.Ordinal);

    public bool IsOwnSound => !Sound.Contains(' ', StringComparison.Ordinal);

    /// <summary>Whether the part plays chords, so that it must change with them.</summary>
    public bool HasHarmony => IsOwnSound ? Sound is "bass" or "sub" or "saws" or "chip" : !IsDrum && Number < FirstNoise;
}

/// <summary>Note to play. Times are in seconds.</summary>
public readonly record struct Note(double Time, double Length, int Pitch, float Velocity);

/// <summary>Sung note, from which the chart is made.</summary>
internal readonly record struct SungNote(double Time, double Length, int Pitch, string Singer);

/// <summary>Tempo and length of bars that apply from this time on.</summary>
internal readonly record struct TempoMark(double Time, double Bpm, int BeatsPerBar);

/// <summary>Line of the plan. The band begins something new there.</summary>
/// <param name="Time">In seconds.</param>
/// <param name="Groove">What the band plays.</param>
/// <param name="Energy">Number of notes per second that the band plays.</param>
internal readonly record struct Passage(double Time, string Groove, double Energy);

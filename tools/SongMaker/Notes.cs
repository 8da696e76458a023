using System.Globalization;

namespace SongMaker;

/// <summary>A part of the band.</summary>
/// <param name="Name">As grooves write it.</param>
/// <param name="Sound">What plays it: "gm" and a program, "drum" and a key, or one of our own.</param>
/// <param name="Octave">By which it is moved.</param>
/// <param name="Level">Loudness in LUFS.</param>
/// <param name="Pan">-1 is left, 1 is right.</param>
/// <param name="Room">Share of it that rings in the room.</param>
/// <param name="Duck">How far the kick pushes it down.</param>
internal sealed record Part(string Name, string Sound, int Octave, float Level, float Pan, float Room, float Duck)
{
    // From here on come drums and noises, whose pitch means no harmony.
    private const int FirstNoise = 112;

    /// <summary>The program or key, for what the SoundFont plays.</summary>
    public int Number => int.Parse(Sound.Split(' ')[1], CultureInfo.InvariantCulture);

    public bool IsDrum => Sound.StartsWith("drum", StringComparison.Ordinal);

    public bool IsOwnSound => !Sound.Contains(' ', StringComparison.Ordinal);

    /// <summary>It plays chords and must change with them.</summary>
    public bool HasHarmony => IsOwnSound ? Sound is "bass" or "sub" or "saws" or "chip" : !IsDrum && Number < FirstNoise;
}

/// <summary>One note to play; times in seconds.</summary>
public readonly record struct Note(double Time, double Length, int Pitch, float Velocity);

/// <summary>One sung note: what the chart is made from.</summary>
internal readonly record struct SungNote(double Time, double Length, int Pitch, string Singer);

/// <summary>A tempo, or a length of bars, that holds from here on.</summary>
internal readonly record struct TempoMark(double Time, double Bpm, int BeatsPerBar);

/// <summary>A line of the plan: where the band begins something new.</summary>
/// <param name="Time">Seconds.</param>
/// <param name="Groove">What it plays.</param>
/// <param name="Energy">How many notes it plays a second.</param>
internal readonly record struct Passage(double Time, string Groove, double Energy);

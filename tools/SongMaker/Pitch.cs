namespace SongMaker;

/// <summary>Pitches as MIDI numbers: 60 is middle C, and 69 is the A with 440 Hz.</summary>
public static class Pitch
{
    private const string Letters = "C D EF G A B";

    /// <summary>Returns the number of a pitch, such as 61 for "C#4".</summary>
    public static int Parse(string name) => Step(name.TrimEnd("0123456789".ToCharArray())) + (12 * (name[^1] - '0' + 1));

    /// <summary>Returns the number of semitones above C, such as 3 for "Eb".</summary>
    public static int Step(string letters) =>
        Letters.IndexOf(letters[0], StringComparison.Ordinal) + (letters.EndsWith('#') ? 1 : 0) - (letters.Length > 1 && letters.EndsWith('b') ? 1 : 0);

    public static double Hz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);
}

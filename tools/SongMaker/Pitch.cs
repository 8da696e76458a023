namespace SongMaker;

/// <summary>Pitches as in MIDI: 60 is the C in the middle, 69 the A of 440 Hz.</summary>
public static class Pitch
{
    private const string Letters = "C D EF G A B";

    /// <summary>"C#4" is 61.</summary>
    public static int Parse(string name) => Step(name.TrimEnd("0123456789".ToCharArray())) + (12 * (name[^1] - '0' + 1));

    /// <summary>"Eb" is 3 steps above C.</summary>
    public static int Step(string letters) =>
        Letters.IndexOf(letters[0], StringComparison.Ordinal) + (letters.EndsWith('#') ? 1 : 0) - (letters.Length > 1 && letters.EndsWith('b') ? 1 : 0);

    public static double Hz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);
}

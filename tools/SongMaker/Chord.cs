namespace SongMaker;

/// <summary>A chord such as "Em7", "G/B" or "A7sus4".</summary>
/// <param name="Bass">Note of the bass, in semitones above C.</param>
/// <param name="Fifth">Second note of the bass, in semitones above C.</param>
/// <param name="Tones">All tones in semitones above C. The root comes first.</param>
public sealed record Chord(int Bass, int Fifth, int[] Tones)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["+"] = [0, 4, 8],
        ["dim"] = [0, 3, 6],
        ["sus4"] = [0, 5, 7],
        ["add9"] = [0, 2, 4, 7],
        ["madd9"] = [0, 2, 3, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["7sus4"] = [0, 5, 7, 10],
    };

    public static Chord Parse(string name)
    {
        string[] parts = name.Split('/');
        int letters = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1, root = Pitch.Step(name[..letters]);
        int[] kind = Kinds.GetValueOrDefault(parts[0][letters..]) ?? throw new FormatException($"unknown chord {name}");
        int bass = parts.Length > 1 ? Pitch.Step(parts[1]) : root, fifth = root + (kind.Contains(7) ? 7 : 6);

        // If the bass isn't the root, the root is the better second note.
        return new(bass, bass == root ? fifth % 12 : root, [.. kind.Select(tone => (root + tone) % 12)]);
    }

    /// <summary>Returns a tone of the chord, counted upwards from a pitch. 0 is the first one at or above it.</summary>
    public int Up(int lowest, int number)
    {
        int pitch = lowest - 1;
        while (number >= 0)
            if (Tones.Contains(++pitch % 12))
                number--;
        return pitch;
    }

    /// <summary>Returns the first pitch at or above <paramref name="lowest"/> that is this many semitones above a C.</summary>
    public static int From(int lowest, int step) => lowest + ((step - (lowest % 12) + 12) % 12);
}

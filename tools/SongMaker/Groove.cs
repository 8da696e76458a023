namespace SongMaker;

/// <summary>Turns the pattern of a part into notes that follow the chords of some bars.</summary>
internal sealed class Groove
{
    public const int StepsPerBar = 16;

    // Bars with more chords than beats spell out a melody. Held chords below it must not follow.
    private const int MaxChordsPerBar = 4;

    private readonly Chord[][] bars;

    public Groove(IEnumerable<string> chords) =>
        bars = [.. chords.Select(bar => bar.Split(',').Select(Chord.Parse).ToArray())];

    /// <param name="pattern">One letter for each step. It is repeated as often as needed.</param>
    /// <param name="from">First bar.</param>
    /// <param name="to">The bar after the last.</param>
    /// <param name="start">Time in seconds at which the first of all bars begins.</param>
    /// <param name="step">Length of a step in seconds.</param>
    public IEnumerable<Note> Play(Part part, string pattern, int from, int to, double start, double step)
    {
        char At(int s) => s < to * StepsPerBar ? pattern[s % pattern.Length] : '.';

        for (int s = from * StepsPerBar; s < to * StepsPerBar; s++)
        {
            char letter = At(s);
            if (letter is '.' or '=')
                continue;
            int end = s + 1;
            while (At(end) == '=')
                end++;

            // No two hits sound exactly the same.
            float velocity = (letter is 'X' or 'C' or 'P' ? 1f : letter == 'o' ? 0.5f : 0.8f) * (1 - (0.06f * (s * 7 % 3)));
            foreach (var (pitch, first, last) in Hold(part, char.ToLowerInvariant(letter), s, end))
                yield return new(start + (first * step), (last - first == 1 ? 0.9 : last - first - 0.1) * step, pitch, velocity);
        }
    }

    private Chord ChordAt(int step)
    {
        var chords = bars[step / StepsPerBar];
        return chords[step % StepsPerBar * chords.Length / StepsPerBar];
    }

    /// <summary>Returns the tones of a held chord. When the harmony changes below it, only the tones that differ change.</summary>
    private IEnumerable<(int Pitch, int First, int Last)> Hold(Part part, char letter, int start, int end)
    {
        var held = Tones(ChordAt(start), letter).Distinct().ToDictionary(pitch => pitch, _ => start);
        for (int s = start + 1; s < end && part.HasHarmony; s++)
        {
            if (bars[s / StepsPerBar].Length > MaxChordsPerBar)
                continue;
            int[] tones = [.. Tones(ChordAt(s), letter)];
            foreach (var (pitch, first) in held.Where(tone => !tones.Contains(tone.Key)).ToList())
            {
                held.Remove(pitch);
                yield return (pitch, first, s);
            }

            foreach (int pitch in tones)
                held.TryAdd(pitch, s);
        }

        foreach (var (pitch, first) in held)
            yield return (pitch, first, end);
    }

    /// <summary>Returns the pitches that a letter stands for, around the octave above middle C. Parts move them by their own octave.</summary>
    private static IEnumerable<int> Tones(Chord chord, char letter)
    {
        int root = 60 + (chord.Tones[0] > 7 ? chord.Tones[0] - 12 : chord.Tones[0]); // from G#3 to G4
        int Up(int tone) => Chord.From(root, chord.Tones[tone]);
        return letter switch
        {
            '3' => [Up(1)],
            '5' => [Up(2)],
            '7' => [root + 10],
            '8' => [root + 12],
            'p' => [root, Up(2), root + 12],
            'c' => chord.Tones.Select((_, tone) => Up(tone)).Select(pitch => pitch > 67 ? pitch - 12 : pitch), // neighbouring chords stay near each other
            _ => [root], // also drums: x X o
        };
    }
}

/*
 * Turns the text of a tune into timed notes for each player. Load goes through the lines once and
 * keeps the current section. Header lines set properties, band lines add players, groove lines
 * store patterns, and other lines add bars or melodies. The order matters: a player or groove must
 * be read before a line uses it, and a melody belongs to the latest bars above it. Times are
 * counted in beats until Add applies swing and tempo, so the header has to come first.
 */
using System.Globalization;
using SongMaker;

namespace EffectMaker;

/// <summary>Part of a tune: its instrument, its lowest note, and its place in the mix.</summary>
public sealed record Player(string Name, bool IsDrum, int Number, int Lowest, float Level, float Pan, float ReverbSend);

/// <summary>Reads a .tune file: music without singers. The format is explained in README.md.</summary>
public sealed class Tune
{
    private const int StepsPerBar = 16;

    /// <summary>
    /// Patterns by name of groove, then by name of player.
    /// </summary>
    private readonly Dictionary<string, Dictionary<string, string>> grooves = [];
    /// <summary>
    /// Beats of melody that each part has so far over the latest bars. AddBars clears it.
    /// </summary>
    private readonly Dictionary<string, double> written = [];
    /// <summary>
    /// The fixed seed gives the same small inaccuracies each time a file is loaded. An additional
    /// call shifts those of all later notes.
    /// </summary>
    private readonly Random hand = new(1);
    /// <summary>
    /// The beat after the last bar read so far, and the share by which off-beats are late.
    /// </summary>
    private double start, swing;

    public string Title { get; private set; } = "";
    public string Use { get; private set; } = "";
    public double Tempo { get; private set; }
    public double Loudness { get; private set; }
    public bool IsLoop { get; private set; }
    public List<Player> Band { get; } = [];
    public Dictionary<string, List<Note>> Notes { get; } = [];

    /// <summary>
    /// Length up to the end of the last bar, without the ringing of the last notes.
    /// </summary>
    public double Seconds => start * 60 / Tempo;

    public static Tune Load(string path)
    {
        var tune = new Tune();
        string section = "", name = "";
        // Bars in the latest line of accompaniment. AddBars has already moved start past them, so
        // a melody goes back by this many bars.
        int bars = 0;
        foreach (var (number, raw) in File.ReadLines(path).Index())
        {
            // A comment needs a space before its #, so that the sharp in "F#5" survives. The added
            // space lets a comment start in the first column too.
            var line = (" " + raw).Split(" #")[0].Trim();
            if (line == "")
                continue;
            try
            {
                string word = line.Split(' ')[0], rest = line[word.Length..].Trim();
                // "[groove verse]" gives the section "groove" and the name "verse". Outside the
                // header, band and grooves, a line whose first word starts with a player's name is
                // a melody. Otherwise its first word names grooves, so a groove can't share its
                // name with a player.
                if (line[0] == '[')
                    (section, name) = (word.Trim('[', ']'), rest.TrimEnd(']'));
                else if (section == "")
                    tune.ReadHeader(word, rest);
                else if (section == "band")
                    tune.ReadPlayer(word, Words(rest));
                else if (section == "groove")
                    (tune.grooves.TryGetValue(name, out var groove) ? groove : tune.grooves[name] = [])[word] = rest;
                else if (tune.Notes.ContainsKey(word.Split('+')[0]))
                    foreach (string part in word.Split('+'))
                        tune.AddMelody(part, rest, tune.start - bars * 4);
                else
                    bars = tune.AddBars(word.Split('+'), Words(rest));
            }
            catch (Exception e) when (e is not InvalidDataException)
            {
                // Index counts from 0, but editors count lines from 1.
                throw new InvalidDataException($"{path}, line {number + 1}: {e.Message}", e);
            }
        }
        return tune;
    }

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    private void ReadHeader(string key, string value)
    {
        switch (key)
        {
            case "title": Title = value; break;
            case "for": Use = value; break;
            case "tempo": Tempo = Number(value); break;
            case "swing": swing = Number(value); break;
            case "loudness": Loudness = Number(value); break;
            case "end": IsLoop = value == "loop"; break;
            default: throw new FormatException($"unknown key {key}");
        }
    }

    private void ReadPlayer(string name, string[] w)
    {
        // The words are kind, number, lowest note or "-", level, pan and reverb, in this order.
        // Drums can have "-", since Pitches doesn't use their lowest note.
        Band.Add(new Player(
            name,
            IsDrum: w[0] == "drum",
            Number: (int)Number(w[1]),
            Lowest: w[2] == "-" ? 0 : Pitch.Parse(w[2]),
            Level: (float)Number(w[3]),
            Pan: (float)Number(w[4]),
            ReverbSend: (float)Number(w[5])));
        // This entry also makes Load treat lines that start with the name as melodies.
        Notes[name] = [];
    }

    /// <summary>Adds bars of accompaniment. Each has one chord, or two that are separated by a comma.</summary>
    private int AddBars(string[] patterns, string[] bars)
    {
        int steps = bars.Length * StepsPerBar;
        // Finds the chord at a step. In the bar "C,G", step 7 gives 7 * 2 / 16 = 0, so C, and step
        // 8 gives 1, so G.
        string ChordAt(int s)
        {
            var names = bars[s / StepsPerBar].Split(',');
            return names[s % StepsPerBar * names.Length / StepsPerBar];
        }

        foreach (var (part, pattern) in patterns.SelectMany(p => grooves[p]))
        {
            // Fails if the groove names a player that isn't in the band, or is there twice.
            var player = Band.Single(p => p.Name == part);
            // The last sign other than '=', so that a held chord can be struck again with the same
            // letter.
            char letter = '.';
            for (int s = 0; s < steps; s++)
            {
                // A pattern shorter than the line starts over. If the very first sign is '=',
                // ChordAt(-1) rounds to the first chord, so nothing is played.
                char now = pattern[s % pattern.Length];
                // a held chord is played again when the harmony changes
                if (now == '=' && ChordAt(s) == ChordAt(s - 1))
                    continue;
                // A '.' is remembered too, so '=' after silence stays silent even when the chord
                // changes.
                if (now != '=')
                    letter = now;
                if (letter == '.')
                    continue;
                // Length in steps of a quarter beat: "a===" holds for one beat. A note ends at a
                // change of chord, where the loop strikes it again, and at the latest with the
                // bars of this line.
                int held = 1;
                while (s + held < steps && pattern[(s + held) % pattern.Length] == '=' && ChordAt(s + held) == ChordAt(s))
                    held++;
                float loud = char.IsUpper(letter) ? 0.95f : letter == 'o' ? 0.5f : 0.75f;
                // The tones of a chord start 14 ms apart, from the first upwards, like a strum.
                foreach (var (i, pitch) in Pitches(player, Chord.Parse(ChordAt(s)), letter).Index())
                    Add(part, start + s / 4.0, held / 4.0, pitch, loud, i * 0.014);
            }
        }
        // The next bars begin here, and each melody below them starts again at their first beat.
        start += bars.Length * 4;
        written.Clear();
        return bars.Length;
    }

    /// <summary>
    /// Digits follow the bass and fifth of the chord. Letters count its tones upwards from the
    /// player's lowest note: 'a' is the first, 'c' the third. Capitals choose the same tone and are
    /// only louder.
    /// </summary>
    private static IEnumerable<int> Pitches(Player player, Chord chord, char letter) => player.IsDrum ? [player.Number] : letter switch
    {
        'x' or 'X' or 'o' => [player.Lowest],
        '1' => [Chord.From(player.Lowest, chord.Bass)],
        '5' => [Chord.From(player.Lowest, chord.Fifth)],
        '8' => [Chord.From(player.Lowest, chord.Bass) + 12],
        '*' => Enumerable.Range(0, chord.Tones.Length).Select(i => chord.Up(player.Lowest, i)),
        _ => [chord.Up(player.Lowest, char.ToLowerInvariant(letter) - 'a')],
    };

    /// <summary>Adds a melody to the bars before this line. Lengths are in eighths, and "E5>F#5" slides from the first note to the second.</summary>
    private void AddMelody(string part, string line, double from)
    {
        foreach (var bar in line.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            // A second line for the same part goes on where its first one stopped.
            double at = written.GetValueOrDefault(part), end = at + 4;
            foreach (var word in Words(bar))
            {
                var note = word.Split(':');
                var pitches = note[0].Split('>');
                // "E5:3" lasts 1.5 beats, and without a number a note lasts half a beat. A slide
                // takes its 0.12 beats from the main note, so the bar keeps its length.
                double beats = (note.Length > 1 ? Number(note[1]) : 1) / 2, slide = pitches.Length > 1 ? 0.12 : 0;
                if (slide > 0)
                    Add(part, from + at, slide, Pitch.Parse(pitches[0]), 0.6f);
                // A "-" is a rest and only moves the time on. Notes on the first and third beat
                // are a little louder.
                if (pitches[^1] != "-")
                    Add(part, from + at + slide, beats - slide, Pitch.Parse(pitches[^1]), at % 2 == 0 ? 0.88f : 0.8f);
                at += beats;
            }
            // The tolerance lets lengths such as 0.333 add up despite rounding.
            if (Math.Abs(at - end) > 1e-6)
                throw new FormatException($"the bar '{bar.Trim()}' has {(at - end + 4) * 2} eighths, not 8");
            written[part] = at;
        }
    }

    /// <summary>
    /// The beat and length are in beats, but late is in seconds, so a strum is equally fast at any
    /// tempo.
    /// </summary>
    private void Add(string part, double beat, double beats, int pitch, float loud, double late = 0)
    {
        // nobody plays exactly in time or always equally loud
        double time = Swung(beat) * 60 / Tempo + late + 0.004 * hand.NextDouble(), end = Swung(beat + beats) * 60 / Tempo;
        // The gap of 15 ms separates repeated notes, and very short ones still get 50 ms. Loudness
        // varies by up to 6 percent either way.
        Notes[part].Add(new Note(time, Math.Max(0.05, end - time - 0.015), pitch, loud * (float)(0.94 + 0.12 * hand.NextDouble())));
    }

    /// <summary>Delays the second half of every beat a little.</summary>
    private double Swung(double beat)
    {
        // With a swing of 0.2, the middle of a beat moves from 0.5 to 0.6 and 0.75 moves to 0.8.
        // Whole beats stay where they are.
        double whole = Math.Floor(beat), part = beat - whole;
        return whole + (part < 0.5 ? part * (1 + swing) : 0.5 * (1 + swing) + (part - 0.5) * (1 - swing));
    }
}

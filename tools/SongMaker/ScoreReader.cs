/*
 * Builds a Score from text in one pass, line by line. A heading in brackets sets the section, and
 * ReadLine sends each following line to the reader of that section; lines before the first heading
 * are header keys. Parts, grooves and melodies are only stored, while each line of the song
 * section is turned into timed notes at once. Everything a song line names must therefore stand
 * above it, and the beat and bar settings apply only to the lines after them. Score.Length is the
 * running position at which the next passage begins.
 */
using System.Globalization;

namespace SongMaker;

/// <summary>Reads a .song file and the band it names. The format is explained in README.md.</summary>
internal sealed class ScoreReader
{
    private readonly Score score = new();
    private readonly Dictionary<string, Dictionary<string, string>> grooves = [];
    private readonly Dictionary<string, Melody> melodies = [];
    private int stepsPerBeat = 4;
    private int beatsPerBar = 4;

    public static Score Read(string path)
    {
        var reader = new ScoreReader();
        reader.ReadFile(path);
        // Passages add a groove, a fill and cymbals one after the other, so times can be out of
        // order until here. Notes at the same time may change places, because List.Sort isn't
        // stable.
        foreach (var notes in reader.score.Notes.Values)
            notes.Sort((a, b) => a.Time.CompareTo(b.Time));
        reader.score.Sung.Sort((a, b) => a.Time.CompareTo(b.Time));
        return reader.score;
    }

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    private static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private void ReadFile(string path)
    {
        // Local, so a band file read in the middle of a song begins with its own header and leaves
        // the section of the song alone.
        string section = "", name = "";
        foreach (var (number, written) in File.ReadLines(path).Index())
        {
            // A "#" begins a comment only at the start of a line or after a space. In the name of a note it is a sharp.
            string line = (" " + written).Split(" #")[0].Trim();
            // Blank lines and pure comments end up empty, and line[0] below would fail on them.
            if (line.Length == 0)
                continue;
            try
            {
                // "[groove dusk]" gives the section "groove" and the name "dusk"; "[song]" gives
                // an empty name.
                if (line[0] == '[')
                    (section, name) = line.Trim('[', ']').Split(' ') is [var kind, var called] ? (kind, called) : (line.Trim('[', ']'), "");
                else
                    ReadLine(section, name, line, path);
            }
            catch (Exception wrong) when (wrong is not InvalidDataException)
            {
                // An InvalidDataException passes the filter above unchanged, so an error in a band
                // file keeps the path and line of that file. The index counts from 0, hence the 1.
                throw new InvalidDataException($"{path}, line {number + 1}: {wrong.Message}", wrong);
            }
        }
    }

    private void ReadLine(string section, string name, string line, string path)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (section)
        {
            case "":
                ReadHeader(words[0], line[words[0].Length..].Trim(), path);
                break;
            case "band":
                ReadPart(words);
                break;
            case "groove":
                if (!grooves.TryGetValue(name, out var groove))
                    grooves[name] = groove = [];
                groove[words[0]] = words[1];
                break;
            case "melody":
                // A melody is a single line. Another line under the same heading replaces it.
                melodies[name] = Melody.Parse(line);
                break;
            case "song" when words[0] == "bar":
                beatsPerBar = Whole(words[1]);
                break;
            case "song":
                AddBars(words);
                break;
            default:
                throw new FormatException($"unknown section {section}");
        }
    }

    private void ReadHeader(string key, string value, string path)
    {
        switch (key)
        {
            case "title":
                score.Title = value;
                break;
            case "id":
                score.Id = value;
                break;
            case "melody-by":
                score.MelodyBy = value;
                break;
            case "opponent":
                score.Opponent = value;
                break;
            case "beat":
                stepsPerBeat = Whole(value);
                break;
            case "room":
                score.VoiceDucking = Whole(value);
                break;
            case "second":
                score.OpponentDucking = Whole(value);
                break;
            case "band":
                // The path is relative to the file that names it. The band goes into the same
                // score and grooves as the song.
                ReadFile(Path.Combine(Path.GetDirectoryName(path)!, value));
                break;
            default:
                throw new FormatException($"unknown key {key}");
        }
    }

    private void ReadPart(string[] words)
    {
        // The sound takes two words after "gm" or "drum", otherwise one. Five numbers have to
        // follow it.
        int values = words[1] is "gm" or "drum" ? 3 : 2;
        double[] numbers = [.. words[values..].Select(Number)];
        score.Parts.Add(new(
            Name: words[0],
            Sound: string.Join(' ', words[1..values]),
            Octave: (int)numbers[0],
            Level: (float)numbers[1],
            Pan: (float)numbers[2],
            ReverbSend: (float)numbers[3],
            Duck: (float)numbers[4]));
        score.Notes[words[0]] = [];
    }

    /// <summary>Reads one line of the plan: number of bars, tempo, groove, fill, chords, and then singers with their melodies.</summary>
    private void AddBars(string[] words)
    {
        int bars = Whole(words[0]);
        // At 120 bpm and 4 steps per beat, a step lasts 60 / 120 / 4 = 0.125 s.
        double bpm = Number(words[1]), step = 60 / bpm / stepsPerBeat, start = score.Length;
        // A mark is added only for the first passage or when the tempo or bar changes. The count
        // is checked first because [^1] fails on an empty list.
        if (score.Tempos.Count == 0 || score.Tempos[^1] is var now && (now.Bpm != bpm || now.BeatsPerBar != beatsPerBar))
            score.Tempos.Add(new(start, bpm, beatsPerBar));

        // One word for each bar. With 4 bars, these are words 4 to 7, and the singers begin at
        // word 8.
        var chords = new Groove(words[4..(4 + bars)]);
        bool hasFill = words[3] != "-";
        // A fill replaces the groove in the last bar: of 4 bars, the groove plays 0 to 2 and the
        // fill plays 3.
        AddGroove(chords, words[2], 0, hasFill ? bars - 1 : bars, start, step);
        if (hasFill)
            AddGroove(chords, words[3], bars - 1, bars, start, step);
        if (start > 0 && bars >= 4)
            score.Notes["crash"].Add(new(start, 2, 0, 0.8f)); // a cymbal marks the start of every long passage

        // Each round takes a singer, a melody and, if the next word begins with a digit, the part
        // of the melody to sing. The name of a singer therefore can't begin with a digit.
        for (int i = 4 + bars; i < words.Length;)
        {
            string singer = words[i++];
            var melody = melodies[words[i++]];
            if (i < words.Length && char.IsDigit(words[i][0]))
                melody = melody.Take(words[i++]);
            score.Sung.AddRange(melody.Sing(singer, start, step));
        }

        // Moved on before the density is worked out, so that Length - start is the duration of
        // this passage. 96 notes of the band in 8 s give 12 per second; sung notes aren't counted.
        score.Length += bars * Groove.StepsPerBar * step;
        int played = score.Notes.Values.Sum(notes => notes.Count(note => note.Time >= start));
        score.Passages.Add(new(start, words[2].Split('@')[0], played / (score.Length - start)));
    }

    /// <param name="chords">Chords to which the groove is played.</param>
    /// <param name="name">Name of the groove. "dusk@3" begins with its third bar.</param>
    /// <param name="from">First bar.</param>
    /// <param name="to">The bar after the last.</param>
    /// <param name="start">Time in seconds at which the first of all bars begins.</param>
    /// <param name="step">Length of a step in seconds.</param>
    private void AddGroove(Groove chords, string name, int from, int to, double start, double step)
    {
        if (name == "-")
            return;
        string[] words = name.Split('@');
        int skipped = words.Length > 1 ? (Whole(words[1]) - 1) * Groove.StepsPerBar : 0;
        foreach (var (part, pattern) in grooves[words[0]])
        {
            // The pattern is rotated, not cut, so it keeps its length when repeated: "abcd" from 1
            // becomes "bcda". The remainder lets a short pattern begin at a later bar than it has.
            int first = skipped % pattern.Length;
            score.Notes[part].AddRange(chords.Play(score.Parts.Find(p => p.Name == part)!, pattern[first..] + pattern[..first], from, to, start, step));
        }
    }
}

using System.Globalization;

namespace SongMaker;

/// <summary>Melody as it is written in a score, bar by bar, at the pitch of the player.</summary>
internal sealed class Melody
{
    private const int EighthsPerBar = 8;
    private const int StepsPerEighth = 2;
    private const int Rest = 0;
    private const int Octave = 12;

    private readonly (int Eighths, int Pitch)[][] bars;

    private Melody((int Eighths, int Pitch)[][] bars) => this.bars = bars;

    /// <summary>Reads a melody such as "A4:3 B4 - | C5:4". Lengths are in eighths.</summary>
    public static Melody Parse(string line) => new([.. line.Split('|').Select(ReadBar)]);

    /// <summary>Returns some of the bars: "2-3" is the second and the third one.</summary>
    public Melody Take(string range)
    {
        int[] ends = [.. range.Split('-').Select(end => int.Parse(end, CultureInfo.InvariantCulture))];
        return new(bars[(ends[0] - 1)..ends[1]]);
    }

    /// <summary>Returns the notes of a singer. The opponent sings an octave lower than written.</summary>
    public IEnumerable<SungNote> Sing(string singer, double start, double step)
    {
        int steps = 0;
        foreach (var (eighths, pitch) in bars.SelectMany(bar => bar))
        {
            if (pitch != Rest)
                yield return new(start + (steps * step), eighths * StepsPerEighth * step, pitch - (singer == "opponent" ? Octave : 0), singer);
            steps += eighths * StepsPerEighth;
        }
    }

    private static (int Eighths, int Pitch)[] ReadBar(string bar)
    {
        (int Eighths, int Pitch)[] notes = [.. bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadNote)];
        int length = notes.Sum(note => note.Eighths);
        return length == EighthsPerBar ? notes : throw new FormatException($"the bar '{bar.Trim()}' has {length} eighths, not {EighthsPerBar}");
    }

    private static (int Eighths, int Pitch) ReadNote(string note)
    {
        string[] parts = note.Split(':');
        return (parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 1, parts[0] == "-" ? Rest : Pitch.Parse(parts[0]));
    }
}

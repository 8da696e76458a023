namespace ChartMaker;

/// <summary>Chooses the lanes of notes, so that higher notes lie further right and two thumbs can play them all.</summary>
internal sealed class LanePicker(Difficulty difficulty)
{
    public const int Lanes = 4;

    private const int Kept = 48;
    private const double LeaveOut = 40;
    private const double Boredom = 4;
    private const double PhraseEnds = 0.7;
    private const double LongestBreath = 1.2;   // seconds between notes of the same phrase; easy charts leave out so much that a shorter time would separate most notes
    private const int LongestRun = 4;
    private const int LongestTrill = 8;
    private const int LongestFinalTrill = 12;

    // The thumbs take turns.
    private static readonly int[] Roll = [0, 2, 1, 3];

    /// <summary>The best ways found so far to play all notes up to the current one.</summary>
    private List<Way> ways = [new(null, null, 0, null, null, 0, 0)];

    public List<ChartNote> Pick(List<ChartNote> notes)
    {
        var places = FindPlaces(notes);
        for (int i = 0; i < notes.Count; i++)
            ways = [.. ways.SelectMany(way => Continue(way, notes[i], places[i])).OrderBy(way => way.Cost).Take(Kept)];

        var chosen = new List<ChartNote>();
        for (var way = ways[0]; way is not null; way = way.Before)
            if (way.Last is { } note)
                chosen.Add(note);
        chosen.Reverse();
        SpreadFinale(chosen);
        return chosen;
    }

    /// <summary>Spreads a long trill at the end of a song from two lanes to all four.</summary>
    private static void SpreadFinale(List<ChartNote> notes)
    {
        var used = new HashSet<int>();
        int first = notes.Count;
        while (first > 0 && (notes[first - 1].Hold == 0 || first == notes.Count) && (used.Count < 2 || used.Contains(notes[first - 1].Lane)))
            used.Add(notes[--first].Lane);
        for (int i = first; i < notes.Count && notes.Count - first > LongestFinalTrill; i++)
            notes[i] = notes[i] with { Lane = Roll[(i - first) % Lanes] };
    }

    private IEnumerable<Way> Continue(Way way, ChartNote note, double place)
    {
        for (int lane = 0; lane < Lanes; lane++)
        {
            bool isLeft = lane < Lanes / 2;
            var placed = note with { Lane = lane };
            if (!CanFollow(isLeft ? way.Left : way.Right, placed))
                continue;

            // Singers may repeat a pitch for bars, or alternate between two pitches. That is boring to play.
            int run = way.Last?.Lane == lane ? way.Run + 1 : 1;
            int trill = run == 1 && way.Before?.Last?.Lane == lane ? way.Trill + 1 : 2;
            double cost = way.Cost + Strangeness(way.Last, placed, place) + (run > LongestRun || trill > LongestTrill ? Boredom : 0);
            yield return new(way, placed, cost, isLeft ? placed : way.Left, isLeft ? way.Right : placed, run, trill);
        }

        yield return way with { Cost = way.Cost + LeaveOut };
    }

    private bool CanFollow(ChartNote? before, ChartNote note)
    {
        if (before is null)
            return true;
        double pause = before.Lane == note.Lane ? difficulty.SameLane : difficulty.OtherLane;
        return note.Time - before.Time >= pause - 0.001 && (before.Hold == 0 || note.Time - before.End >= Math.Min(pause, 0.12) - 0.001);
    }

    /// <summary>Returns how badly a lane fits the melody.</summary>
    private static double Strangeness(ChartNote? before, ChartNote note, double place)
    {
        double cost = 0.6 * (note.Lane - place) * (note.Lane - place);
        if (before is not null && note.Time - before.Time < PhraseEnds)
        {
            int rise = Math.Sign(note.Pitch - before.Pitch), step = Math.Sign(note.Lane - before.Lane);
            cost += rise == step ? 0 : rise == -step ? 3 : 2;
        }

        return cost;
    }

    /// <summary>Returns the best lane for each note by its pitch within the phrase, so that all lanes are used.</summary>
    private static double[] FindPlaces(List<ChartNote> notes)
    {
        double[] places = new double[notes.Count];
        for (int first = 0, end; first < notes.Count; first = end)
        {
            for (end = first + 1; end < notes.Count && notes[end].Time - notes[end - 1].End < LongestBreath;)
                end++;
            var phrase = notes[first..end];
            for (int i = first; i < end; i++)
            {
                double below = phrase.Count(note => note.Pitch < notes[i].Pitch) + (phrase.Count(note => note.Pitch == notes[i].Pitch) / 2.0);
                places[i] = (Lanes * below / phrase.Count) - 0.5;
            }
        }

        return places;
    }

    /// <param name="Before">The way up to the note before.</param>
    /// <param name="Last">The note played last.</param>
    /// <param name="Cost">Sum of everything that makes this way look or feel odd.</param>
    /// <param name="Left">The last note of the left thumb, which has the lower lanes.</param>
    /// <param name="Right">The last note of the right thumb.</param>
    /// <param name="Run">Number of notes in a row that lie in the same lane as the last one.</param>
    /// <param name="Trill">Number of notes in a row that alternate between the same two lanes.</param>
    private sealed record Way(Way? Before, ChartNote? Last, double Cost, ChartNote? Left, ChartNote? Right, int Run, int Trill);
}

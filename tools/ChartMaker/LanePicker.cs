namespace ChartMaker;

/// <summary>Chooses the lanes of notes by a beam search, so that higher notes lie further right and two thumbs can play them all.</summary>
internal sealed class LanePicker(Difficulty difficulty)
{
    public const int Lanes = 4;

    private const int BeamWidth = 48;
    private const double SkipCost = 40;
    private const double RepetitionCost = 4;
    private const double PhraseEnds = 0.7;
    // Seconds between notes of the same phrase. Easy charts leave out so much that a shorter time would separate most notes.
    private const double LongestBreath = 1.2;
    private const int LongestRun = 4;
    private const int LongestTrill = 8;
    private const int LongestFinalTrill = 12;

    // The thumbs take turns.
    private static readonly int[] Roll = [0, 2, 1, 3];

    /// <summary>The best solutions so far for all notes up to the current one.</summary>
    private List<Candidate> beam = [new(null, null, 0, null, null, 0, 0)];

    public List<ChartNote> Pick(List<ChartNote> notes)
    {
        var places = FindPlaces(notes);
        for (int i = 0; i < notes.Count; i++)
            beam = [.. beam.SelectMany(candidate => Expand(candidate, notes[i], places[i])).OrderBy(candidate => candidate.Cost).Take(BeamWidth)];

        var chosen = new List<ChartNote>();
        for (var candidate = beam[0]; candidate is not null; candidate = candidate.Before)
            if (candidate.Last is { } note)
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

    private IEnumerable<Candidate> Expand(Candidate candidate, ChartNote note, double place)
    {
        for (int lane = 0; lane < Lanes; lane++)
        {
            bool isLeft = lane < Lanes / 2;
            var placed = note with { Lane = lane };
            if (!CanFollow(isLeft ? candidate.Left : candidate.Right, placed))
                continue;

            // Singers may repeat a pitch for bars, or alternate between two pitches. That is boring to play.
            int run = candidate.Last?.Lane == lane ? candidate.Run + 1 : 1;
            int trill = run == 1 && candidate.Before?.Last?.Lane == lane ? candidate.Trill + 1 : 2;
            double cost = candidate.Cost + MelodyCost(candidate.Last, placed, place) + (run > LongestRun || trill > LongestTrill ? RepetitionCost : 0);
            yield return new(candidate, placed, cost, isLeft ? placed : candidate.Left, isLeft ? candidate.Right : placed, run, trill);
        }

        yield return candidate with { Cost = candidate.Cost + SkipCost };
    }

    private bool CanFollow(ChartNote? before, ChartNote note)
    {
        if (before is null)
            return true;
        double pause = before.Lane == note.Lane ? difficulty.SameLane : difficulty.OtherLane;
        return note.Time - before.Time >= pause - 0.001 && (before.Hold == 0 || note.Time - before.End >= Math.Min(pause, 0.12) - 0.001);
    }

    /// <summary>Returns the cost of a lane that doesn't fit the melody.</summary>
    private static double MelodyCost(ChartNote? before, ChartNote note, double place)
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

    /// <param name="Before">The solution up to the note before.</param>
    /// <param name="Last">The note played last.</param>
    /// <param name="Cost">Sum of everything that makes this solution look or feel odd.</param>
    /// <param name="Left">The last note of the left thumb, which has the lower lanes.</param>
    /// <param name="Right">The last note of the right thumb.</param>
    /// <param name="Run">Number of notes in a row that lie in the same lane as the last one.</param>
    /// <param name="Trill">Number of notes in a row that alternate between the same two lanes.</param>
    private sealed record Candidate(Candidate? Before, ChartNote? Last, double Cost, ChartNote? Left, ChartNote? Right, int Run, int Trill);
}

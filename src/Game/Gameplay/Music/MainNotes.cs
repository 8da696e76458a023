using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

/// <summary>Finds the main notes. Of notes that are hit together, it is the one that ends last.</summary>
internal sealed class MainNotes
{
    // Reused, because notes are also prepared in the middle of a song, where nothing should be allocated.
    private readonly Dictionary<(bool IsPlayer, string Tag), TagGroup> groups = [];

    /// <param name="notes">Sorted by start time. All of them must count as main notes at first.</param>
    /// <param name="window">Largest distance in seconds between notes that are hit together.</param>
    public void Mark(List<BoxBaseData> notes, float window)
    {
        foreach (var group in groups.Values)
            group.Clear();
        foreach (var note in notes)
        {
            var key = (note.mustHitSection, note.note_tag);
            if (!groups.TryGetValue(key, out var group))
                groups[key] = group = new();
            if (!note.isSkip)
                group.Notes.Add(note);
        }

        foreach (var note in notes)
            if (note.isMainNote)
                groups[(note.mustHitSection, note.note_tag)].MarkAround(note, window);
    }

    /// <summary>Notes of one side that have the same tag. A monotonic queue finds the maximum of the sliding window in linear time.</summary>
    private sealed class TagGroup
    {
        public readonly List<BoxBaseData> Notes = [];

        // The queue: notes that may still turn out to end last, in descending order of their ends.
        private readonly List<BoxBaseData> candidates = [];
        private int first, next;
        private BoxBaseData? main;

        public void Clear()
        {
            Notes.Clear();
            candidates.Clear();
            (first, next, main) = (0, 0, null);
        }

        public void MarkAround(BoxBaseData note, float window)
        {
            for (; next < Notes.Count && Notes[next].start_time <= note.start_time + window; next++)
            {
                Notes[next].isMainNote = false;
                while (candidates.Count > first && candidates[^1].end_time < Notes[next].end_time)
                    candidates.RemoveAt(candidates.Count - 1);
                candidates.Add(Notes[next]);
            }

            while (first < candidates.Count && candidates[first].start_time < note.start_time - window)
                first++;
            if (first == candidates.Count)
                return;
            if (main?.start_time >= note.start_time - window)
                main.isMainNote = false;
            main = candidates[first];
            main.isMainNote = true;
        }
    }
}

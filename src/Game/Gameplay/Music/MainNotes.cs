using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

/// <summary>Finds the main notes. Of notes that are hit together, it is the one that ends last.</summary>
internal sealed class MainNotes
{
    // Reused, because notes are also prepared in the middle of a song, where nothing should be allocated.
    private readonly Dictionary<(bool IsPlayer, string Tag), Kind> kinds = [];

    /// <param name="notes">Sorted by start time. All of them must count as main notes at first.</param>
    /// <param name="window">Largest distance in seconds between notes that are hit together.</param>
    public void Mark(List<BoxBaseData> notes, float window)
    {
        foreach (var kind in kinds.Values)
            kind.Clear();
        foreach (var note in notes)
        {
            var key = (note.mustHitSection, note.note_tag);
            if (!kinds.TryGetValue(key, out var kind))
                kinds[key] = kind = new();
            if (!note.isSkip)
                kind.Notes.Add(note);
        }

        foreach (var note in notes)
            if (note.isMainNote)
                kinds[(note.mustHitSection, note.note_tag)].MarkAround(note, window);
    }

    /// <summary>Notes of one side that have the same tag. Each note is visited only once, even if many lie at the same moment.</summary>
    private sealed class Kind
    {
        public readonly List<BoxBaseData> Notes = [];

        // Notes that may still turn out to end last. None of them ends before those behind it.
        private readonly List<BoxBaseData> longest = [];
        private int first, next;
        private BoxBaseData? main;

        public void Clear()
        {
            Notes.Clear();
            longest.Clear();
            (first, next, main) = (0, 0, null);
        }

        public void MarkAround(BoxBaseData note, float window)
        {
            for (; next < Notes.Count && Notes[next].start_time <= note.start_time + window; next++)
            {
                Notes[next].isMainNote = false;
                while (longest.Count > first && longest[^1].end_time < Notes[next].end_time)
                    longest.RemoveAt(longest.Count - 1);
                longest.Add(Notes[next]);
            }

            while (first < longest.Count && longest[first].start_time < note.start_time - window)
                first++;
            if (first == longest.Count)
                return;
            if (main?.start_time >= note.start_time - window)
                main.isMainNote = false;
            main = longest[first];
            main.isMainNote = true;
        }
    }
}

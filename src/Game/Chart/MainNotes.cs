namespace LanternBeat.Chart;

/// <summary>Of notes hit together, the one that ends last stands for all.</summary>
internal sealed class MainNotes
{
    // Kept, since notes are prepared again in the middle of a song.
    private readonly Dictionary<(bool IsPlayer, string Tag), Kind> kinds = [];

    /// <param name="notes">By start time, all of them main notes.</param>
    /// <param name="window">Seconds between notes that count as one hit.</param>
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

    /// <summary>Notes that can be hit together. Each is looked at once, however many there are at one moment.</summary>
    private sealed class Kind
    {
        public readonly List<BoxBaseData> Notes = [];

        // Those that may yet be the longest around a note: each ends later than all behind it.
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

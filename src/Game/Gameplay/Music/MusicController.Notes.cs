using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

// Hands out the notes of the chart, one after the other.
public partial class MusicController
{
    /// <summary>Index of the next note to hand out.</summary>
    public int currentNoteIndex { get; protected set; }

    private List<BoxBaseData> Notes => levelData.boxes;

    /// <summary>Returns the next note that is due, or null. Call it until it returns null.</summary>
    public virtual BoxBaseData? GetNextNote(float time)
    {
        if (currentNoteIndex >= Notes.Count || Notes[currentNoteIndex] is not { isGenerate: false } note || time < note.start_time)
            return null;
        note.isGenerate = true;
        currentNoteIndex++;
        return note;
    }

    /// <summary>Skips all notes that start up to a time.</summary>
    public virtual void SkipNoteToTime(float time)
    {
        while (currentNoteIndex < Notes.Count && Notes[currentNoteIndex].start_time <= time)
            Notes[currentNoteIndex++].isGenerate = true;
    }

    /// <summary>Continues with the first note after a time, which may lie before the current one.</summary>
    public virtual void DebugSeekNoteToTime(float time)
    {
        currentNoteIndex = 0;
        foreach (var note in Notes)
            if (note.isGenerate = note.start_time <= time)
                currentNoteIndex++;
    }

    /// <summary>Returns the first note after a time, or null.</summary>
    /// <param name="time">Seconds in the chart.</param>
    /// <param name="side">0 for any side, 1 for the opponent's, 2 for the player's.</param>
    public BoxBaseData? GetNoteByTime(float time, int side) =>
        Notes.Find(note => note.start_time > time && (side == 0 || side == (note.mustHitSection ? 2 : 1)));

    /// <summary>Finds the next note of a side and returns the first note of the other side after it, or null.</summary>
    public BoxBaseData? GetNextNoteSwap(float time, int side) =>
        GetNoteByTime(time, side) is { } next ? GetNoteByTime(next.start_time, next.mustHitSection ? 1 : 2) : null;

    /// <summary>Returns how many notes with a tag are on the field at the same time, at most, and one to spare.</summary>
    /// <param name="tag">Empty for ordinary notes.</param>
    /// <param name="longNoteFilter">1 for holds, 0 for taps, -1 for both.</param>
    /// <param name="gap">Seconds that a note stays on the field.</param>
    public int GetMaxNoteByTag(string tag, int longNoteFilter, float gap)
    {
        var kept = Notes.FindAll(note => note.note_tag == tag && (longNoteFilter == -1 || longNoteFilter == (note.IsLongNote ? 1 : 0)));
        int most = 0;
        for (int i = 0; i < kept.Count; i++)
        {
            int next = i + 1, end = kept.Count;
            while (next < end)   // halves the rest each time: a downloaded chart may have a million notes in one moment
            {
                int middle = (next + end) / 2;
                if (kept[middle].start_time - kept[i].end_time < gap)
                    next = middle + 1;
                else
                    end = middle;
            }

            most = Math.Max(most, next - i);
        }

        return Math.Max(2, most + 1);
    }
}

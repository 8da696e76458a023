using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

// The place in the chart up to which notes have been handed out.
public partial class MusicController
{
    /// <summary>The next note to hand out.</summary>
    public int currentNoteIndex { get; protected set; }

    private List<BoxBaseData> Notes => levelData.boxes;

    /// <summary>The next note if it has come due. To be asked until there is none.</summary>
    public virtual BoxBaseData? GetNextNote(float time)
    {
        if (currentNoteIndex >= Notes.Count || Notes[currentNoteIndex] is not { isGenerate: false } note || time < note.start_time)
            return null;
        note.isGenerate = true;
        currentNoteIndex++;
        return note;
    }

    /// <summary>Leaves out what starts up to a time.</summary>
    public virtual void SkipNoteToTime(float time)
    {
        while (currentNoteIndex < Notes.Count && Notes[currentNoteIndex].start_time <= time)
            Notes[currentNoteIndex++].isGenerate = true;
    }

    /// <summary>As if the song had just reached a time, also an earlier one.</summary>
    public virtual void DebugSeekNoteToTime(float time)
    {
        currentNoteIndex = 0;
        foreach (var note in Notes)
            if (note.isGenerate = note.start_time <= time)
                currentNoteIndex++;
    }

    /// <summary>The first note after a time.</summary>
    /// <param name="time">In seconds.</param>
    /// <param name="side">0 for any, 1 for the opponent's, 2 for the player's.</param>
    public BoxBaseData? GetNoteByTime(float time, int side) =>
        Notes.Find(note => note.start_time > time && (side == 0 || side == (note.mustHitSection ? 2 : 1)));

    /// <summary>After the next note of a side, the next of the other.</summary>
    public BoxBaseData? GetNextNoteSwap(float time, int side) =>
        GetNoteByTime(time, side) is { } next ? GetNoteByTime(next.start_time, next.mustHitSection ? 1 : 2) : null;

    /// <summary>How many notes of a tag are on the field at the same time, at most.</summary>
    /// <param name="tag">Empty for usual notes.</param>
    /// <param name="longNoteFilter">1 for holds, 0 for taps, -1 for both.</param>
    /// <param name="gap">Seconds that a note stays.</param>
    public int GetMaxNoteByTag(string tag, int longNoteFilter, float gap)
    {
        var kept = Notes.FindAll(note => note.note_tag == tag && (longNoteFilter == -1 || longNoteFilter == (note.IsLongNote ? 1 : 0)));
        int most = 0;
        for (int i = 0; i < kept.Count; i++)
        {
            int next = i + 1;
            while (next < kept.Count && kept[next].start_time - kept[i].end_time < gap)
                next++;
            most = Math.Max(most, next - i);
        }

        return Math.Max(2, most + 1);
    }
}

using LanternBeat.Chart;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Finds the notes of a player that nobody could hit apart from those before them. To be asked in their order.</summary>
internal sealed class NoteGaps
{
    private const float LongAgo = -10;

    // Of the last note that was taken in each lane, in seconds.
    private readonly float[] starts = new float[4], ends = new float[4];
    private readonly Dictionary<string, float> specialStarts = [];
    private float lastStart;

    public NoteGaps() => Forget();

    /// <param name="note">The next one.</param>
    /// <param name="isSpecial">It has looks of its own, and keeps away only from its like.</param>
    /// <param name="least">Seconds between two notes.</param>
    /// <param name="leastOfSpecial">Seconds between two of its tag.</param>
    /// <returns>False if it has to be left out.</returns>
    public bool Take(BoxBaseData note, bool isSpecial, float least, float leastOfSpecial)
    {
        int lane = note.note_id % 4;
        bool isTooNear = note.start_time == starts[lane] || (isSpecial
            ? specialStarts.TryGetValue(note.note_tag, out float last) && note.start_time - last < leastOfSpecial
            : note.start_time - starts[lane] < GameConfig.TIME_BETWEEN_2_NOTE_CAN_IGNORE || note.end_time < ends[lane] || note.start_time - lastStart < least);
        if (isTooNear)
            return false;
        (starts[lane], ends[lane], lastStart) = (note.start_time, note.end_time, note.start_time);
        if (isSpecial)
            specialStarts[note.note_tag] = note.start_time;
        return true;
    }

    public void Forget()
    {
        Array.Fill(starts, LongAgo);
        Array.Fill(ends, LongAgo);
        lastStart = LongAgo;
        specialStarts.Clear();
    }
}

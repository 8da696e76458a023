using LanternBeat.Chart;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>
/// Finds notes that are too close to earlier ones of the same player to be hit separately. Notes must be passed in the order of
/// the chart.
/// </summary>
internal sealed class NoteGaps
{
    private const float LongAgo = -10;

    // Times of the last accepted note in each lane, in seconds.
    private readonly float[] starts = new float[4], ends = new float[4];
    private readonly Dictionary<string, float> specialStarts = [];
    private float lastStart;

    public NoteGaps() => Forget();

    /// <param name="isSpecial">Whether the note has looks of its own. It then only has to keep its distance from notes with the same tag.</param>
    /// <param name="least">Minimum seconds between two notes.</param>
    /// <param name="leastOfSpecial">Minimum seconds between two special notes with the same tag.</param>
    /// <returns>False if the note must be left out.</returns>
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

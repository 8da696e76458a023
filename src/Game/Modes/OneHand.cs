using LanternBeat.Chart;

namespace LanternBeat.Modes;

/// <summary>
/// Chooses the notes that one hand can play in a chart made for four fingers. None of them starts during a hold or less than
/// <see cref="Gap"/> after the note before it: chords and double runs lose their second notes, triplets stay whole.
/// </summary>
public static class OneHand
{
    /// <summary>Least time from one note to the next, in seconds. Just short enough for the triplets of fast songs.</summary>
    public const float Gap = 0.14f;

    private const float Rounding = 0.001f;   // charts store whole milliseconds

    /// <summary>Sets <see cref="BoxBaseData.isSkip"/> of every note. This replaces the choice that was made for four fingers.</summary>
    /// <param name="notes">Notes of both sides, sorted by start time.</param>
    public static void Choose(IReadOnlyList<BoxBaseData> notes)
    {
        float ownFree = float.MinValue, otherFree = float.MinValue;   // when the hand of each side is free again
        foreach (var note in notes)
        {
            ref float free = ref note.mustHitSection ? ref ownFree : ref otherFree;
            note.isSkip = note.note_id < 0 || note.start_time < free - Rounding;
            if (!note.isSkip)
                free = Math.Max(note.start_time + Gap, note.end_time);
        }
    }
}

using LanternBeat.Chart;

namespace LanternBeat.Modes;

/// <summary>
/// What one hand can play of a chart that was made for four fingers. Nothing begins during a hold or within
/// <see cref="Gap"/> of the note before; chords and double runs lose their second notes, triplets stay whole.
/// </summary>
public static class OneHand
{
    /// <summary>Seconds. The triplets of fast songs are a little wider.</summary>
    public const float Gap = 0.14f;

    private const float Rounding = 0.001f;   // charts count whole milliseconds

    /// <summary>Marks every note as one to play or to leave out, whatever was joined for players with four fingers.</summary>
    /// <param name="notes">Of both sides, by start time.</param>
    public static void Choose(IReadOnlyList<BoxBaseData> notes)
    {
        float ownFree = float.MinValue, otherFree = float.MinValue;   // when the hand of each side has time again
        foreach (var note in notes)
        {
            ref float free = ref note.mustHitSection ? ref ownFree : ref otherFree;
            note.isSkip = note.note_id < 0 || note.start_time < free - Rounding;
            if (!note.isSkip)
                free = Math.Max(note.start_time + Gap, note.end_time);
        }
    }
}

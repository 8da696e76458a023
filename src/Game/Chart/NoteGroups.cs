namespace LanternBeat.Chart;

/// <summary>Finds out how the notes of a chart belong together. All lists are by start time.</summary>
internal static class NoteGroups
{
    private const int LanesPerSide = 4;

    /// <summary>Counts a side's runs of notes without a long pause.</summary>
    /// <param name="notes">Of both sides.</param>
    /// <param name="isPlayer">Which side.</param>
    /// <param name="pause">Seconds.</param>
    public static void CountTurns(List<BoxBaseData> notes, bool isPlayer, float pause)
    {
        BoxBaseData? before = null;
        for (int i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            if (note.mustHitSection != isPlayer)
                continue;
            bool isNewTurn = before is not null && note.start_time - before.start_time > pause;
            note.turnIndex = before is null ? 0 : before.turnIndex + (isNewTurn ? 1 : 0);
            if (before is not null)
                before.isLastNoteOfTurn = isNewTurn;
            before = note;
        }

        if (before is not null)
            before.isLastNoteOfTurn = true;
    }

    /// <summary>Lets earlier notes lie over later ones where they touch on the screen.</summary>
    /// <param name="notes">The notes as read.</param>
    /// <param name="played">Their copies in the play, in the same order.</param>
    /// <param name="distance">Seconds between notes that just touch.</param>
    public static void FindDrawingOrder(List<BoxBaseData> notes, List<BoxBaseData> played, float distance)
    {
        Span<(float Next, int Order)> lanes = stackalloc (float, int)[2 * LanesPerSide];
        lanes.Fill((float.PositiveInfinity, 0));
        for (int i = notes.Count - 1; i > 0; i--)
        {
            var note = notes[i];
            if (note.isSkip || note.note_id < 0)
                continue;
            ref var lane = ref lanes[(note.note_id % LanesPerSide) + (note.mustHitSection ? LanesPerSide : 0)];
            lane = (note.start_time, lane.Next - note.start_time < distance ? lane.Order + 1 : 0);
            note.offsetSortingOrder = played[i].offsetSortingOrder = lane.Order;
        }
    }
}

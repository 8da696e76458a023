namespace LanternBeat.Chart;

/// <summary>Works out how the notes of a chart belong together. All lists must be sorted by start time.</summary>
internal static class NoteGroups
{
    private const int LanesPerSide = 4;

    /// <summary>Numbers the turns of one side. A turn is a run of notes without a long pause.</summary>
    /// <param name="notes">Notes of both sides.</param>
    /// <param name="isPlayer">Whether the turns of the player's side are numbered.</param>
    /// <param name="pause">Seconds between two notes after which a new turn begins.</param>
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

    /// <summary>Sets the drawing order, so that earlier notes lie over later ones where they overlap.</summary>
    /// <param name="notes">Notes as read from the file.</param>
    /// <param name="played">Their copies for the play, in the same order.</param>
    /// <param name="distance">Seconds between two notes that just touch on the screen.</param>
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

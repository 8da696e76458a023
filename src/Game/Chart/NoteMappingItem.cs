namespace LanternBeat.Chart;

/// <summary>Rule that changes the notes it matches.</summary>
public sealed class NoteMappingItem : NoteMappingEntry
{
    private const int Drop = -1;

    /// <summary>The new lane id, or <see cref="NoteMappingData.ID_FOR_ALL_NOTE"/> to keep it.</summary>
    public int mappingId;

    public string mappingTag = "";

    /// <summary>-1 drops the note, 1 gives it to the opponent, 2 to the player; others keep its side.</summary>
    public int mappingNoteType;

    public BoxBaseData Apply(BoxBaseData note)
    {
        if (mappingId != NoteMappingData.ID_FOR_ALL_NOTE)
            note.note_id = mappingId;
        note.note_tag = mappingTag;
        if (mappingNoteType == Drop)
            note.isSkip = true;
        else if (mappingNoteType is OpponentSide or PlayerSide)
            (note.mustHitSection, note.isSideSwapped) = (mappingNoteType == PlayerSide, false);
        note.isMapped = true;
        note.mappingItem = this;
        return note;
    }
}

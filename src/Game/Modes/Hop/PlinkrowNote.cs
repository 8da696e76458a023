using LanternBeat.Chart;

namespace Plinkrow;

/// <summary>A note as a place to land on. A long note becomes several of them.</summary>
/// <param name="note">The note of the chart.</param>
/// <param name="piece">Index of this part of a long note, from 0.</param>
/// <param name="pieces">Number of parts of the note.</param>
public sealed class PlinkrowNote(BoxBaseData note, int piece, int pieces)
{
    /// <summary>Seconds from the start of the song.</summary>
    public float time = note.start_time + piece * LevelGenTable.LongNotePieceStep;

    /// <summary>0 to 3 for the lanes of the chart, 4 to 7 for their second set. It also decides how the singer moves.</summary>
    public int noteId = note.note_id;

    /// <summary>Whether the note belongs to the player's side.</summary>
    public bool mustHit = note.mustHitSection;

    /// <summary>Selects the singer.</summary>
    public string tag = note.note_tag;

    public bool isContinuation = piece > 0;
    public bool isLastPiece = pieces > 1 && piece == pieces - 1;

    public PlinkrowNote? previous, next;

    /// <summary>Whether the light has followed this note already.</summary>
    public bool focusHandled;

    public bool IsLong => isContinuation || pieces > 1;
}

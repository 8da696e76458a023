using LanternBeat.Chart;

namespace Plinkrow;

/// <summary>A note as a place to land on. Long ones are several.</summary>
/// <param name="note">Of the chart.</param>
/// <param name="piece">Of a long note, from 0.</param>
/// <param name="pieces">How many it has.</param>
public sealed class PlinkrowNote(BoxBaseData note, int piece, int pieces)
{
    /// <summary>Seconds from the start of the song.</summary>
    public float time = note.start_time + piece * LevelGenTable.LongNotePieceStep;

    /// <summary>Lane and movement of the chart, 0 to 3 or a second set.</summary>
    public int noteId = note.note_id;

    /// <summary>It belongs to the side that is played.</summary>
    public bool mustHit = note.mustHitSection;

    /// <summary>Chooses the singer.</summary>
    public string tag = note.note_tag;

    public bool isContinuation = piece > 0;
    public bool isLastPiece = pieces > 1 && piece == pieces - 1;

    public PlinkrowNote? previous, next;

    /// <summary>The light has followed it already.</summary>
    public bool focusHandled;

    public bool IsLong => isContinuation || pieces > 1;
}

namespace Qel;

/// <summary>Describes an event, to find the listener for it. It is a struct, because there is one for every note.</summary>
/// <param name="NoteId">Lane id; -1 for events without a note.</param>
/// <param name="NoteTag">Must be equal to the tag of the listener.</param>
/// <param name="MustHitSection">Whether the event belongs to the player's side.</param>
/// <param name="StartTime">In seconds; only for timed events.</param>
public readonly record struct EventRequest(int NoteId, string NoteTag, bool MustHitSection, float StartTime = 0);

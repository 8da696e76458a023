namespace Qel;

/// <summary>What a listener is matched with. Asked for every note, so it is a plain value.</summary>
/// <param name="NoteId">Lane id; -1 for events without a note.</param>
/// <param name="NoteTag">Compared exactly.</param>
/// <param name="MustHitSection">The player's side.</param>
/// <param name="StartTime">Seconds; only timed events have it.</param>
public readonly record struct EventRequest(int NoteId, string NoteTag, bool MustHitSection, float StartTime = 0);

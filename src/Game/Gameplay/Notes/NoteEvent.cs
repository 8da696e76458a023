namespace LanternBeat.Gameplay;

/// <summary>Handles an event of a note; null if the event is reported without one.</summary>
public delegate void NoteEvent(BoxBase? note);

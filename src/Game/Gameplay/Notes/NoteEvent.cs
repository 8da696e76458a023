namespace LanternBeat.Gameplay;

/// <summary>Something happened to a note; a miss comes without one.</summary>
public delegate void NoteEvent(BoxBase? note);

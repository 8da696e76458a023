namespace LanternBeat.Gameplay;

/// <summary>What a finger does while the notes under it are searched.</summary>
public enum NoteTouch
{
    Press,
    Hold,
    Release,
}

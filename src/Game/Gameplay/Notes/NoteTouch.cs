namespace LanternBeat.Gameplay;

/// <summary>What a finger does when notes below it are looked for.</summary>
public enum NoteTouch
{
    Press,
    Hold,
    Release,
}

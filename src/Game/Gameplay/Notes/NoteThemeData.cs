using Engine;

namespace LanternBeat.Gameplay;

/// <summary>How the notes of a play look: templates of the drums, of a note to tap and of one to hold.</summary>
[ForStages]
public sealed class NoteThemeData : Component
{
    public SceneObject tapArea, shortNote, longNote;
}

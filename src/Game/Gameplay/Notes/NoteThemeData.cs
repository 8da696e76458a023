using Engine;

namespace LanternBeat.Gameplay;

/// <summary>A theme for the notes of a play: templates for the drums, for taps and for holds.</summary>
[ForStages]
public sealed class NoteThemeData : Component
{
    public SceneObject tapArea;
    public BoxBase shortNote, longNote;
}

using Engine;

namespace LanternBeat.Gameplay;

/// <summary>The row of drums on the tap line.</summary>
public sealed class TapAreaController : Component
{
    public Animator? animator;
    public List<Sprite> sNotesLayer1 = [], sNotesLayer2 = [];
}

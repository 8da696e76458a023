using Engine;

namespace LanternBeat.Gameplay;

/// <summary>The number of notes hit in a turn.</summary>
public sealed class ComboTextEffect : Component
{
    public void ShowComboText(int notes) { }
}

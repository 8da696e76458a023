using Engine;

namespace LanternBeat.Ui;

/// <summary>Hides its object for good when a parent is hidden: showing the parent again doesn't show the object.</summary>
[ForStages]
public sealed class HideOnDisable : Component
{
    protected override void OnDisable() => SetActive(false);
}

using Engine;

namespace LanternBeat.Ui;

/// <summary>Stays hidden once what it lies in was hidden, until somebody shows it again.</summary>
[ForStages]
public sealed class HideOnDisable : Component
{
    protected override void OnDisable() => SetActive(false);
}

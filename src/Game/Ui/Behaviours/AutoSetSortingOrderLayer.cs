using Engine;

namespace LanternBeat.Ui;

/// <summary>Sets the drawing order of the renderer on its object.</summary>
[ForStages]
public sealed class AutoSetSortingOrderLayer : Component
{
    public int sortingOrder;

    protected override void OnStart() => Object.Need<Renderer>().order = sortingOrder;
}

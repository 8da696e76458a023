using Engine;

namespace LanternBeat.Ui;

/// <summary>Puts what is drawn beside it into its place among the others.</summary>
[ForStages]
public sealed class AutoSetSortingOrderLayer : Component
{
    public int sortingOrder;

    protected override void OnStart() => Object.Need<Renderer>().order = sortingOrder;
}

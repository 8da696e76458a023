using Engine;

namespace LanternBeat.Tools;

/// <summary>A list in the gallery that is far too long to create all of its cells.</summary>
public sealed class NumberList : Component, IListSource
{
    public NumberCell cell;
    public int count = 10_000;

    /// <summary>Size of a cell with the gap after it.</summary>
    public float length = 140;

    public int GetNumberOfCells(ListView list) => count;

    public float GetCellViewSize(ListView list, int index) => length;

    public ListCell GetCellView(ListView list, int index)
    {
        var taken = list.Take(cell);
        taken.RefreshCellView();
        return taken;
    }

    protected override void OnStart() => Object.Need<ListView>().Source = this;
}

using Engine;

namespace LanternBeat.Tools;

/// <summary>One of many cells in the gallery.</summary>
public sealed class NumberCell : ListCell
{
    public Text label;

    public override void RefreshCellView() => label.Set($"{DataIndex + 1}");
}

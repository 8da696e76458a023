/*
 * Feeds a scrolling list with one cell for each entry of the collection that a subclass supplies
 * through GetCollection. OnStart makes this object the source of the scroller and then jumps to
 * the chosen entry. The cell methods all answer from the one cached collection, so count and
 * indexes match.
 */
using Engine;
using LanternBeat.Characters;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>A list of all cosmetics of one kind.</summary>
public abstract class BaseObjectListController<TCollection, TResource> : CharacterSelect
    where TCollection : class, ICustomObjectCollection<TResource>
    where TResource : CustomObjectResource
{
    private const float CellSize = 280;

    private TCollection? collection;

    /// <summary>The one that was the newest when the list began.</summary>
    protected TCollection Collection => collection ??= GetCollection();

    public override int GetNumberOfCells(ListView list) => Collection.Collection.Count;

    public override float GetCellViewSize(ListView list, int index) => CellSize;

    public override ListCell GetCellView(ListView list, int index)
    {
        var cell = list.Take(cellView!);
        cell.Show(Collection.Collection[index]);
        UpdateStateCell(cell);
        if (cell.characterModel == chosenId)
            lastCellSelected = cell;
        return cell;
    }

    protected abstract TCollection GetCollection();

    protected override void OnStart()
    {
        if (scroller is null)
            return;
        scroller.Source = this;
        // FindIndex gives -1 if no entry has the chosen id; Max turns that into 0, so the list
        // then begins at its first cell.
        scroller.JumpTo(Math.Max(0, Collection.Collection.FindIndex(r => r.Id == chosenId)));
    }
}

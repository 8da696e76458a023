using Engine;

namespace LanternBeat.Menus;

// The cells: a row below the preview, or a grid beside it in wide windows.
public partial class CharacterSelect : IListSource
{
    /// <summary>Shows the cells. Several selects may share one list; the open one fills it.</summary>
    public ListView? scroller;

    /// <summary>Template of the cells.</summary>
    public CharacterSelectCell? cellView;

    /// <summary>Columns of the grid in wide windows.</summary>
    public int columns = 3;

    /// <summary>Pixels from one line of the grid to the next.</summary>
    public float lineHeight = 310;

    private bool? isGrid;

    public virtual void UpdateStateCell(CharacterSelectCell cell) =>
        cell.UpdateStatus(locked: !IsUnlocked(cell.Item), selected: cell.Item.Id == chosenId, inUse: IsInUse(cell.Item.Id));

    public int GetNumberOfCells(ListView list) => Items.Count;

    /// <summary>Width of a cell with its gap; in a grid, the height of a line.</summary>
    public virtual float GetCellViewSize(ListView list, int index) => isGrid == true ? lineHeight : 270;

    public ListCell GetCellView(ListView list, int index)
    {
        var cell = list.Take(cellView!);
        cell.BGSelect = this;
        cell.Show(Items[index]);
        UpdateStateCell(cell);
        return cell;
    }

    protected override void OnUpdate()
    {
        if (isGrid != Screen.IsLandscape)
            Arrange();
        gLoading?.SetActive(Time.SinceStart - loadingSince > LongSeconds);
    }

    /// <summary>Fills the list in the layout that suits the window, and scrolls to the chosen item.</summary>
    private void Arrange()
    {
        isGrid = Screen.IsLandscape;
        if (scroller is null)
            return;
        int place = Items.FindIndex(i => i.Id == chosenId);
        scroller.Source = this;
        scroller.Arrange(horizontal: !Screen.IsLandscape, Screen.IsLandscape ? columns : 1, Math.Max(0, place - 1));
    }
}

using Engine;

namespace LanternBeat.Menus;

// The cells: a row below the preview, in wide windows a grid beside it.
public partial class CharacterSelect : IListSource
{
    /// <summary>Several lists may share it: whichever is open fills it.</summary>
    public ListView? scroller;

    /// <summary>The template of its cells.</summary>
    public CharacterSelectCell? cellView;

    /// <summary>Side by side in wide windows.</summary>
    public int columns = 3;

    /// <summary>From one line of a grid to the next.</summary>
    public float lineHeight = 310;

    private bool? isGrid;

    public virtual void UpdateStateCell(CharacterSelectCell cell) =>
        cell.UpdateStatus(locked: !IsUnlocked(cell.Item), selected: cell.Item.Id == chosenId, inUse: IsInUse(cell.Item.Id));

    public int GetNumberOfCells(ListView list) => Items.Count;

    /// <summary>As wide as its cells, with a gap.</summary>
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

    /// <summary>Fills the list in the shape that the window has, with what is chosen in sight.</summary>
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

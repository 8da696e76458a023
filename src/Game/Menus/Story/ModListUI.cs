using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Lists the packs of the story. Each can be opened to show its weeks. A search finds weeks by their songs.</summary>
public sealed class ModListUI : Component, IListSource, IWeekList
{
    private const int RowSize = 100;

    // Rows that are seen above the chosen one when the list opens.
    private const int RowsAbove = 2;

    // Distance in pixels from the line on the left to the chosen row, and to the badges of the others.
    private const int ChosenEdge = 12, BadgeEdge = 70;

    public WeekProgressionItem weekItemPrefab;

    /// <summary>Template for the weeks of an open pack.</summary>
    public WeekProgressionItem weekInPackPrefab;

    public ListView scroller;
    public InputField searchInputField;

    /// <summary>Shown if a search finds nothing.</summary>
    public SceneObject nothing;

    private readonly List<WeekInfo> listEntries = [];
    private string openPack = "";

    public int selectedWeek { get; private set; } = -1;

    private static LevelController Levels => LevelController.ins;

    public int GetNumberOfCells(ListView list) => listEntries.Count;

    public float GetCellViewSize(ListView list, int index) => RowSize;

    public ListCell GetCellView(ListView list, int index)
    {
        var week = listEntries[index];
        var cell = list.Take(week.isMainWeek ? weekItemPrefab : weekInPackPrefab);
        var mode = PlaySetup.Current.Mode;
        cell.SetInfo(week, Levels.IsWeekUnlocked(mode, week.week), PlayerProgressStore.IsWeekComplete(mode, week.weekId), this);
        cell.SetWeekSelected(week.week == selectedWeek && (!week.canExpand || !week.isExpand));
        cell.more?.SetActive(week.canExpand);
        if (cell.more is { } arrow)
            arrow.LocalRotation = new(0, 0, week.isExpand ? -90 : 0);
        if (cell.way is { } way)
            DrawWay(way, index);
        return cell;
    }

    /// <summary>Opens or closes a pack, or shows a week on the story screen.</summary>
    public void OnClickWeekItem(WeekInfo week)
    {
        if (week.canExpand)
        {
            openPack = openPack == week.modId ? "" : week.modId;
            ReloadData();
            return;
        }

        Object.Need<Animator>().SetTrigger("close");
        WeekSelect.ins?.SelectWeek(week.week);
    }

    /// <summary>Called when the story screen shows another week.</summary>
    public void OnSelectWeekItem(int week)
    {
        selectedWeek = week;
        openPack = SongCatalogue.Current.Weeks.Find(w => w.week == week)?.modId ?? "";
        if (Object.ActiveInScene)
            ReloadData();
    }

    public void OnSearchValueChanged() => ReloadData(0);

    protected override void OnEnable()
    {
        scroller.Source ??= this;
        OnSelectWeekItem(selectedWeek);   // opens its pack again
        scroller.JumpTo(Math.Max(0, listEntries.FindLastIndex(w => w.week == selectedWeek) - RowsAbove));
    }

    protected override void OnDisable() => searchInputField.Content = "";

    /// <summary>Draws a line on the left of the rows, from the chosen week to those that follow it.</summary>
    private void DrawWay(LinePathUI way, int index)
    {
        way.DeleteAllLines();
        if (listEntries[index].week != selectedWeek)
            return;
        var next = LevelController.GetNextWeeks(selectedWeek).FindAll(week => RowOf(week) >= 0);
        if (next.Count == 0)
            return;
        way.AddPoint(new(ChosenEdge, 0));
        AddCorner(0);
        foreach (int week in next)
        {
            float down = (index - RowOf(week)) * RowSize;
            AddCorner(down);
            way.AddPoint(new(BadgeEdge, down));
            way.AddPoint(new(0, down));
        }

        way.DrawLines();
        way.SetColor(WeekProgressionUI.ColourOfWay(next.Exists(week => Levels.IsWeekUnlocked(PlaySetup.Current.Mode, week))));

        // Where lines only meet, the corner has a notch. The same point twice is a square that fills it.
        void AddCorner(float y)
        {
            way.AddPoint(new(0, y));
            way.AddPoint(new(0, y));
        }
    }

    private int RowOf(int week) => listEntries.FindIndex(w => w.week == week && !w.canExpand);

    private void ReloadData(int? first = null)
    {
        listEntries.Clear();
        string key = SongLine.Fold(searchInputField.Content.Trim());
        listEntries.AddRange(key.Length > 0 ? Find(key) : Packs());
        nothing.SetActive(listEntries.Count == 0);
        scroller.Reload(first);
    }

    private IEnumerable<WeekInfo> Packs()
    {
        foreach (var pack in SongCatalogue.Current.Weeks.Where(static w => Levels.GetWeekSong(w.week).Count > 0).GroupBy(static w => w.modId))
        {
            var first = pack.First();
            yield return Row(first, first.modName, isPack: true);
            if (openPack != first.modId)
                continue;
            foreach (var week in pack)
                yield return Row(week, week.weekName, isPack: false);
        }
    }

    private IEnumerable<WeekInfo> Find(string key) =>
        Levels.listSong.Where(s => ((string[])[s.songName, s.singer, s.id, s.modName, s.modId]).Any(text => SongLine.Fold(text).Contains(key, StringComparison.Ordinal)))
            .DistinctBy(static s => s.weekId).OrderBy(static s => s.week)
            .Select(static s => SongCatalogue.Current.Weeks.Find(w => w.weekId == s.weekId)).OfType<WeekInfo>().Select(w => Row(w, w.weekName, isPack: false));

    private WeekInfo Row(WeekInfo week, string name, bool isPack) => new()
    {
        week = week.week, weekId = week.weekId, weekName = name, modId = week.modId, modName = week.modName, iconOP = week.iconOP,
        canExpand = isPack, isExpand = isPack && openPack == week.modId, isMainWeek = isPack,
    };
}

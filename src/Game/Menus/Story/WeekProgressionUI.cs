using System.Numerics;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>The map of a pack: its weeks side by side, connected by paths.</summary>
public sealed class WeekProgressionUI : Component, IWeekList
{
    // Height in pixels at which a path passes over the weeks between its ends.
    private const float Detour = 62;
    private const float TurnSeconds = 0.3f;

    private static WeekProgressionUI? current;

    public WeekProgressionItem weekItemPrefab;
    public LinePathUI linePrefab;

    /// <summary>Parents of the weeks, and of the paths between them.</summary>
    public SceneObject weekContainer, lineContainer;
    public ScrollView scrollRect;

    private readonly List<WeekProgressionItem> weekItems = [];
    private readonly List<(LinePathUI Path, WeekProgressionItem From, WeekProgressionItem To)> ways = [];
    private string modId = "";
    private List<WeekInfo>? weeks;
    private float drawnFor;
    private float chosenShare;   // how far the map is scrolled to show the chosen week, from 0 to 1
    private bool isWide;

    /// <summary>Null if the scene has none.</summary>
    public static WeekProgressionUI? ins => current.Alive();

    private static LevelController Levels => LevelController.ins;

    /// <param name="isOpen">Whether the week at its end is unlocked.</param>
    public static Colour ColourOfWay(bool isOpen) => isOpen ? new(0, 200 / 255f, 1) : new(0.5f, 0.5f, 0.5f);

    /// <summary>Shows the pack of a week and scrolls to that week.</summary>
    public void ScrollToWeek(int week, float seconds)
    {
        if (SongCatalogue.Current.Weeks.Find(w => w.week == week) is not { } info)
            return;
        if (info.modId != modId || weeks != SongCatalogue.Current.Weeks)
            LoadWeekProgression(info.modId);
        for (int i = 0; i < weekItems.Count; i++)
        {
            var item = weekItems[i];
            ShowState(item);
            item.SetWeekSelected(item.weekInfo.week == week);
            if (item.weekInfo.week != week)
                continue;
            chosenShare = weekItems.Count < 2 ? 0 : i / (weekItems.Count - 1f);
            scrollRect.ScrollTo(chosenShare, seconds);
        }
    }

    public void OnClickWeekItem(WeekInfo week) => WeekSelect.ins?.SelectWeek(week.week);

    /// <summary>Shows weeks as still locked that have just been unlocked, until <see cref="PlayAnimUnlockNextWeek"/>.</summary>
    public void HoldLocked(IEnumerable<int> weeks)
    {
        foreach (int week in weeks)
            if (ItemOf(week) is { } item)
                item.SetInfo(item.weekInfo, false, false, this);
    }

    /// <summary>Makes the icon of a cleared week grow and shrink once.</summary>
    public void PlayAnimClearWeek(int week)
    {
        var icon = ItemOf(week)?.weekIcon.Object;
        icon?.Sequence(s => s.Append(icon.ScaleTo(1.5f, 0.2f)).Append(icon.ScaleTo(1, 0.2f)));
    }

    /// <summary>Shows how the weeks after the current one are unlocked, one after the other.</summary>
    public void PlayAnimUnlockNextWeek()
    {
        if (ItemOf(Levels.currentWeek) is not { } cleared)
            return;
        cleared.clearIcon.SetActive(true);
        var next = LevelController.GetNextWeeksCanUnlock(Levels.currentWeek).Select(ItemOf).OfType<WeekProgressionItem>().ToList();
        Object.Sequence(s =>
        {
            foreach (var item in next)
                s.Append(item.lockIcon.FadeTo(0, 0.2f)).Call(() => ShowState(item));
        });
        foreach (var way in ways.Where(w => w.From == cleared && next.Contains(w.To)))
            way.Path.SetColor(ColourOfWay(isOpen: true));
    }

    protected override void OnCreate() => current = this;

    /// <summary>Draws the paths once the layout has placed the weeks, and keeps the chosen week in view when the window is turned.</summary>
    protected override void OnAfterUpdate()
    {
        if (isWide != Screen.IsLandscape)
        {
            isWide = Screen.IsLandscape;
            scrollRect.ScrollTo(chosenShare, TurnSeconds);
        }

        float place = weekItems.Count == 0 ? 0 : weekItems[^1].Object.LocalPosition.X - weekItems[0].Object.LocalPosition.X;
        if (place == drawnFor)
            return;
        drawnFor = place;
        foreach (var (path, from, to) in ways)
            Draw(path, PlaceOf(from), PlaceOf(to), weekItems.IndexOf(to) - weekItems.IndexOf(from), Levels.IsWeekUnlocked(PlaySetup.Current.Mode, to.weekInfo.week));
    }

    private static Vector2 PlaceOf(WeekProgressionItem item) => new(item.Object.LocalPosition.X, item.container.LocalPosition.Y);

    private static void Draw(LinePathUI path, Vector2 from, Vector2 to, int apart, bool isOpen)
    {
        path.DeleteAllLines();
        path.AddPoint(from);
        if (apart > 1)
        {
            path.AddPoint(from + new Vector2(0, Detour));
            path.AddPoint(to + new Vector2(0, Detour));
        }

        path.AddPoint(to);
        path.DrawLines();
        path.SetColor(ColourOfWay(isOpen));
    }

    private void LoadWeekProgression(string mod)
    {
        (modId, weeks, drawnFor) = (mod, SongCatalogue.Current.Weeks, -1);
        weekContainer.DestroyChildren();
        lineContainer.DestroyChildren();
        weekItems.Clear();
        ways.Clear();
        foreach (var week in weeks.Where(w => w.modId == mod && Levels.GetWeekSong(w.week).Count > 0))
        {
            var item = weekItemPrefab.Clone(weekContainer);
            item.SetInfo(week, false, false, this);
            item.Object.Need<Button>().Enabled = WeekSelect.ins is not null;   // on results, weeks can't be chosen
            weekItems.Add(item);
        }

        foreach (var from in weekItems)
            foreach (int next in LevelController.GetNextWeeks(from.weekInfo.week))
                if (ItemOf(next) is { } to)
                    ways.Add((linePrefab.Clone(lineContainer), from, to));
    }

    private void ShowState(WeekProgressionItem item) => item.SetInfo(
        item.weekInfo, Levels.IsWeekUnlocked(PlaySetup.Current.Mode, item.weekInfo.week), PlayerProgressStore.IsWeekComplete(PlaySetup.Current.Mode, item.weekInfo.weekId), this);

    private WeekProgressionItem? ItemOf(int week) => weekItems.Find(i => i.weekInfo.week == week);
}

using Engine;
using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>A week on the map of the story, or an entry in the list of packs.</summary>
public sealed class WeekProgressionItem : ListCell
{
    private const float Chosen = 1.1f;

    /// <summary>Grows when the week is chosen.</summary>
    public SceneObject container;

    public Image weekIcon;
    public Text weekName;
    public SceneObject lockIcon, clearIcon, border;

    /// <summary>Arrow on a pack that can be opened.</summary>
    public SceneObject? more;

    /// <summary>Connects the chosen week with the next ones, in lists where these lie below it.</summary>
    public LinePathUI? way;

    private IWeekList weeks;

    public WeekInfo weekInfo { get; private set; }

    public void SetInfo(WeekInfo week, bool isUnlocked, bool isCleared, IWeekList weeks)
    {
        (weekInfo, this.weeks) = (week, weeks);
        weekIcon.picture = week.Badge;
        weekIcon.tint = isUnlocked ? Colour.White : new(0.45f, 0.4f, 0.6f);
        weekName.content = week.weekName;
        lockIcon.SetActive(!isUnlocked);
        clearIcon.SetActive(isCleared);
    }

    public void SetWeekSelected(bool isSelected)
    {
        border.SetActive(isSelected);
        container.LocalScale = isSelected ? new(Chosen, Chosen, 1) : System.Numerics.Vector3.One;
    }

    public void OnClickWeekItem() => weeks.OnClickWeekItem(weekInfo);
}

/// <summary>A list from which the player chooses a week.</summary>
public interface IWeekList
{
    void OnClickWeekItem(WeekInfo week);
}

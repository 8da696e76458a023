using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>A notice about one or several goals that were just reached. It disappears after a few seconds.</summary>
public sealed class AchievementNotificationItemController : Component
{
    private const int MaxTitles = 3;   // more don't fit
    private const float SeenSeconds = 2.5f;
    private const float ReadSeconds = 1;
    private const float ShrinkSeconds = 0.5f;

    public Text txtTitle;
    public Text txtContent;
    public Image icon;
    public Image secondaryIcon;

    private readonly List<string> titles = [];
    private float seen;

    /// <summary>Whether nobody has seen it yet.</summary>
    public bool IsNew => seen == 0;

    /// <summary>Whether it has been shown long enough to be read.</summary>
    public bool IsRead => seen >= ReadSeconds;

    /// <summary>Adds a goal. If there are several, the notice shows their number and the first titles.</summary>
    public void Add(IAchievement achievement)
    {
        titles.Add(achievement.Title);
        if (titles.Count == 1)
        {
            Show(achievement);
            return;
        }

        txtTitle.Set(TextTranslator.Translate("{0} goals reached", titles.Count));
        txtContent.Set(string.Join(" · ", titles.Take(MaxTitles)) + (titles.Count > MaxTitles ? "..." : ""));
    }

    public void Show(IAchievement achievement)
    {
        txtTitle.Set(achievement.Title);
        txtContent.Set(achievement.Content);
        icon.picture = achievement.Icon;
        secondaryIcon.SetActive(achievement.UseAvatarAchievementFilter);
        if (achievement.UseAvatarAchievementFilter)
            secondaryIcon.picture = achievement.SecondaryIcon;
    }

    // Runs only while the notification is visible, so hidden time doesn't count.
    protected override void OnUpdate()
    {
        seen += Time.Real;
        if (seen < SeenSeconds)
            return;
        Enabled = false;
        Object.ScaleTo(0, ShrinkSeconds, Ease.InBack, Object.Destroy);
    }
}

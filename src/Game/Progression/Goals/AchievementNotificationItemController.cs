using Engine;

namespace LanternBeat.Progression;

/// <summary>A goal that has just been reached. It disappears after a while.</summary>
public sealed class AchievementNotificationItemController : Component
{
    private const float SeenSeconds = 6;
    private const float ReadSeconds = 1;
    private const float ShrinkSeconds = 0.5f;

    public Text txtTitle;
    public Text txtContent;
    public Image icon;
    public Image secondaryIcon;

    private float seen;

    /// <summary>Whether it has been shown long enough to be read.</summary>
    public bool IsRead => seen >= ReadSeconds;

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

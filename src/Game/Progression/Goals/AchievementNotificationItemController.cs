using Engine;

namespace LanternBeat.Progression;

/// <summary>A goal that has just been won. Shrinks away after a while.</summary>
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

    /// <summary>Whoever goes on now knows of it.</summary>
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

    // Sleeps while nobody can see it.
    protected override void OnUpdate()
    {
        seen += Time.Real;
        if (seen < SeenSeconds)
            return;
        Enabled = false;
        Object.ScaleTo(0, ShrinkSeconds, Ease.InBack, Object.Destroy);
    }
}

using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Shows for a few seconds which goals a play has won.</summary>
public sealed class AchievementNotificationController : Component
{
    private static AchievementNotificationController? instance;

    public SceneObject collectedAchievementContainer;
    public SceneObject collectedAchievementPrefab;

    public static AchievementNotificationController ins => Overlay.Need(ref instance, "Progression/AchievementNotification");

    /// <summary>An empty list changes nothing.</summary>
    public void Show(IReadOnlyList<IAchievement> achievements)
    {
        if (achievements.Count == 0)
            return;
        GameUtils.DestroyChildrenWithComponent<AchievementNotificationItemController>(collectedAchievementContainer);
        foreach (var achievement in achievements)
            BindToUI(achievement);
        collectedAchievementContainer.SetActive(true);
    }

    public void Hide() => collectedAchievementContainer.SetActive(false);

    public AchievementNotificationItemController BindToUI(IAchievement achievement)
    {
        var row = collectedAchievementPrefab.Clone(collectedAchievementContainer).Need<AchievementNotificationItemController>();
        row.Show(achievement);
        return row;
    }
}

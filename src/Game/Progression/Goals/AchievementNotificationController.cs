using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Shows for a few seconds which goals have been reached. Goals that couldn't be read before the next play are shown after it.</summary>
public sealed class AchievementNotificationController : Component
{
    private static AchievementNotificationController? instance;

    public SceneObject collectedAchievementContainer;
    public SceneObject collectedAchievementPrefab;

    public static AchievementNotificationController ins => Overlay.Need(ref instance, "Progression/AchievementNotification");

    /// <summary>Adds goals to those that are still to be shown.</summary>
    public void Show(IReadOnlyList<IAchievement> achievements)
    {
        foreach (var achievement in achievements)
            BindToUI(achievement);
    }

    public void Hide() => collectedAchievementContainer.DestroyChildren();

    /// <summary>Adds a goal to the last notice, or to a new one if the player has already seen the last.</summary>
    public AchievementNotificationItemController BindToUI(IAchievement achievement)
    {
        var rows = collectedAchievementContainer.Children;
        var row = rows.Count > 0 && rows[^1].Need<AchievementNotificationItemController>() is { IsNew: true } last ? last
            : collectedAchievementPrefab.Clone(collectedAchievementContainer).Need<AchievementNotificationItemController>();
        row.Add(achievement);
        return row;
    }

    protected override void OnUpdate()
    {
        var rows = collectedAchievementContainer.Children;
        bool isSeen = rows.Count > 0 && OpeningQueue.IsFree && !RewardSystem.ins.IsTelling;   // behind a popup nobody could read them
        if (isSeen && !collectedAchievementContainer.IsActive && rows[^1].Need<AchievementNotificationItemController>().IsNew)
            AudioManager2.Instance.PlaySFX("achievement");
        collectedAchievementContainer.SetActive(isSeen);
        if (GameStatic.ins is not null)
            ForgetRead();
        for (int i = 0; i < collectedAchievementContainer.Children.Count; i++)
            collectedAchievementContainer.Children[i].SetActive(i == 0);   // one notice at a time
    }

    private void ForgetRead()
    {
        var rows = collectedAchievementContainer.Children;
        for (int i = rows.Count - 1; i >= 0; i--)
            if (rows[i].Need<AchievementNotificationItemController>().IsRead)
                rows[i].Destroy();
    }
}

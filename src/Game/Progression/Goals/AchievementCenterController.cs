/*
 * Opens the goal list and reports the visit; enabling the component is enough, since OnEnable
 * takes the same path as a direct call.
 */
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>The screen that lists all goals.</summary>
public sealed class AchievementCenterController : Component
{
    public AchievementListController achievementListController;

    public void ShowAchievementList()
    {
        SetActive(true);
        achievementListController.Show();
        EventReporterHub.Instance.Navigation.ReportClick("Achievement");
    }

    protected override void OnEnable() => ShowAchievementList();
}

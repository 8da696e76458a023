using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Lists the goals: first those that are reached, then the others.</summary>
public sealed class AchievementListController : Component
{
    // Spreads a long list over several frames.
    private const int RowsPerFrame = 4;

    public AchievementItemController achievementItemPrefab;
    public SceneObject achievementContainer;

    /// <summary>Path of the <see cref="AchievementCollection"/> to list.</summary>
    public string collectionResourcePath = AchievementCollection.Path;

    private Routine? building;

    public void Show()
    {
        building?.Stop();
        building = StartRoutine(BuildList());
    }

    public AchievementItemController BindToUI(IAchievement achievement)
    {
        var row = achievementItemPrefab.Object.Clone(achievementContainer).Need<AchievementItemController>();
        row.Show(achievement);
        return row;
    }

    private IEnumerator BuildList()
    {
        GameUtils.DestroyChildrenWithComponent<AchievementItemController>(achievementContainer);
        var listed = Resources.Load<AchievementCollection>(collectionResourcePath)!.AllAchievements.FindAll(a => a.Show);
        int built = 0;
        foreach (var achievement in listed.OrderByDescending(a => a.Collected))
        {
            BindToUI(achievement);
            if (++built % RowsPerFrame == 0)
                yield return null;
        }
    }
}

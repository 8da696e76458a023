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
        var listed = Resources.Load<AchievementCollection>(collectionResourcePath)!.AllAchievements.FindAll(a => a.Show);
        var rows = new List<AchievementItemController>();
        achievementContainer.GetAllBelow(rows, alsoInactive: false);
        if (rows.Count != listed.Count)
        {
            GameUtils.DestroyChildrenWithComponent<AchievementItemController>(achievementContainer);
            rows.Clear();
        }

        // Rows that are there already are used again, so that the list stays where the player has left it.
        int built = 0;
        foreach (var achievement in listed.OrderByDescending(a => a.Collected))
        {
            if (rows.Count > 0)
                rows[built].Show(achievement);
            else
                BindToUI(achievement);
            if (++built % RowsPerFrame == 0)
                yield return null;
        }
    }
}

/*
 * Picks the uncollected goal with the highest share of progress and fills the row from it, or
 * hides the row.
 */
using Engine;

namespace LanternBeat.Progression;

/// <summary>Shows the goal that is closest to being reached.</summary>
public sealed class NearGoal : Component
{
    public Image icon;
    public Text txtTitle;
    public Image progress;
    public Text txtProgress;

    public void Show()
    {
        var goals = Resources.Load<AchievementCollection>(AchievementCollection.Path)?.UncollectedAchievements ?? [];
        // Goals not yet begun or with a single step drop out, so the division never meets zero; 8
        // of 10 beats 50 of 100.
        var nearest = goals.Where(g => g.Show).Select(g => (Goal: g, g.Progress)).Where(g => g.Progress is { Current: > 0, Required: > 1 })
            .OrderByDescending(g => (float)g.Progress.Current / g.Progress.Required).FirstOrDefault();
        // With no match, the default tuple has a null Goal.
        SetActive(nearest.Goal is not null);
        if (nearest.Goal is not { } goal)
            return;
        icon.picture = goal.Icon;
        txtTitle.Set(goal.Title);
        progress.fill = (float)nearest.Progress.Current / nearest.Progress.Required;
        txtProgress.Set($"{nearest.Progress.Current} / {nearest.Progress.Required}");
    }
}

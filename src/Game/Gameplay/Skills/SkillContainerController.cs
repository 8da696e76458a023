using Engine;

namespace LanternBeat.Gameplay;

/// <summary>The buttons of a character's skills.</summary>
public sealed class SkillContainerController : Component
{
    public SceneObject container;

    /// <summary>Template of a button.</summary>
    public SceneObject itemPrefab;

    /// <param name="isInteractive">Whether a touch on a button triggers its skill.</param>
    /// <param name="onSkillClick">Called for every touch on a button.</param>
    public void Show(IEnumerable<ISkill> skills, bool isInteractive, Action<ISkill>? onSkillClick)
    {
        Clear();
        foreach (var skill in skills)
            itemPrefab.Clone(container).Need<SkillItemController>().Show(skill, isInteractive, onSkillClick);
    }

    public void Clear()
    {
        for (int i = container.Children.Count - 1; i >= 0; i--)
            if (container.Children[i].Get<SkillItemController>() is not null)
                container.Children[i].DestroyNow();
    }

    public void Hide() => SetActive(false);
}

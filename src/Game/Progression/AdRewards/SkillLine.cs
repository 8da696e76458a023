using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Shows one skill of a singer.</summary>
public sealed class SkillLine : Component
{
    public Image icon;
    public Text nameText;
    public Text about;

    /// <summary>Null hides the line.</summary>
    public void Show(ISkill? skill)
    {
        SetActive(skill is not null);
        if (skill is null)
            return;
        icon.picture = skill.Icon;
        nameText.Set(skill.Name);
        about.Set(skill.Information);
    }
}

/*
 * Shows the active skills of the stage's player character as interactive buttons, then gives each
 * skill its targets.
 */
namespace LanternBeat.Gameplay;

// Buttons for the singer's skills.
public partial class GameController
{
    private void ShowSkills(MapData stage)
    {
        // Without a container, the skills get no targets either.
        if (skillContainer is null || stage.myPlayer?.characterResource is not { } singer)
            return;
        List<IActiveSkill> skills = [.. singer.Skills.OfType<IActiveSkill>()];
        skillContainer.Show(skills, isInteractive: true, onSkillClick: null);
        foreach (var skill in skills)
        {
            skill.SetTarget(this);
            skill.SetTarget(healthBar);
        }
    }
}

namespace LanternBeat.Gameplay;

/// <summary>Something that a skill can heal.</summary>
public interface IHealingSkillObject
{
    void RefillHealth(int percent);
}

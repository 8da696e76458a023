namespace LanternBeat.Gameplay;

/// <summary>What a character's skill can heal.</summary>
public interface IHealingSkillObject
{
    void RefillHealth(int percent);
}

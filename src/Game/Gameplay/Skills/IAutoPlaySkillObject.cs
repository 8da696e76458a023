namespace LanternBeat.Gameplay;

/// <summary>What a character's skill can let play by itself.</summary>
public interface IAutoPlaySkillObject
{
    void AutoPlay();

    void StopAutoPlay();
}

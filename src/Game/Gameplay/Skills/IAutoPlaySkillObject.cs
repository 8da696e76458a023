namespace LanternBeat.Gameplay;

/// <summary>Something that a skill can let play automatically.</summary>
public interface IAutoPlaySkillObject
{
    void AutoPlay();

    void StopAutoPlay();
}

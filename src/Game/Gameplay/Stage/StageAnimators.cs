using Engine;

namespace LanternBeat.Gameplay;

/// <summary>The animators of a stage. They stand still during a pause.</summary>
public sealed class StageAnimators
{
    private readonly List<Animator> found = [];

    /// <summary>Speeds that they had before the first pause.</summary>
    private readonly Dictionary<Animator, float> savedAnimatorSpeeds = [];

    public void Pause(MapData? stage)
    {
        found.Clear();
        stage?.Object.GetAllBelow(found);
        foreach (var animator in found)
        {
            savedAnimatorSpeeds.TryAdd(animator, animator.speed);
            animator.speed = 0;
        }
    }

    public void Resume()
    {
        foreach (var (animator, speed) in savedAnimatorSpeeds)
            if (!animator.IsDestroyed)
                animator.speed = speed;
    }
}

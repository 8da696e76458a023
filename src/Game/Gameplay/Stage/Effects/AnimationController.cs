using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Plays a state of an animator, by name or at random.</summary>
[ForStages]
public sealed class AnimationController : Component
{
    /// <summary>Names of the states to choose from.</summary>
    public List<string> animationClips = [];

    public Animator animator;

    public void PlayRandomAnimation()
    {
        if (animationClips.Count > 0)
            PlayAnimation(Dice.Pick(animationClips));
    }

    public void PlayAnimation(string clip) => animator.Play(clip);
}

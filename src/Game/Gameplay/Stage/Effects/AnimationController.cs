using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shows one or another of an animator's states.</summary>
[ForStages]
public sealed class AnimationController : Component
{
    /// <summary>Names of states.</summary>
    public List<string> animationClips = [];

    public Animator animator;

    public void PlayRandomAnimation()
    {
        if (animationClips.Count > 0)
            PlayAnimation(Dice.Pick(animationClips));
    }

    public void PlayAnimation(string clip) => animator.Play(clip);
}

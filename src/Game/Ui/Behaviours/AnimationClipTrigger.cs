using Engine;

namespace LanternBeat.Ui;

/// <summary>Plays animations from their beginning: all of them, or a few at random.</summary>
[ForStages]
public sealed class AnimationClipTrigger : DoTrigger
{
    /// <summary>Each plays its first state.</summary>
    public List<Animator> animations = [];

    /// <summary>How many to play at random; below 1 all are played.</summary>
    public int numAnimationRandom;

    private readonly List<Animator> drawn = [];

    public override void Trigger()
    {
        if (numAnimationRandom < 1)
        {
            animations.ForEach(Play);
            return;
        }

        drawn.Clear();
        drawn.AddRange(animations);
        Dice.Shuffle(drawn);
        numAnimationRandom = Math.Min(numAnimationRandom, drawn.Count);
        for (int i = 0; i < numAnimationRandom; i++)
            Play(drawn[i]);
    }

    private static void Play(Animator animation)
    {
        if (animation.Alive()?.machine is { States.Count: > 0 } machine)
            animation.Play(machine.States[0].Name);
    }
}

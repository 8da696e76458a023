/*
 * Registers its object with the music controller on start, and fires the inherited Trigger on each
 * Tick.
 */
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Sets its trigger on every beat.</summary>
[ForStages]
public sealed class AnimationTick : AnimationTrigger, IBeatTickable
{
    public void Tick(int bpm) => Trigger();

    protected override void OnStart() => GameController.THIS?.musicController.Add(Object);
}

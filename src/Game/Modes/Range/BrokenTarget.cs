/*
 * Trigger restarts the age, from which each update derives scale and alpha.
 */
using Engine;
using LanternBeat.Chart;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>Shows the remains of a target for a moment.</summary>
public sealed class BrokenTarget : DoTrigger
{
    private const float Seconds = 0.4f;
    private const float Growth = 0.3f;

    /// <summary>
    /// Starting at the end hides the remains until Trigger.
    /// </summary>
    private float age = Seconds;

    public override void Trigger() => age = 0;

    protected override void OnUpdate()
    {
        age = Math.Min(Seconds, age + Time.Delta);
        float gone = age / Seconds;
        Object.LocalScale = new(0.85f + Growth * Ease.OutQuad.At(gone));
        // Opaque for the first 0.2 seconds, then fading: 0.5 at 0.3 seconds.
        Object.Alpha = Math.Min(1, 2 * (1 - gone));
    }
}

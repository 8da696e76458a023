using Engine;

namespace LanternBeat.Ui;

/// <summary>Rotates its object at a constant speed.</summary>
[ForStages]
public sealed class RotationLoop : Component
{
    /// <summary>Seconds for one turn.</summary>
    public float timePerLoop = 10;

    protected override void OnStart() =>
        Object.TurnTo(Object.LocalRotation.Z + 360, timePerLoop, Ease.Linear).Repeat();
}

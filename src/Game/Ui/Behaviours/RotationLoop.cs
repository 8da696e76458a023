using Engine;

namespace LanternBeat.Ui;

/// <summary>Turns evenly, round after round.</summary>
[ForStages]
public sealed class RotationLoop : Component
{
    /// <summary>Seconds for one round.</summary>
    public float timePerLoop = 10;

    protected override void OnStart() =>
        Object.TurnTo(Object.LocalRotation.Z + 360, timePerLoop, Ease.Linear).Repeat();
}

using Engine;

namespace LanternBeat.Ui;

/// <summary>Turns while something is on its way.</summary>
public sealed class Spinner : Component
{
    /// <summary>What turns; without one the object itself.</summary>
    public SceneObject? Progress;

    /// <summary>Degrees a second.</summary>
    public float RotationSpeed = 100;

    protected override void OnUpdate() => (Progress ?? Object).LocalRotation.Z += RotationSpeed * Time.Real;
}

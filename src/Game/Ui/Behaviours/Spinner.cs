using Engine;

namespace LanternBeat.Ui;

/// <summary>Rotates to show that something is loading.</summary>
public sealed class Spinner : Component
{
    /// <summary>The object that rotates; if null, this one.</summary>
    public SceneObject? Progress;

    /// <summary>Degrees a second.</summary>
    public float RotationSpeed = 100;

    protected override void OnUpdate() => (Progress ?? Object).LocalRotation.Z += RotationSpeed * Time.Real;
}

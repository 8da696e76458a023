using Engine;

namespace Plinkrow;

/// <summary>Scenery that looks the same after every step, so it can follow the camera without being seen to.</summary>
public sealed class Endless : Component
{
    public SceneObject camera;

    /// <summary>Units.</summary>
    public float step = 10;

    public override int UpdateOrder => 11;   // after the camera

    protected override void OnAfterUpdate() => Object.LocalPosition.Z = MathF.Floor(camera.LocalPosition.Z / step) * step;
}

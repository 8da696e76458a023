using Engine;

namespace Plinkrow;

/// <summary>Scenery with a repeating pattern. It follows the camera in steps of one pattern, so it looks endless.</summary>
public sealed class Endless : Component
{
    public SceneObject camera;

    /// <summary>Length of the pattern in units.</summary>
    public float step = 10;

    public override int UpdateOrder => 11;   // after the camera

    protected override void OnAfterUpdate() => Object.LocalPosition.Z = MathF.Floor(camera.LocalPosition.Z / step) * step;
}

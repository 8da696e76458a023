using System.Numerics;
using Engine;

namespace Plinkrow;

/// <summary>Follows the ball from behind, and a little to the sides. Shaking is done by a child object, so that neither disturbs the other.</summary>
public sealed class CameraFollow : Component
{
    /// <summary>Share of the ball's sideways movement that the camera follows. A narrow window needs more of it to show the outer lanes.</summary>
    public static float Lean => Screen.IsLandscape ? 0.12f : 0.3f;

    public SceneObject target;
    public RoadView view;

    /// <summary>Seconds until the camera has nearly caught up with the ball.</summary>
    public float smoothDamp = 0.5f;

    // Vertical field of view in degrees, in portrait and in landscape.
    public float angle = 70;
    public float wideAngle = 53.6f;

    private Vector3 followVelocity;
    private float lastZ;

    public override int UpdateOrder => 10;   // after the ball

    protected override void OnStart() => (Object.LocalPosition, lastZ) = (target.LocalPosition with { X = 0, Y = 0 }, target.LocalPosition.Z);

    protected override void OnAfterUpdate()
    {
        view.angle = Screen.IsLandscape ? wideAngle : angle;
        var ball = target.LocalPosition;
        ref var place = ref Object.LocalPosition;

        // The camera keeps up with the song at once. Only all other movement is smoothed.
        float carried = ball.Z - lastZ;
        lastZ = ball.Z;
        if (carried >= 0)
            place.Z += carried;
        place = place.Towards(new(ball.X * Lean, ball.Y * Lean, ball.Z), ref followVelocity, smoothDamp);
    }
}

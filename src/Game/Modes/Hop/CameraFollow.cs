using System.Numerics;
using Engine;

namespace Plinkrow;

/// <summary>Sees the canal from behind the ball, and leans a little after it. What shakes is a child, so neither disturbs the other.</summary>
public sealed class CameraFollow : Component
{
    /// <summary>Of the ball's way from the middle. A narrow window shows the outer lanes only to who leans further.</summary>
    public static float Lean => Screen.IsLandscape ? 0.12f : 0.3f;

    public SceneObject target;
    public RoadView view;

    /// <summary>Seconds in which it has nearly arrived.</summary>
    public float smoothDamp = 0.5f;

    // Degrees from the lower to the upper edge.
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

        // The song carries both along; only the rest is caught up with.
        float carried = ball.Z - lastZ;
        lastZ = ball.Z;
        if (carried >= 0)
            place.Z += carried;
        place = Approach(place, new(ball.X * Lean, ball.Y * Lean, ball.Z));
    }

    /// <summary>A spring without swinging, exact for any frame time.</summary>
    private Vector3 Approach(Vector3 from, Vector3 to)
    {
        float pull = 2 / smoothDamp, fade = MathF.Exp(-pull * Time.Delta);
        var way = from - to;
        var push = (followVelocity + way * pull) * Time.Delta;
        followVelocity = (followVelocity - push * pull) * fade;
        return to + (way + push) * fade;
    }
}

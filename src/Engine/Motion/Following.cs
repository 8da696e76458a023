using System.Numerics;

namespace Engine;

/// <summary>Smooth damping, as for cameras: fast while far away, slow when close, without overshooting the target.</summary>
public static class Following
{
    /// <summary>Returns the next position on the way to a target that may move. Call it once a frame.</summary>
    /// <param name="from">Current position.</param>
    /// <param name="to">Current position of the target.</param>
    /// <param name="velocity">Kept by the caller from frame to frame.</param>
    /// <param name="seconds">Approximate time until it arrives.</param>
    public static Vector3 Towards(this Vector3 from, Vector3 to, ref Vector3 velocity, float seconds)
    {
        // A critically damped spring, solved exactly for the length of the frame, so that a slow frame can't make it oscillate.
        float frequency = 2 / MathF.Max(seconds, 0.0001f), delta = Time.Delta;
        float decay = MathF.Exp(-frequency * delta);
        var offset = from - to;
        var change = velocity + frequency * offset;
        velocity = (velocity - frequency * change * delta) * decay;
        return to + (offset + change * delta) * decay;
    }
}

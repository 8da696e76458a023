using System.Numerics;

namespace Engine;

/// <summary>Lets things follow others softly, as cameras do: quickly while far away, and without swinging past.</summary>
public static class Following
{
    /// <summary>The next place on the way to a target that may move.</summary>
    /// <param name="from">Where it is.</param>
    /// <param name="to">Where the target is now.</param>
    /// <param name="velocity">To be kept from frame to frame.</param>
    /// <param name="seconds">About how long it takes to arrive.</param>
    public static Vector3 Towards(this Vector3 from, Vector3 to, ref Vector3 velocity, float seconds)
    {
        // A critically damped spring, solved for the length of the frame: it can't swing up in a slow one.
        float pull = 2 / MathF.Max(seconds, 0.0001f), delta = Time.Delta;
        float left = MathF.Exp(-pull * delta);
        var (away, change) = (from - to, velocity + pull * (from - to));
        velocity = (velocity - pull * change * delta) * left;
        return to + (away + change * delta) * left;
    }
}

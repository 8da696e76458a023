using System.Numerics;

namespace Engine;

/// <summary>Moves its object by velocity and gravity while <see cref="free"/> is true.</summary>
public sealed class Body : Component
{
    public bool free;

    /// <summary>In units per second.</summary>
    public Vector3 velocity;

    /// <summary>Acceleration in units per second squared.</summary>
    public Vector3 gravity = new(0, -9.81f, 0);

    protected override void OnUpdate()
    {
        if (!free)
            return;
        float delta = Time.Delta;
        Object.Position += (velocity + gravity * delta / 2) * delta;   // the same path at any frame rate
        velocity += gravity * delta;
    }
}

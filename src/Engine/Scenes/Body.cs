using System.Numerics;

namespace Engine;

/// <summary>Lets its object fly and fall while it is free. Otherwise whoever moves the object decides.</summary>
public sealed class Body : Component
{
    public bool free;

    /// <summary>Units a second.</summary>
    public Vector3 velocity;

    /// <summary>Units a second, gained every second.</summary>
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

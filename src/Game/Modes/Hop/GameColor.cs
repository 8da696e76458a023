using Engine;

namespace Plinkrow;

/// <summary>One theme: pictures that belong together, and the colours of what has none.</summary>
public sealed class GameColor
{
    public Picture sky, river, raft, driftingRaft;

    /// <summary>Of the rings around landings.</summary>
    public Colour light;

    /// <summary>Above the sky's picture.</summary>
    public Colour top;

    // Of the ground, at the horizon and where one stands.
    public Colour far, near;
}

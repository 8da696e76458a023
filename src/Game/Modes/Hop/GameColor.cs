using Engine;

namespace Plinkrow;

/// <summary>A theme of the canal: its pictures, and colours for the parts that have no picture.</summary>
public sealed class GameColor
{
    public Picture sky, river, raft, driftingRaft;

    /// <summary>Colour of the rings around landings.</summary>
    public Colour light;

    /// <summary>Colour above the picture of the sky.</summary>
    public Colour top;

    // Colours of the ground at the horizon and near the camera.
    public Colour far, near;
}

using Engine;

namespace LanternBeat.Gameplay;

/// <summary>
/// The cloth that notes fall over. Where the player has put the tap line higher, it reaches higher too and lifts the stage,
/// so that notes are seen as long as ever.
/// </summary>
public sealed class LaneCloth : Component
{
    private const float Seen = 4.2f;     // units above the line
    private const float Fringe = 0.28f;  // that the stage hangs over the cloth

    public ClipArea area;
    public Sprite lanes;

    /// <summary>Stays where it is.</summary>
    public SceneObject field;

    /// <summary>What moves with the upper edge.</summary>
    public List<SceneObject> edge = [];

    /// <summary>How far it has been raised, in units.</summary>
    public float Lift { get; private set; }

    private float Top => Object.LocalPosition.Y + area.size.Y / 2;

    /// <summary>True if that has moved it.</summary>
    public bool ShowAbove(float line)
    {
        float usualTop = Top - Lift;
        float change = Math.Max(0, line + Seen + Fringe - usualTop) - Lift;
        if (Math.Abs(change) < 0.001f)
            return false;
        Lift += change;
        area.size.Y += change;
        lanes.size.Y = area.size.Y;
        Object.LocalPosition.Y += change / 2;
        field.LocalPosition.Y -= change / 2;
        foreach (var each in edge)
            each.LocalPosition.Y += change;
        return true;
    }
}

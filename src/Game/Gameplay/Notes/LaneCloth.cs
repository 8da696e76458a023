using Engine;

namespace LanternBeat.Gameplay;

/// <summary>
/// The cloth behind falling notes. If the player has raised the tap line, the cloth grows upwards and lifts the stage, so that
/// notes stay visible for the same time.
/// </summary>
public sealed class LaneCloth : Component
{
    private const float Seen = 4.2f;   // visible units above the line
    private const float Fringe = 0.28f;   // units of the cloth that the stage covers

    public ClipArea area;
    public Sprite lanes;

    /// <summary>Parent of lanes and notes. It keeps its place while the cloth grows.</summary>
    public SceneObject field;

    /// <summary>Objects that move with the upper edge.</summary>
    public List<SceneObject> edge = [];

    /// <summary>Units by which the cloth has grown.</summary>
    public float Lift { get; private set; }

    private float Top => Object.LocalPosition.Y + area.size.Y / 2;

    /// <summary>Adapts the cloth to the height of the line. Returns whether it has changed.</summary>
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

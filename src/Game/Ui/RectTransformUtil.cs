using Engine;

namespace LanternBeat.Ui;

public static class RectTransformUtil
{
    /// <summary>Moves the left edge of an object that fills its parent; the others stay.</summary>
    public static void SetLeft(SceneObject o, float value)
    {
        if (o.Placement is { Fill: { } fill } placement)
            o.Placement = placement with { Fill = fill with { X = value } };
    }
}

using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Where something on a stage belongs when the play lies on its side.</summary>
[ForStages]
public sealed class WidePlace : Component
{
    public Vector2? at;
    public float? scale;
    public string layer = "";

    protected override void OnCreate()
    {
        if (!Screen.IsLandscape)
            return;
        if (at is { } place)
            Object.LocalPosition = new(place, Object.LocalPosition.Z);
        if (scale is { } size)
            Object.LocalScale = new(size, size, 1);
        if (layer.Length > 0)
            Object.Layer = layer;
    }
}

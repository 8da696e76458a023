using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Gives an object of the stage another place, scale or layer in landscape.</summary>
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

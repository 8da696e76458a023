using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Gives an object of the stage another place, scale, size or layer in landscape.</summary>
[ForStages]
public sealed class WidePlace : Component
{
    public Vector2? at;
    public float? scale;

    /// <summary>Size of its sprite, in units.</summary>
    public Vector2? size;

    public string layer = "";

    protected override void OnCreate()
    {
        if (!Screen.IsLandscape)
            return;
        if (at is { } place)
            Object.LocalPosition = new(place, Object.LocalPosition.Z);
        if (scale is { } factor)
            Object.LocalScale = new(factor, factor, 1);
        if (size is { } extent)
            Object.Need<Sprite>().size = extent;
        if (layer.Length > 0)
            Object.Layer = layer;
    }
}

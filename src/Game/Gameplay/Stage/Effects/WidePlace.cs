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

    /// <summary>Whether place and scale also change when the window gets another shape during the song.</summary>
    public bool follows;

    private (Vector3 Place, Vector3 Scale) usual;
    private bool isWide;

    protected override void OnCreate()
    {
        usual = (Object.LocalPosition, Object.LocalScale);
        if (Screen.IsLandscape)
            Widen();
    }

    protected override void OnUpdate()
    {
        if (!follows || isWide == Screen.IsLandscape)
            return;
        if (isWide)
            (Object.LocalPosition, Object.LocalScale, isWide) = (usual.Place, usual.Scale, false);
        else
            Widen();
    }

    private void Widen()
    {
        isWide = true;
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

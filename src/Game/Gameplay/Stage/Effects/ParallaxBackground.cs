using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Follows the movements of the stage in the view, by a share of the distance.</summary>
[ForStages]
public sealed class ParallaxBackground : Component
{
    public float parallaxEffectMultiplier;

    private Vector3? last;

    public override int UpdateOrder => 1001;   // after the camera has moved

    public float GetValue() => parallaxEffectMultiplier;

    public void SetValue(float share) => parallaxEffectMultiplier = share;

    protected override void OnAfterUpdate()
    {
        if (GameController.THIS is not { } play)
            return;
        var seen = play.background.Position - play.mapCamera.Object.Position;
        if (last is { } before)
            Object.Position += new Vector3(seen.X - before.X, seen.Y - before.Y, 0) * parallaxEffectMultiplier;
        last = seen;
    }
}

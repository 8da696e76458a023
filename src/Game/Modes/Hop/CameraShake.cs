using Engine;
using LanternBeat.Core;

namespace Plinkrow;

/// <summary>Shakes the camera, unless the player has switched camera effects off.</summary>
public sealed class CameraShake : Component
{
    /// <summary>Strength in units.</summary>
    public float shakeAmount = 0.25f;

    /// <param name="duration">Seconds until it is at rest.</param>
    public void Shake(float duration)
    {
        if (Settings.IsCameraEffectEnable)
            Object.ShakePlace(shakeAmount, duration);
    }
}

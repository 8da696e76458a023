using Engine;
using LanternBeat.Tools;

namespace Plinkrow;

/// <summary>Shakes what the camera sees, unless the player wants it to rest.</summary>
public sealed class CameraShake : Component
{
    /// <summary>Units.</summary>
    public float shakeAmount = 0.25f;

    /// <param name="duration">Seconds until it is at rest.</param>
    public void Shake(float duration)
    {
        if (SettingController.IsCameraEffectEnable)
            Object.ShakePlace(shakeAmount, duration);
    }
}

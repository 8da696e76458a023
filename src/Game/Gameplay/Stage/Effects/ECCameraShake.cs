using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shakes its object while a shake is running. All objects with this component shake together.</summary>
[ForStages]
public sealed class ECCameraShake : Component
{
    /// <summary>Object that shakes; null for its own.</summary>
    public SceneObject? camTransform;

    /// <summary>How fast a shake dies away.</summary>
    public float decreaseFactor = 1;

    private Vector3 rest;
    private bool isShaking;

    /// <summary>Remaining seconds of the shake.</summary>
    public static float shakeDuration { get; set; }

    /// <summary>Strength of the shake in units.</summary>
    public static float shakeAmount { get; set; }

    private SceneObject Shaken => camTransform ?? Object;

    protected override void OnEnable() => rest = Shaken.LocalPosition;

    protected override void OnUpdate()
    {
        if (shakeDuration > 0 && shakeAmount > 0)
        {
            Shaken.LocalPosition = rest + new Vector3(Dice.Range(-1f, 1), Dice.Range(-1f, 1), 0) * shakeAmount;
            shakeDuration -= Time.Delta * decreaseFactor;
            shakeAmount -= Time.Delta * decreaseFactor;
            isShaking = true;
        }
        else if (isShaking)
        {
            Shaken.LocalPosition = rest;
            isShaking = false;
        }
    }
}

/// <summary>Starts a shake when its object appears, for example with an explosion.</summary>
[ForStages]
public sealed class ECCameraShakeCaller : Component
{
    public float ProjectileShakeDuration = 0.08f;
    public float ProjectileShakeAmount = 0.1f;

    protected override void OnStart() => (ECCameraShake.shakeDuration, ECCameraShake.shakeAmount) = (ProjectileShakeDuration, ProjectileShakeAmount);
}

/// <summary>Plays a camera's own shake animation.</summary>
[ForStages]
public sealed class ECCameraShakeProjectile : Component
{
    public Animator CamerShakeAnimator;

    public void ShakeCamera() => CamerShakeAnimator.SetTrigger("CameraShakeTrigger");
}

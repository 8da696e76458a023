using Engine;

namespace LanternBeat.Modes;

/// <summary>Lets a sparkler shoot by itself, to show it before it is chosen.</summary>
public sealed class GunShow : Component
{
    private const float Height = 4.6f;   // of the sight, in units
    private const float Swing = 1.2f;
    private const float SwingSeconds = 3.2f;
    private const float ShotSeconds = 0.8f;

    private float age;

    protected override void OnStart()
    {
        var gun = Object.Need<GunController>();
        gun.gunSightTrans.LocalPosition.Y = Height;
        gun.Burn(true);
    }

    protected override void OnUpdate()
    {
        var gun = Object.Need<GunController>();
        if ((int)(age / ShotSeconds) != (int)((age += Time.Delta) / ShotSeconds))
            gun.PlayShotEff();
        gun.Aim(Swing * MathF.Sin(age * MathF.Tau / SwingSeconds));
    }
}

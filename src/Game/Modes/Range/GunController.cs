using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Tools;

namespace LanternBeat.Modes;

/// <summary>A sparkler on its stand. It points at its sight, and spits light at whatever that finds.</summary>
public sealed class GunController : Component
{
    private const float DragPixels = 1080;        // takes the sight from one end to the other and back
    private const float GlideSeconds = 0.03f;
    private const float PassSeconds = 0.15f;      // from shot to shot while a target is held
    private const float KickSeconds = 0.1f;
    private const float FlashSeconds = 0.14f;
    private const float Kick = 0.14f;             // back along the sparkler, in units
    private const float Swelling = 0.25f;         // of the sight

    /// <summary>As it is stored.</summary>
    public string gunID = "";

    public SceneObject gunSightTrans, gunTrans;

    /// <summary>Lies on the sight while something is lit.</summary>
    public SceneObject sightHot;

    /// <summary>Recoils.</summary>
    public SceneObject body;

    /// <summary>At the mouth: what bursts out, and what lies between it and the sight, one unit long.</summary>
    public SceneObject flash, trail;

    public Particles gunShotEff;

    /// <summary>Burn as long as a finger is down.</summary>
    public Particles sparks;

    public Sound audioSource;

    private float touchStartX, sightStartX;
    private float sightMinX = -3, sightMaxX = 3;
    private float sinceShot = float.MaxValue;
    private bool isLooping;

    /// <summary>Where it is aimed at, in units beside the middle.</summary>
    public float X { get; private set; }

    /// <summary>The sight goes from one to the other.</summary>
    public void SetGunPosXConfig(float min, float max) => (sightMinX, sightMaxX) = (min, max);

    /// <summary>Puts the sight on a rope, with which it moves.</summary>
    public void Hang(SceneObject rope)
    {
        gunSightTrans.SetParent(rope);
        gunSightTrans.LocalPosition.Y = 0;
    }

    public void Aim(float x) => X = Math.Clamp(x, sightMinX, sightMaxX);

    /// <summary>A finger takes the sight along from wherever it has gone down.</summary>
    /// <param name="finger">In pixels of the layout.</param>
    public void Grip(float finger) => (touchStartX, sightStartX) = (finger, X);

    public void Drag(float finger) => Aim(sightStartX + (finger - touchStartX) / DragPixels * (sightMaxX - sightMinX) * 2);

    public void Burn(bool on) => sparks.plays = on;

    public void PlayShotEff()
    {
        sinceShot = 0;
        gunShotEff.Play();
        if (SettingController.IsGunSFXOn)
            AudioManager2.Instance.PlaySFX(audioSource);
    }

    /// <summary>One shot after the other, until it is told to stop.</summary>
    public void PlayShotEffLoop()
    {
        isLooping = true;
        PlayShotEff();
    }

    /// <summary>The last shot is seen to its end.</summary>
    public void StopShotEffLoop() => isLooping = false;

    protected override void OnUpdate()
    {
        sinceShot += Time.Delta;
        if (isLooping && sinceShot >= PassSeconds)
            PlayShotEff();
        ref float sight = ref gunSightTrans.LocalPosition.X;
        sight += (X - sight) * Math.Min(1, Time.Delta / GlideSeconds);
        Point();
        ShowShot();
    }

    private void Point()
    {
        var way = gunTrans.Parent!.ToLocal(gunSightTrans.Position) - gunTrans.LocalPosition;
        gunTrans.LocalRotation.Z = -MathF.Atan2(way.X, way.Y) * 180 / MathF.PI;
        trail.LocalScale.Y = Math.Max(0, new Vector2(way.X, way.Y).Length() - trail.LocalPosition.Y);
    }

    private void ShowShot()
    {
        float kick = Math.Max(0, 1 - MathF.Abs(2 * sinceShot / KickSeconds - 1));
        float light = Math.Max(0, 1 - sinceShot / FlashSeconds);
        gunSightTrans.LocalScale = new(1 + Swelling * kick, 1 + Swelling * kick, 1);
        body.LocalPosition.Y = -Kick * kick;
        flash.Alpha = trail.Alpha = light;
        sightHot.Alpha = isLooping ? 1 : light;
    }
}

using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Modes;

/// <summary>A sparkler on its stand. It turns towards its sight and shoots sparks at the targets there.</summary>
public sealed class GunController : Component
{
    private const float DragPixels = 1080;        // drag that takes the sight from one end to the other and back
    private const float GlideSeconds = 0.03f;
    private const float PassSeconds = 0.15f;      // between two shots while a target is held
    private const float KickSeconds = 0.1f;
    private const float FlashSeconds = 0.14f;
    private const float Kick = 0.14f;             // recoil in units
    private const float Swelling = 0.25f;         // of the sight with each shot

    /// <summary>Id in saved games.</summary>
    public string gunID = "";

    public SceneObject gunSightTrans, gunTrans;

    /// <summary>Glows on the sight while a target is lit.</summary>
    public SceneObject sightHot;

    /// <summary>The part that recoils.</summary>
    public SceneObject body;

    /// <summary>The flash at the mouth, and the trail of light from there to the sight. The trail is one unit long and gets stretched.</summary>
    public SceneObject flash, trail;

    public Particles gunShotEff;

    /// <summary>Burn while a finger is down.</summary>
    public Particles sparks;

    public Sound audioSource;

    private float touchStartX, sightStartX;
    private float sightMinX = -3, sightMaxX = 3;
    private float sinceShot = float.MaxValue;
    private bool isLooping;

    /// <summary>Where the sparkler aims, in units from the middle.</summary>
    public float X { get; private set; }

    /// <summary>Sets how far the sight can go to the left and to the right.</summary>
    public void SetGunPosXConfig(float min, float max) => (sightMinX, sightMaxX) = (min, max);

    /// <summary>Attaches the sight to a rope, so that it moves with the rope.</summary>
    public void Hang(SceneObject rope)
    {
        gunSightTrans.SetParent(rope);
        gunSightTrans.LocalPosition.Y = 0;
    }

    public void Aim(float x) => X = Math.Clamp(x, sightMinX, sightMaxX);

    /// <summary>Starts a drag. The sight stays where it is and then follows the movement of the finger.</summary>
    /// <param name="finger">Position of the finger in pixels of the layout.</param>
    public void Grip(float finger) => (touchStartX, sightStartX) = (finger, X);

    public void Drag(float finger) => Aim(sightStartX + (finger - touchStartX) / DragPixels * (sightMaxX - sightMinX) * 2);

    public void Burn(bool on) => sparks.plays = on;

    public void PlayShotEff()
    {
        sinceShot = 0;
        gunShotEff.Play();
        if (Settings.IsGunSFXOn)
            AudioManager2.Instance.PlaySFX(audioSource);
    }

    /// <summary>Shoots again and again until the loop is stopped.</summary>
    public void PlayShotEffLoop()
    {
        isLooping = true;
        PlayShotEff();
    }

    /// <summary>Ends the loop after the current shot.</summary>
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

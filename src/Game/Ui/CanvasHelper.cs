using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>Tells everybody when the screen has been turned or resized. Interfaces keep clear of its notches by themselves.</summary>
public sealed class CanvasHelper : Component
{
    private static readonly List<CanvasHelper> Instances = [];

    private static (Vector2 Pixels, ScreenOrientation Orientation)? seen;

    /// <summary>On devices that are held in the hand.</summary>
    public static SceneEvent onOrientationChange { get; } = new();

    /// <summary>On all others.</summary>
    public static SceneEvent onResolutionChange { get; } = new();

    public static bool isLandscape => Device.Current.IsMobile ? Screen.Orientation >= ScreenOrientation.LandscapeLeft : Pixels.X > Pixels.Y;

    private static Vector2 Pixels => Screen.Window * Screen.Scale;

    protected override void OnCreate()
    {
        Instances.Add(this);
        if (seen is not null)
            return;
        Log.Info("CanvasHelper :: screenChangeVarsInitialized");
        seen = (Pixels, Screen.Orientation);
    }

    protected override void OnUpdate()
    {
        if (Instances[0] != this || seen is not { } before || before == (Pixels, Screen.Orientation))
            return;
        seen = (Pixels, Screen.Orientation);
        if (!Device.Current.IsMobile)
        {
            if (before.Pixels != Pixels)
                onResolutionChange.Invoke();
        }
        else if (before.Orientation != Screen.Orientation)
        {
            Log.Info($"Orientation changed from {before.Orientation} to {Screen.Orientation} at {Time.SinceStart}");
            onOrientationChange.Invoke();
        }
    }

    protected override void OnDestroy() => Instances.Remove(this);
}

using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>Raises events when the screen is turned or resized. The layout keeps clear of notches without it.</summary>
public sealed class CanvasHelper : Component
{
    private static readonly List<CanvasHelper> Instances = [];

    private static (Vector2 Pixels, ScreenOrientation Orientation)? seen;

    /// <summary>Raised on mobile devices when the screen is turned.</summary>
    public static SceneEvent onOrientationChange { get; } = new();

    /// <summary>Raised on all other devices when the window is resized.</summary>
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

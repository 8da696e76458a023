using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>Keeps the child SafeArea of an interface clear of notches, and tells everybody when the screen has changed.</summary>
public sealed class CanvasHelper : Component
{
    private static readonly List<CanvasHelper> Instances = [];

    private static (Vector2 Pixels, ScreenOrientation Orientation, Vector4 Covered)? seen;

    private SceneObject? safeArea;

    public static SceneEvent onOrientationChange { get; } = new();

    public static SceneEvent onResolutionChange { get; } = new();

    public static bool isLandscape => Device.Current.IsMobile ? Screen.Orientation >= ScreenOrientation.LandscapeLeft : Pixels.X > Pixels.Y;

    private static Vector2 Pixels => Screen.Window * Screen.Scale;

    public static Vector2 GetCanvasSize() => Instances[0].Object.Size;

    public static Vector2 GetSafeAreaSize() => Instances.Find(static canvas => canvas.safeArea is not null)?.safeArea!.Size ?? GetCanvasSize();

    protected override void OnCreate()
    {
        Instances.Add(this);
        safeArea = Object.Child("SafeArea");
        seen ??= Now();
    }

    protected override void OnStart() => ApplySafeArea();

    protected override void OnUpdate()
    {
        if (Instances[0] != this || seen is not { } before)
            return;
        var now = Now();
        if (now == before)
            return;
        seen = now;
        if (Device.Current.IsMobile && now.Orientation != before.Orientation)
        {
            Log.Info($"Orientation changed from {before.Orientation} to {now.Orientation} at {Time.SinceStart}");
            onOrientationChange.Invoke();
        }
        else if (!Device.Current.IsMobile && now.Pixels != before.Pixels)
        {
            onResolutionChange.Invoke();
        }

        Instances.ForEach(static canvas => canvas.ApplySafeArea());
    }

    protected override void OnDestroy() => Instances.Remove(this);

    private static (Vector2 Pixels, ScreenOrientation Orientation, Vector4 Covered) Now() => (Pixels, Screen.Orientation, Device.Current.CoveredEdges);

    private void ApplySafeArea()
    {
        if (safeArea is null)
            return;

        // The layout may leave room at the edges anyway.
        var free = (Screen.Window - Object.Size) / 2;
        var fill = Vector4.Max(Vector4.Zero, Device.Current.CoveredEdges / Screen.Scale - new Vector4(free.X, free.Y, free.X, free.Y));
        safeArea.Placement = (safeArea.Placement ?? new()) with { Fill = fill, IsFree = true };
    }
}

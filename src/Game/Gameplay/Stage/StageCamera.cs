using Engine;
using LanternBeat.Tools;
using static LanternBeat.Core.CommonUtil;

namespace LanternBeat.Gameplay;

/// <summary>How near the cameras of a play are, and what shakes.</summary>
/// <param name="camera">Looks at the stage.</param>
/// <param name="notesCamera">Looks at the notes.</param>
public sealed class StageCamera(Camera camera, Camera notesCamera)
{
    private const int Vibrations = 10;
    private const float ShakeDegrees = 90;   // for a strength of 1

    private SceneObject? stage;
    private Action? goBack;   // made once, as beats may ask for it
    private float backSeconds;

    /// <summary>Units from the middle to the upper edge, as the stage is fitted into the view.</summary>
    public float UsualSize { get; } = ViewSize(camera);

    /// <summary>What the camera returns to.</summary>
    public float Size { get; private set; } = ViewSize(camera);

    // Of the stage itself.
    public float UsualScale { get; private set; } = 1;
    public float Scale { get; private set; } = 1;

    public static float ViewSize(Camera camera) => Screen.Layout.Y / 2 / camera.Zoom;

    /// <summary>Comes nearer for a moment.</summary>
    /// <param name="share">Of the view that is lost.</param>
    /// <param name="seconds">How long it takes.</param>
    /// <param name="backSeconds">For the way back.</param>
    public void Bump(float share, float seconds, float backSeconds)
    {
        float target = Size * (1 - share);
        if (!SettingController.IsCameraEffectEnable || !(target > 0))
            return;
        this.backSeconds = backSeconds;
        camera.ZoomTo(target, seconds, then: goBack ??= () => camera.ZoomTo(Size, this.backSeconds));
    }

    /// <param name="zoom">2 shows everything twice as large.</param>
    /// <param name="seconds">How long it takes.</param>
    /// <param name="ease">How it gets there.</param>
    public void Zoom(float zoom, float seconds, Ease ease)
    {
        if (!(zoom > 0) || !SettingController.IsCameraEffectEnable)
            return;
        Size = UsualSize / zoom;
        camera.ZoomTo(Size, seconds, ease);
    }

    /// <param name="size">Half the height that is seen, in units.</param>
    /// <param name="seconds">How long it takes.</param>
    public void ShowNotes(float size, float seconds)
    {
        if (size > 0 && SettingController.IsCameraEffectEnable)
            notesCamera.ZoomTo(size, seconds);
    }

    /// <summary>Enlarges the stage itself.</summary>
    /// <param name="zoom">0 is its usual size.</param>
    /// <param name="seconds">How long it takes.</param>
    public void Enlarge(float zoom, float seconds)
    {
        if (stage is null || !SettingController.IsCameraEffectEnable || zoom == -1)
            return;
        Scale = zoom + 1;
        stage.ScaleTo(Scale < 0 ? -UsualScale / Scale : Scale * UsualScale, seconds);
    }

    /// <param name="stageShake">Seconds and strength: <c>0.5, 0.1</c>.</param>
    /// <param name="notesShake">The same for the notes.</param>
    /// <param name="position">What shakes.</param>
    /// <param name="rotation">The same.</param>
    /// <param name="scale">The same.</param>
    public void Shake(string stageShake, string notesShake, bool position, bool rotation, bool scale)
    {
        if (stage is not null)
            Shake(stage, stageShake, position, rotation, scale);
        Shake(notesCamera.Object, notesShake, position, rotation, scale);
    }

    internal void Take(SceneObject shown)
    {
        stage = shown;
        UsualScale = Scale = shown.LocalScale.X;
    }

    private static void Shake(SceneObject o, string shake, bool position, bool rotation, bool scale)
    {
        string[] parts = shake.Split(',');
        float seconds = ParseNumber(parts[0]) ?? 0;
        float strength = parts.Length > 1 ? ParseNumber(parts[1]) ?? 0 : 0;
        if (!(seconds > 0) || strength == 0)
            return;
        if (position)
            o.ShakePlace(strength, seconds, Vibrations);
        if (rotation)
            o.ShakeTurn(strength * ShakeDegrees, seconds, Vibrations);
        if (scale)
            o.ShakeScale(strength, seconds, Vibrations);
    }
}

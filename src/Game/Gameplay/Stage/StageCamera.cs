using Engine;
using LanternBeat.Core;
using static LanternBeat.Core.CommonUtil;

namespace LanternBeat.Gameplay;

/// <summary>Zoom and shakes of the play's cameras.</summary>
/// <param name="camera">Camera of the stage.</param>
/// <param name="notesCamera">Camera of the notes.</param>
public sealed class StageCamera(Camera camera, Camera notesCamera)
{
    private const int Vibrations = 10;
    private const float ShakeDegrees = 90;   // for a strength of 1

    private SceneObject? stage;
    private Action? goBack;   // created once, since it may be needed on every beat
    private float backSeconds;
    private float? usualNotesSize;   // null until the notes are zoomed

    /// <summary>Half the height of the stage's view without zoom, in units.</summary>
    public float UsualSize { get; } = ViewSize(camera);

    /// <summary>Half the height of the stage's view with the current zoom, in units. <see cref="Bump"/> returns to it.</summary>
    public float Size { get; private set; } = ViewSize(camera);

    // Scale of the stage: the usual one and the current one.
    public float UsualScale { get; private set; } = 1;
    public float Scale { get; private set; } = 1;

    public static float ViewSize(Camera camera) => Screen.Layout.Y / 2 / camera.Zoom;

    /// <summary>Zooms in for a moment.</summary>
    /// <param name="share">Share by which the view gets smaller.</param>
    /// <param name="seconds">Seconds for zooming in.</param>
    /// <param name="backSeconds">Seconds for zooming out again.</param>
    public void Bump(float share, float seconds, float backSeconds)
    {
        float target = Size * (1 - share);
        if (!Settings.IsCameraEffectEnable || !(target > 0))
            return;
        this.backSeconds = backSeconds;
        camera.ZoomTo(target, seconds, then: goBack ??= () => camera.ZoomTo(Size, this.backSeconds));
    }

    /// <param name="zoom">2 shows everything twice as large.</param>
    public void Zoom(float zoom, float seconds, Ease ease)
    {
        if (!(zoom > 0) || !Settings.IsCameraEffectEnable)
            return;
        Size = UsualSize / zoom;
        camera.ZoomTo(Size, seconds, ease);
    }

    /// <param name="size">Half the height of the view, in units.</param>
    public void ShowNotes(float size, float seconds)
    {
        if (!(size > 0) || !Settings.IsCameraEffectEnable)
            return;
        usualNotesSize ??= notesCamera.HalfHeight;
        notesCamera.ZoomTo(size, seconds);
    }

    /// <summary>Scales the stage itself.</summary>
    /// <param name="zoom">0 for the usual size, 1 for twice the size.</param>
    public void Enlarge(float zoom, float seconds)
    {
        if (stage is null || !Settings.IsCameraEffectEnable || zoom == -1)
            return;
        Scale = zoom + 1;
        stage.ScaleTo(Scale < 0 ? -UsualScale / Scale : Scale * UsualScale, seconds);
    }

    /// <param name="stageShake">Seconds and strength, such as <c>0.5, 0.1</c>.</param>
    /// <param name="notesShake">Seconds and strength for the notes.</param>
    public void Shake(string stageShake, string notesShake, bool position, bool rotation, bool scale)
    {
        if (stage is not null)
            Shake(stage, stageShake, position, rotation, scale);
        Shake(notesCamera.Object, notesShake, position, rotation, scale);
    }

    /// <summary>Returns to the usual view if the player has switched off camera moves during a pause. What would zoom out later is ignored then.</summary>
    public void TakeSettings()
    {
        if (!Settings.IsCameraEffectEnable)
            Reset();
    }

    /// <summary>Returns to the usual view at once.</summary>
    public void Reset()
    {
        Size = UsualSize;
        camera.ZoomTo(Size, 0);
        if (usualNotesSize is { } notesSize)
            notesCamera.ZoomTo(notesSize, 0);
        if (Scale != UsualScale)
            stage?.ScaleTo(Scale = UsualScale, 0);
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

using System.Numerics;
using Engine;
using LanternBeat.Tools;
using static LanternBeat.Core.CommonUtil;

namespace LanternBeat.Gameplay;

// How near the cameras are, and what shakes.
public partial class GameController
{
    private const int Vibrations = 10;
    private const float ShakeDegrees = 90;   // for a strength of 1

    /// <summary>Units from the middle to the upper edge, as the stage is fitted into the view.</summary>
    public float mapCameraBaseSize { get; set; }

    /// <summary>What the stage's camera returns to.</summary>
    public float mapCameraSize { get; set; } = 1;

    public float mainCameraSize { get; set; }
    public float mapBaseScale { get; set; }
    public float mapZoomScale { get; set; }

    /// <summary>How much larger the view is than the one that lines were laid out for.</summary>
    public float layoutScale { get; set; } = 1;

    /// <summary>Where the middle of the stage is seen, without a camera.</summary>
    public virtual Vector3 StageMiddle => default;

    /// <summary>Fits stage and notes into the view. Whatever the window, the layout keeps its shape.</summary>
    public virtual void FitCameras()
    {
        (float laidOutFor, mainCameraSize) = FitMainCamera();
        mapBaseScale = mapZoomScale = mapData?.Object.LocalScale.X ?? 1;
        tapAreaPositionY = CalculateTapAreaPositionY();
        OnCameraSizeChanged(laidOutFor, mainCameraSize);
        RefreshTimeMoving();
        ResetPlayState();
        ApplyMapLayers();
    }

    public virtual void OnCameraSizeChanged(float oldSize, float newSize)
    {
        layoutScale = newSize / oldSize;
        side.Spread(layoutScale);
        otherSide?.Spread(layoutScale);
        background.LocalScale *= layoutScale;
        UpdateTapAreaPosition(0);
        ReadLines();
    }

    public virtual void ApplyMapLayers() { }

    /// <summary>Comes nearer for a moment.</summary>
    /// <param name="zoom">Share of the view that is lost.</param>
    /// <param name="duration">Seconds.</param>
    /// <param name="backTime">Seconds for the way back.</param>
    public void AddCameraZoom(float zoom, float duration, float backTime)
    {
        float target = mapCameraSize * (1 - zoom);
        if (!SettingController.IsCameraEffectEnable || !(target > 0))
            return;
        mapCamera.ZoomTo(target, duration, then: () => mapCamera.ZoomTo(mapCameraSize, backTime));
    }

    /// <param name="zoom">2 shows everything twice as large.</param>
    /// <param name="duration">Seconds.</param>
    /// <param name="ease">How it gets there.</param>
    public void SetCameraZoom(float zoom, float duration, Ease ease)
    {
        if (!(zoom > 0) || !SettingController.IsCameraEffectEnable)
            return;
        mapCameraSize = mapCameraBaseSize / zoom;
        mapCamera.ZoomTo(mapCameraSize, duration, ease);
    }

    public void SetMainCamZoom46(float size, float duration)
    {
        if (size > 0 && SettingController.IsCameraEffectEnable)
            mainCamera.ZoomTo(size, duration);
    }

    /// <summary>Enlarges the stage itself.</summary>
    /// <param name="zoom">0 is its usual size.</param>
    /// <param name="duration">Seconds.</param>
    public void SetMapZoom(float zoom, float duration)
    {
        if (mapData is not { } stage || !SettingController.IsCameraEffectEnable || zoom == -1)
            return;
        mapZoomScale = zoom + 1;
        stage.Object.ScaleTo(mapZoomScale < 0 ? -mapBaseScale / mapZoomScale : mapZoomScale * mapBaseScale, duration);
    }

    /// <param name="stageShake">Seconds and strength: <c>0.5, 0.1</c>.</param>
    /// <param name="cameraShake">The same for the notes.</param>
    /// <param name="position">What shakes.</param>
    /// <param name="rotation">The same.</param>
    /// <param name="scale">The same.</param>
    public void ScreenShake(string stageShake, string cameraShake, bool position, bool rotation, bool scale)
    {
        if (mapData is { } stage)
            Shake(stage.Object, stageShake, position, rotation, scale);
        Shake(mainCamera.Object, cameraShake, position, rotation, scale);
    }

    public void ScreenShakePosition(string stageShake, string cameraShake) => ScreenShake(stageShake, cameraShake, position: true, rotation: false, scale: false);

    public void ScreenShakeRotation(string stageShake, string cameraShake) => ScreenShake(stageShake, cameraShake, position: false, rotation: true, scale: false);

    public void ScreenShakeScale(string stageShake, string cameraShake) => ScreenShake(stageShake, cameraShake, position: false, rotation: false, scale: true);

    /// <summary>The view that the lines were laid out for, and the one that is seen, from the middle to the upper edge.</summary>
    protected virtual (float LaidOutFor, float Seen) FitMainCamera() => (ViewSize(mainCamera), ViewSize(mainCamera));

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

    /// <summary>To be called before anything zooms, which begins while the stage still loads.</summary>
    private void ReadMapCamera() => mapCameraBaseSize = mapCameraSize = ViewSize(mapCamera);

    private static float ViewSize(Camera camera) => Screen.Layout.Y / 2 / camera.Zoom;
}

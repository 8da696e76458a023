using System.Numerics;
using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Gameplay;

// What is seen of the stage. Names of old forward to who does it.
public partial class GameController
{
    public StageCamera stageCamera { get; private set; }

    public StageFocus stageFocus { get; private set; }

    public StageVideos stageVideos { get; } = new();

    /// <summary>How much larger the view is than the one that lines were laid out for.</summary>
    public float layoutScale { get; set; } = 1;

    /// <summary>Where the middle of the stage is seen, without a camera.</summary>
    public virtual Vector3 StageMiddle => default;

    /// <summary>Fits stage and notes into the view. Whatever the window, the layout keeps its shape.</summary>
    public virtual void FitCameras()
    {
        var (laidOutFor, seen) = FitMainCamera();
        stageCamera.Take(mapData!.Object);
        tapAreaPositionY = CalculateTapAreaPositionY();
        OnCameraSizeChanged(laidOutFor, seen);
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

    public void AddCameraZoom(float zoom, float duration, float backTime) => stageCamera.Bump(zoom, duration, backTime);

    public void SetCameraZoom(float zoom, float duration, Ease ease) => stageCamera.Zoom(zoom, duration, ease);

    public void SetMainCamZoom46(float size, float duration) => stageCamera.ShowNotes(size, duration);

    public void SetMapZoom(float zoom, float duration) => stageCamera.Enlarge(zoom, duration);

    public void ScreenShake(string stageShake, string cameraShake, bool position, bool rotation, bool scale) =>
        stageCamera.Shake(stageShake, cameraShake, position, rotation, scale);

    public void ScreenShakePosition(string stageShake, string cameraShake) => ScreenShake(stageShake, cameraShake, position: true, rotation: false, scale: false);

    public void ScreenShakeRotation(string stageShake, string cameraShake) => ScreenShake(stageShake, cameraShake, position: false, rotation: true, scale: false);

    public void ScreenShakeScale(string stageShake, string cameraShake) => ScreenShake(stageShake, cameraShake, position: false, rotation: false, scale: true);

    /// <param name="character">None means the middle.</param>
    public virtual void FocusCharacter(Character? character) => stageFocus.LookAt(character);

    public virtual void CheckFocusCharacterChange(BoxBase note) => stageFocus.LookAtSingerOf(note);

    /// <summary>Follows something that moves.</summary>
    public virtual void FocusObject(SceneObject target) => stageFocus.Follow(target);

    public void SetTimeCameraFocusObject(float seconds) => stageFocus.FollowSeconds = seconds;

    public void LockFocusCharacter()
    {
        stageFocus.IsLocked = true;
        FocusCharacter(null);
    }

    public void UnlockFocusCharacter() => stageFocus.IsLocked = false;

    /// <summary>The view that the lines were laid out for, and the one that is seen, from the middle to the upper edge.</summary>
    protected virtual (float LaidOutFor, float Seen) FitMainCamera()
    {
        float seen = StageCamera.ViewSize(mainCamera);
        return (seen, seen);
    }
}

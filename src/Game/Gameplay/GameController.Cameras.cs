/*
 * Keeps the state of the map and main cameras: their sizes, the map's scale, the character or
 * object in focus, and slow motion. The values are plain properties of the controller, so the rest
 * of the class, the derived modes and outside callers share them. LoadSongRoutine fills
 * focusSwitchInterval and then calls AddTick and FitCameras, in that order, once the map is cloned
 * and the music loaded. Modes shape the cameras through the virtual methods; the zooms, shakes and
 * slow motion are not open to overriding.
 */
using System.Numerics;
using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Gameplay;

// Chart events and what the cameras do.
public partial class GameController
{

    public float mapCameraBaseSize { get; set; }
    /// <summary>
    /// Starts at 1 while mapCameraBaseSize starts at 0, so the two can't be compared before both
    /// have been set.
    /// </summary>
    public float mapCameraSize { get; set; } = 1;
    public float mainCameraSize { get; set; }
    public float mapBaseScale { get; set; }
    public float mapZoomScale { get; set; }
    public float layoutScale { get; set; } = 1;
    public Character? focusedCharacter { get; set; }
    public bool isFocusLocked { get; set; }
    public bool isFocusOnOpponent { get; set; } = true;
    public float lastFocusChangeTime { get; set; }
    /// <summary>
    /// In seconds, and 0 until LoadSongRoutine has derived it from the bpm of the song.
    /// </summary>
    public float focusSwitchInterval { get; set; }
    public bool isFollowingObject { get; set; }
    public bool isFollowReady { get; set; }
    public SceneObject? focusObject { get; set; }
    /// <summary>
    /// Starts at -1, which no real duration can be, so a reader can tell unset from a duration of
    /// zero.
    /// </summary>
    public float focusObjectDuration { get; set; } = -1;
    public float focusObjectElapsed { get; set; }
    public Vector3 followBackgroundOrigin { get; set; }
    public Vector3 followObjectOrigin { get; set; }
    public float slowMotionDuration { get; set; }

    /// <summary>
    /// Gets the fresh clone of the map, after the music has been loaded.
    /// </summary>
    public virtual void AddTick(MapData stage) { }

    public virtual void FitCameras() { }

    public virtual void OnCameraSizeChanged(float oldSize, float newSize) { }

    public virtual void ApplyMapLayers() { }

    public virtual void FocusCharacter(Character? character) { }

    public virtual void CheckFocusCharacterChange(BoxBase note) { }

    public virtual void FocusObject(SceneObject target) { }

    public virtual void SkipTime(float seconds) { }

    public void HandleEvent(Qel.NoteEventItem item) { }

    public void AddCameraZoom(float zoom, float duration, float backTime) { }

    public void SetCameraZoom(float zoom, float duration, Ease ease) { }

    public void SetMainCamZoom46(float size, float duration) { }

    public void SetMapZoom(float zoom, float duration) { }

    public void ScreenShake(string stageShake, string cameraShake, bool position, bool rotation, bool scale) { }

    public void ScreenShakePosition(string stageShake, string cameraShake) { }

    public void ScreenShakeRotation(string stageShake, string cameraShake) { }

    public void ScreenShakeScale(string stageShake, string cameraShake) { }

    public void LockFocusCharacter() { }

    public void UnlockFocusCharacter() { }

    public void SetTimeCameraFocusObject(float seconds) { }

    public void StartSlowMotion() { }

    public void FinishSlowMotion() { }

    public void SetSlowMotionInTime(int seconds) { }

    public void RemoveTick(MapData stage) { }

    public void SeekToTime(float songTime) { }

    public void DebugSkipTime(float seconds) { }

    public void DebugSkipToNextEvent() { }

    public static void DebugSkipTimeStatic(float seconds) { }
}

using Engine;
using static LanternBeat.Core.CommonUtil;

namespace LanternBeat.Gameplay;

// Speed of the notes, and the cameras.
public sealed partial class AnimationTool
{
    /// <summary>Changes the speed of the notes. Takes a factor on the start speed, and seconds: <c>1.5:0.5</c>.</summary>
    public void ChangeScrollSpeed(string change) => WithPair(change, static (play, times, seconds) => play.ChangeScrollSpeed(times, seconds));

    public void AddScrollSpeed(string change) => WithPair(change, static (play, more, seconds) => play.AddScrollSpeed(more, seconds));

    /// <summary>Scales the stage. Takes the zoom, with 0 for the usual size, and seconds: <c>0.2:0.5</c>.</summary>
    public void SetMapZoom(string change) => WithPair(change, static (play, zoom, seconds) => play.stageCamera.Enlarge(zoom, seconds));

    /// <summary>Zooms the notes' camera. Takes half the height of the view in units, and seconds: <c>5:0.5</c>.</summary>
    public void SetMainCamZoom46(string change) => WithPair(change, static (play, size, seconds) => play.stageCamera.ShowNotes(size, seconds));

    /// <summary>Moves and turns the notes' camera like an object, whose scale gives half the height of the view (y) and the seconds (z).</summary>
    public void SetMainCamZoom46(SceneObject place)
    {
        if (Play?.mainCamera is not { } camera)
            return;
        float seconds = place.LocalScale.Z;
        camera.Object.MoveTo(place.LocalPosition, seconds);
        camera.Object.TurnTo(place.LocalRotation, seconds);
        camera.ZoomTo(place.LocalScale.Y, seconds);
    }

    /// <summary>Zooms the stage's camera. Takes zoom, seconds and ease, each of which can be left out: <c>2:0.5:OutBack</c>.</summary>
    public void SetCameraZoom(string change)
    {
        string[] parts = [.. change.Split(':'), "", ""];
        Play?.stageCamera.Zoom(ParseNumber(parts[0]) ?? 1, ParseNumber(parts[1]) ?? 0, ParseEnum(parts[2], Ease.Linear));
    }

    /// <summary>Shakes the cameras. Takes seconds and strength for the stage, then for the notes: <c>0.5,10:0.5,2</c>.</summary>
    public void ScreenShakeRotation(string shakes) => Shake(shakes, rotation: true);

    public void ScreenShakeScale(string shakes) => Shake(shakes, scale: true);

    public void ScreenShakePosition(string shakes) => Shake(shakes, position: true);

    /// <param name="who">0 for the companion, 1 for the player, anything else for the opponent.</param>
    public void FocusCharacter(int who) => Play?.FocusCharacter(who switch
    {
        0 => Stage?.companionPlayer,
        1 => Player,
        _ => Opponent,
    });

    public void FocusGameObject(SceneObject target) => Play?.FocusObject(target);

    /// <param name="seconds">Seconds until the camera stops following an object; -1 for never.</param>
    public void UnFocusGameObjectIn(float seconds) => Play?.stageFocus.FollowSeconds = seconds;

    public void LockFocusCharacter() => Play?.LockFocusCharacter();

    public void UnlockFocusCharacter() => Play?.UnlockFocusCharacter();

    private static void Shake(string shakes, bool position = false, bool rotation = false, bool scale = false)
    {
        if (Play is { } play && shakes.Split(':') is [var stage, var notes, ..])
            play.stageCamera.Shake(stage, notes, position, rotation, scale);
    }
}

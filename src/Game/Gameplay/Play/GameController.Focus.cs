using System.Numerics;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Whom the stage's camera looks at. It follows the singer.
public partial class GameController
{
    private const float FocusSeconds = 0.5f;
    private const float FocusShare = 0.35f;   // of the way to the singer, so that the others stay in the picture

    public Character? focusedCharacter { get; set; }

    /// <summary>Stays in the middle.</summary>
    public bool isFocusLocked { get; set; }

    public bool isFocusOnOpponent { get; set; } = true;

    /// <summary>Seconds since the scene began.</summary>
    public float lastFocusChangeTime { get; set; }

    /// <summary>After so many seconds without a hit the other side is shown.</summary>
    public float focusSwitchInterval { get; set; }

    public bool isFollowingObject { get; set; }

    /// <summary>The camera has reached what it follows.</summary>
    public bool isFollowReady { get; set; }

    public SceneObject? focusObject { get; set; }

    /// <summary>Seconds; -1 is until told otherwise.</summary>
    public float focusObjectDuration { get; set; } = -1;

    public float focusObjectElapsed { get; set; }

    private static float Now => (float)Time.SinceScene;

    /// <param name="character">None means the middle.</param>
    public virtual void FocusCharacter(Character? character)
    {
        if (isFollowingObject)
            return;
        timeSinceLastHit = 0;
        if (character.Alive() is not { } shown || isFocusLocked)
        {
            LookAt(0, 0);
            return;
        }

        focusedCharacter = shown;
        var other = shown == mapData?.CurrentMyPlayer ? mapData?.CurrentOpPlayer : mapData?.CurrentMyPlayer;
        bool isOnTheRight = other is not null && shown.Object.Position.X > other.Object.Position.X;
        var place = GetFocusPlace(isOnTheRight ? shown.GetLeftPosition() : shown.GetRightPosition());
        LookAt(place.X, place.Y);
    }

    /// <summary>A note has reached the line: whoever sings it is shown.</summary>
    public virtual void CheckFocusCharacterChange(BoxBase note)
    {
        if (mapData is not { } stage || isFollowingObject)
            return;
        var place = note.boxBaseData;
        if (stage.isUseGfSection && place.gfSection && stage.CurrentCompanionPlayer is not null)
        {
            FocusSinger(stage.GetCompanionPlayer(place.note_tag)[0], place.mustHitSection);
            return;
        }

        var singers = note.isOpponent ? stage.GetOpPlayer(place.note_tag) : stage.GetMyPlayer(place.note_tag);
        if (focusedCharacter == singers[0] || Now - lastFocusChangeTime < GameConfig.MIN_TIME_CHANGE_FOCUS)
            return;
        FocusSinger(singers[0], note.isOpponent);
    }

    public void LockFocusCharacter()
    {
        isFocusLocked = true;
        FocusCharacter(null);
    }

    public void UnlockFocusCharacter() => isFocusLocked = false;

    /// <summary>Follows something that moves.</summary>
    public virtual void FocusObject(SceneObject target)
    {
        (focusObject, isFollowingObject, isFollowReady, focusObjectElapsed) = (target, true, false, 0);
        var place = target.Position;
        mapCamera.Object.MoveTo(new Vector2(place.X, place.Y), FocusSeconds, then: () => isFollowReady = true);
    }

    public void SetTimeCameraFocusObject(float seconds) => focusObjectDuration = seconds;

    /// <summary>Where the camera goes for a singer whose inner edge is there.</summary>
    protected virtual Vector2 GetFocusPlace(Vector3 edge) => new(edge.X * FocusShare, 0);

    private void FollowObject()
    {
        if (!isFollowingObject || !isFollowReady)
            return;
        focusObjectElapsed += Time.Delta;
        if (focusObject.Alive() is { } target && (focusObjectDuration == -1 || focusObjectElapsed < focusObjectDuration))
        {
            mapCamera.Object.Position = target.Position with { Z = mapCamera.Object.Position.Z };
            return;
        }

        (isFollowingObject, focusObjectDuration, focusObject) = (false, -1, null);
        LookAt(0, 0);
    }

    private void SwitchFocus()
    {
        if (!(timeSinceLastHit > focusSwitchInterval) || focusSwitchInterval <= 0 || mapData is not { } stage)
            return;
        FocusCharacter(focusedCharacter == stage.CurrentMyPlayer ? stage.CurrentOpPlayer : stage.CurrentMyPlayer);
    }

    private void FocusSinger(Character? singer, bool isOpponent)
    {
        FocusCharacter(singer);
        (lastFocusChangeTime, isFocusOnOpponent) = (Now, isOpponent);
    }

    // The camera moves, not the stage: so what is far away moves less.
    private void LookAt(float x, float y) => mapCamera.Object.MoveTo(new Vector2(x, y), FocusSeconds, Ease.InOutSine);
}

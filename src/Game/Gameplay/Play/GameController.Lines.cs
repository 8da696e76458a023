using System.Numerics;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Where notes and fingers are in relation to the lanes, the tap line and the edges of the field.
public partial class GameController
{
    private static float HalfNote => GameConfig.DEFAULT_BOX_SIZE / 2;

    /// <summary>Distances from the line are judged in this unit, which is read once a frame.</summary>
    internal float TouchUnit { get; private set; } = 1;

    /// <summary>Returns the nearest lane, or -1 if there are none.</summary>
    public virtual int GetLanePress(float x, FieldSide on)
    {
        var lanes = on.lanes;
        int nearest = -1;
        float least = float.MaxValue;
        for (int i = 0; i < lanes.Count; i++)
        {
            float away = Math.Abs(lanes[i].Position.X - x);
            if (away < least)
                (nearest, least) = (i, away);
        }

        return nearest;
    }

    /// <summary>
    /// Whether a touch here is meant for notes: in the lower half of the view, or up to the line if that is higher. With two
    /// players, always.
    /// </summary>
    public virtual bool IsPressLine(float x, float y) => isTwoDornelMode || y <= Math.Max(0, side.LinePosition.Y + HalfNote);

    /// <summary>Returns the point on the line that a finger plays.</summary>
    public virtual Vector3 ToJudgePoint(Vector3 point) => point with { Y = SideAt(point).LinePosition.Y };

    /// <summary>Whether a finger that slides into another lane taps there.</summary>
    public virtual bool CanSlideTap() => true;

    /// <summary>Whether this side shows a note that is still to be hit, or being held.</summary>
    /// <param name="ago">Seconds of the song since the moment that is meant.</param>
    public virtual bool HasOwnNoteOnScreen(FieldSide on, float ago = 0)
    {
        foreach (var note in fieldNotes)
            if (note is { IsPlayed: true, isTouchEnded: false } && note.side == on && on.IsInSight(GetNoteHeight(note, ago)))
                return true;
        return false;
    }

    /// <summary>Whether a missed note is still on this side of the field.</summary>
    /// <param name="ago">Seconds of the song since the moment that is meant.</param>
    public bool HasMissedNotePending(FieldSide on, float ago = 0)
    {
        foreach (var note in fieldNotes)
            if (note is { IsPlayed: true, isTouched: false } && note.side == on && IsBoxPassTouchArea(note, ago))
                return true;
        return false;
    }

    /// <summary>Whether the player has a note to hit or to hold now.</summary>
    public bool HasNoteInReach()
    {
        foreach (var note in fieldNotes)
            if (note is { IsPlayed: true, isTouchEnded: false, isTriggerMissed: false } && IsBoxOverLine(note, -GameConfig.OFFSET_BOX_TOUCHED * TouchUnit))
                return true;
        return false;
    }

    /// <summary>Whether a note has reached the tap line. Triggers what happens there.</summary>
    public virtual bool isTriggerPerfect(BoxBase note)
    {
        if (GetHoldProgress(note) < 0)
            return false;
        OnBoxTriggerPrefectLine(note);
        return true;
    }

    /// <summary>Turns the camera to the singer and raises the note's event, once for each note.</summary>
    public virtual void OnBoxTriggerPrefectLine(BoxBase note)
    {
        if (note.isTriggerPerfect)
            return;
        CheckFocusCharacterChange(note);
        note.OnTriggerPerfect();
    }

    /// <summary>Whether a note has passed the line too far to be hit.</summary>
    /// <param name="ago">Seconds of the song since the moment that is meant.</param>
    public virtual bool IsBoxPassTouchArea(BoxBase note, float ago = 0) =>
        GetHoldProgress(note, ago) > Math.Max(HalfNote, note.sizeY - HalfNote) + GameConfig.OFFSET_BOX_TOUCHED * TouchUnit;

    /// <summary>Whether all of a note has left the field.</summary>
    public virtual bool isTriggerExitBottom1(BoxBase note) => note.side.PastExit(GetNoteHeight(note)) >= note.sizeY;

    /// <param name="margin">Distance behind the line, in units; negative before it.</param>
    public virtual bool IsBoxOverLine(BoxBase note, float margin) => GetHoldProgress(note) >= margin;

    public virtual bool IsBoxTouchLine(BoxBase note) => Math.Abs(GetHoldProgress(note)) <= GameConfig.OFFSET_BOX_TOUCHED;

    /// <summary>Returns how far a note had passed the line at a moment, in units; negative before it.</summary>
    /// <param name="ago">Seconds of the song since then. What judges touches must give it, so that results don't depend on the frame rate.</param>
    public float GetHoldProgress(BoxBase note, float ago = 0) => note.side.Past(GetNoteHeight(note, ago));

    private float GetNoteHeight(BoxBase note, float ago = 0)
    {
        float back = ago * boxSpeed;
        return note.Height + (note.side.rises ? -back : back);
    }
}

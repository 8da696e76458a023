using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Where a note is in relation to the tap line and the edge of the field.
public partial class GameController
{
    private static float HalfNote => GameConfig.DEFAULT_BOX_SIZE / 2;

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
    public virtual bool IsBoxPassTouchArea(BoxBase note) =>
        GetHoldProgress(note) > Math.Max(HalfNote, note.sizeY - HalfNote) + GameConfig.OFFSET_BOX_TOUCHED * touchUnit;

    /// <summary>Whether all of a note has left the field.</summary>
    public virtual bool isTriggerExitBottom1(BoxBase note) => note.side.PastExit(GetNoteHeight(note)) >= note.sizeY;

    /// <param name="margin">Distance behind the line, in units; negative before it.</param>
    public virtual bool IsBoxOverLine(BoxBase note, float margin) => GetHoldProgress(note) >= margin;

    public virtual bool IsBoxTouchLine(BoxBase note) => Math.Abs(GetHoldProgress(note)) <= GameConfig.OFFSET_BOX_TOUCHED;

    /// <summary>Returns how far a note has passed the line, in units; negative before it.</summary>
    public float GetHoldProgress(BoxBase note) => note.side.Past(GetNoteHeight(note));

    /// <summary>
    /// Returns the height of a note on its side: at present or, while touches are handled, at the moment of the touch. Everything
    /// that judges hits uses it, so results don't depend on the frame rate.
    /// </summary>
    private float GetNoteHeight(BoxBase note)
    {
        float back = touchLag * boxSpeed;
        return note.Height + (note.side.rises ? -back : back);
    }
}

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
    /// <param name="ago">Seconds of the song since the moment that is meant.</param>
    public virtual bool IsBoxPassTouchArea(BoxBase note, float ago = 0) =>
        GetHoldProgress(note, ago) > Math.Max(HalfNote, note.sizeY - HalfNote) + GameConfig.OFFSET_BOX_TOUCHED * touchUnit;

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

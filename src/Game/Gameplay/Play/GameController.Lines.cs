using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Which lines a note has reached, and which it has left behind.
public partial class GameController
{
    private static float HalfNote => GameConfig.DEFAULT_BOX_SIZE / 2;

    /// <summary>A note has reached the tap line.</summary>
    public virtual bool isTriggerPerfect(BoxBase note)
    {
        if (GetHoldProgress(note) < 0)
            return false;
        OnBoxTriggerPrefectLine(note);
        return true;
    }

    /// <summary>Once for each note.</summary>
    public virtual void OnBoxTriggerPrefectLine(BoxBase note)
    {
        if (note.isTriggerPerfect)
            return;
        CheckFocusCharacterChange(note);
        note.OnTriggerPerfect();
    }

    /// <summary>A note has passed the line so far that nobody can hit it any more.</summary>
    public virtual bool IsBoxPassTouchArea(BoxBase note) =>
        GetHoldProgress(note) > Math.Max(HalfNote, note.sizeY - HalfNote) + GameConfig.OFFSET_BOX_TOUCHED * touchUnit;

    /// <summary>All of a note has left the field.</summary>
    public virtual bool isTriggerExitBottom1(BoxBase note) => note.side.PastExit(GetNoteHeight(note)) >= note.sizeY;

    /// <param name="note">On the field.</param>
    /// <param name="margin">Units behind the line.</param>
    public virtual bool IsBoxOverLine(BoxBase note, float margin) => GetHoldProgress(note) >= margin;

    public virtual bool IsBoxTouchLine(BoxBase note) => Math.Abs(GetHoldProgress(note)) <= GameConfig.OFFSET_BOX_TOUCHED;

    /// <summary>How far a note has passed the line, in units; negative before it.</summary>
    public float GetHoldProgress(BoxBase note) => note.side.Past(GetNoteHeight(note));

    /// <summary>
    /// The height of a note on its side: now, and while touches are handled at the moment of the touch. All that decides about
    /// hits asks here, so it makes no difference how often the screen is drawn.
    /// </summary>
    private float GetNoteHeight(BoxBase note)
    {
        float back = touchLag * boxSpeed;
        return note.Height + (note.side.rises ? -back : back);
    }
}

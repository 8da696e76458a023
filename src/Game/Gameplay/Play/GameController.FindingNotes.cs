using System.Numerics;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Finds the notes that a finger plays. Only its lane matters: notes are hit at the line, however high the finger is.
public partial class GameController
{
    private readonly List<BoxBase> notesAtTouch = [];

    /// <summary>Returns the notes that a finger plays, the one to hit first at the start. The next call reuses the list.</summary>
    public virtual List<BoxBase> FindNotesAtTouch(in Press press, bool holdsOnly, NoteTouch touch)
    {
        notesAtTouch.Clear();
        var judged = press with { Point = ToJudgePoint(press.Point) };
        Collect(judged, holdsOnly, touch, isNear: false);
        if (notesAtTouch.Count == 0 && touch != NoteTouch.Release)
            Collect(judged, holdsOnly, touch, isNear: true);
        return notesAtTouch;
    }

    public virtual bool IsNoteAtTouch(in Press judged, BoxBase note, bool isHold, NoteTouch touch)
    {
        if (touch == NoteTouch.Release && isHold && note.isTouched)
            return false;
        float room = touch == NoteTouch.Press ? GameConfig.OFFSET_BOX_TOUCHED * touchUnit : HalfNote;   // so that a late press hits its own note, not the next
        return IsUnder(judged, note, isHold, touch, BoxBase.SIZE_X, room, Math.Max(room, HalfNote));
    }

    /// <summary>Like <see cref="IsNoteAtTouch"/>, with more room around the note.</summary>
    public virtual bool IsNoteNearTouch(in Press judged, BoxBase note, bool isHold, NoteTouch touch)
    {
        if (touch == NoteTouch.Release && isHold && note.isTouched)
            return false;
        float room = GameConfig.OFFSET_BOX_TOUCHED * touchUnit;
        return IsUnder(judged, note, isHold, touch, BoxBase.SIZE_X + BoxBase.EXTRA_X, room, Math.Max(room, HalfNote));
    }

    /// <summary>Whether the player has a note to hit or to hold now.</summary>
    public bool HasNoteInReach()
    {
        foreach (var note in fieldNotes)
            if (note is { IsPlayed: true, isTouchEnded: false, isTriggerMissed: false } && IsBoxOverLine(note, -GameConfig.OFFSET_BOX_TOUCHED * touchUnit))
                return true;
        return false;
    }

    public virtual Vector3 ToJudgePoint(Vector3 point) => point with { Y = SideAt(point).LinePosition.Y };

    private bool IsUnder(in Press judged, BoxBase note, bool isHold, NoteTouch touch, float width, float below, float above)
    {
        if (!isHold && note.isTouched || Math.Abs(judged.Point.X - note.boxPosition.X) > width)
            return false;
        float past = GetHoldProgress(note, judged.Ago);
        float end = touch == NoteTouch.Hold ? note.sizeY : note.sizeY - HalfNote;   // a hold can be held to its very end
        return past >= -below && past <= Math.Max(above, end);
    }

    private void Collect(in Press judged, bool holdsOnly, NoteTouch touch, bool isNear)
    {
        var touched = SideAt(judged.Point);
        foreach (var note in fieldNotes)
        {
            if (note.side != touched || !note.IsPlayed || holdsOnly && !note.IsLongNote)
                continue;
            bool isMeant = isNear
                ? !note.isMustTouchExactly && IsNoteNearTouch(judged, note, note.IsLongNote, touch)
                : IsNoteAtTouch(judged, note, note.IsLongNote, touch);
            if (isMeant)
                InsertSorted(note, judged.Ago);
        }
    }

    /// <summary>Sorts by priority, then by time. Within a priority, notes far from the line come last, so that a missed note doesn't take the press for the next one.</summary>
    private void InsertSorted(BoxBase note, float ago)
    {
        int at = notesAtTouch.Count;
        while (at > 0 && Compare(notesAtTouch[at - 1], note, ago) > 0)
            at--;
        notesAtTouch.Insert(at, note);
    }

    private int Compare(BoxBase a, BoxBase b, float ago)
    {
        int order = a.priorityCheckTouch.CompareTo(b.priorityCheckTouch);
        if (order == 0)
            order = IsFar(a, ago).CompareTo(IsFar(b, ago));
        return order == 0 ? a.noteStartTime.CompareTo(b.noteStartTime) : order;
    }

    // This limit is the same time at every speed, unlike the limits of the grades. Players don't press earlier because notes are fast.
    private bool IsFar(BoxBase note, float ago) => Math.Abs(GetHoldProgress(note, ago)) > CoolWindow * boxSpeed / baseBoxSpeed;
}

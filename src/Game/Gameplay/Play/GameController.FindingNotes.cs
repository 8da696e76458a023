using System.Numerics;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Which notes lie under a finger. Only its lane matters: a note is hit at the line, wherever the finger is.
public partial class GameController
{
    private readonly List<BoxBase> notesAtTouch = [];

    /// <summary>A finger may hit it.</summary>
    public virtual bool CanBeTouched(BoxBase note) => note.IsPlayed;

    /// <summary>The notes that a finger means, the first first. The list is good until the next question.</summary>
    public virtual List<BoxBase> FindNotesAtTouch(Vector3 point, bool holdsOnly, NoteTouch touch)
    {
        notesAtTouch.Clear();
        var judged = ToJudgePoint(point);
        Collect(judged, holdsOnly, touch, isNear: false);
        if (notesAtTouch.Count == 0 && touch != NoteTouch.Release)
            Collect(judged, holdsOnly, touch, isNear: true);
        return notesAtTouch;
    }

    public virtual bool IsNoteAtTouch(Vector3 judgePoint, BoxBase note, bool isHold, NoteTouch touch)
    {
        if (touch == NoteTouch.Release && isHold && note.isTouched)
            return false;
        float room = touch == NoteTouch.Press ? GameConfig.OFFSET_BOX_TOUCHED * touchUnit : HalfNote;   // a late press means its own note, not the next
        return IsUnder(judgePoint, note, isHold, touch, BoxBase.SIZE_X, room, Math.Max(room, HalfNote));
    }

    /// <summary>The same with more room around the note.</summary>
    public virtual bool IsNoteNearTouch(Vector3 judgePoint, BoxBase note, bool isHold, NoteTouch touch)
    {
        if (touch == NoteTouch.Release && isHold && note.isTouched)
            return false;
        float room = GameConfig.OFFSET_BOX_TOUCHED * touchUnit;
        return IsUnder(judgePoint, note, isHold, touch, BoxBase.SIZE_X + BoxBase.EXTRA_X, room, Math.Max(room, HalfNote));
    }

    /// <summary>The player has something to hit or to hold now.</summary>
    public bool HasNoteInReach()
    {
        foreach (var pool in notePools)
            for (int i = 0; i < pool.Notes.Count; i++)
                if (pool.Notes[i] is { IsPlayed: true, isTouchEnded: false, isTriggerMissed: false } note && IsBoxOverLine(note, -GameConfig.OFFSET_BOX_TOUCHED * touchUnit))
                    return true;
        return false;
    }

    public virtual Vector3 ToJudgePoint(Vector3 point) => point with { Y = SideAt(point).LinePosition.Y };

    private bool IsUnder(Vector3 point, BoxBase note, bool isHold, NoteTouch touch, float width, float below, float above)
    {
        if (!isHold && note.isTouched || Math.Abs(point.X - note.boxPosition.X) > width)
            return false;
        float past = GetHoldProgress(note);
        float end = touch == NoteTouch.Hold ? note.sizeY : note.sizeY - HalfNote;   // what is held is held to its very end
        return past >= -below && past <= Math.Max(above, end);
    }

    private void Collect(Vector3 point, bool holdsOnly, NoteTouch touch, bool isNear)
    {
        var touched = SideAt(point);
        foreach (var pool in notePools)
        {
            if (holdsOnly && !pool.IsLong)
                continue;
            for (int i = 0; i < pool.Notes.Count; i++)
            {
                var note = pool.Notes[i];
                if (note.side != touched || !CanBeTouched(note))
                    continue;
                bool isMeant = isNear
                    ? !note.isMustTouchExactly && IsNoteNearTouch(point, note, pool.IsLong, touch)
                    : IsNoteAtTouch(point, note, pool.IsLong, touch);
                if (isMeant)
                    InsertSorted(note);
            }
        }
    }

    /// <summary>Important notes first, then those that come first.</summary>
    private void InsertSorted(BoxBase note)
    {
        int at = notesAtTouch.Count;
        while (at > 0 && Compare(notesAtTouch[at - 1], note) > 0)
            at--;
        notesAtTouch.Insert(at, note);
    }

    private static int Compare(BoxBase a, BoxBase b) => a.priorityCheckTouch != b.priorityCheckTouch
        ? a.priorityCheckTouch.CompareTo(b.priorityCheckTouch)
        : a.noteStartTime.CompareTo(b.noteStartTime);
}

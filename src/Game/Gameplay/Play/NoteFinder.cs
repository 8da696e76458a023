using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Finds the notes that a finger plays. Only its lane matters: notes are hit at the line, however high the finger is.</summary>
public sealed class NoteFinder(GameController play)
{
    private readonly List<BoxBase> found = [];

    /// <summary>Returns the notes that a finger plays, the one to hit first at the start. The next call reuses the list.</summary>
    /// <param name="holdsOnly">Whether the finger was down before, so that it can only go on holding.</param>
    public List<BoxBase> FindNotesAtTouch(in Press press, bool holdsOnly)
    {
        found.Clear();
        var judged = press with { Point = play.ToJudgePoint(press.Point) };
        Collect(judged, holdsOnly, isNear: false);
        if (found.Count == 0)
            Collect(judged, holdsOnly, isNear: true);
        return found;
    }

    /// <param name="isNear">Whether to look a little further around the finger.</param>
    private void Collect(in Press judged, bool holdsOnly, bool isNear)
    {
        var side = play.SideAt(judged.Point);
        foreach (var note in play.fieldNotes)
            if (note.side == side && note.IsPlayed && IsNoteAtTouch(judged, note, holdsOnly, isNear))
                InsertSorted(note, judged.Ago);
    }

    private bool IsNoteAtTouch(in Press judged, BoxBase note, bool holdsOnly, bool isNear)
    {
        if (isNear && note.isMustTouchExactly || !note.IsLongNote && (holdsOnly || note.isTouched))
            return false;
        if (Math.Abs(judged.Point.X - note.boxPosition.X) > (isNear ? BoxBase.SIZE_X + BoxBase.EXTRA_X : BoxBase.SIZE_X))
            return false;
        float half = GameConfig.DEFAULT_BOX_SIZE / 2;
        float room = isNear || !holdsOnly ? GameConfig.OFFSET_BOX_TOUCHED * play.TouchUnit : half;   // so that a late press hits its own note, not the next
        float end = holdsOnly ? note.sizeY : note.sizeY - half;   // a hold can be held to its very end
        return play.GetDistancePastLine(note, judged.Ago) is var past && past >= -room && past <= Math.Max(Math.Max(room, half), end);
    }

    /// <summary>Sorts by priority, then by time. Within a priority, notes far from the line come last, so that a missed note doesn't take the press for the next one.</summary>
    private void InsertSorted(BoxBase note, float ago)
    {
        int at = found.Count;
        while (at > 0 && Compare(found[at - 1], note, ago) > 0)
            at--;
        found.Insert(at, note);
    }

    private int Compare(BoxBase a, BoxBase b, float ago)
    {
        int order = a.priorityCheckTouch.CompareTo(b.priorityCheckTouch);
        if (order == 0)
            order = play.IsFar(a, ago).CompareTo(play.IsFar(b, ago));
        return order == 0 ? a.noteStartTime.CompareTo(b.noteStartTime) : order;
    }
}

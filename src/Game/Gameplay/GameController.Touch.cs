/*
 * Declares the path from a finger to a note: find the notes at a touch, then try, hold or release
 * them, or treat the touch as an empty tap. heldNotes and fingerLanes carry what must be known
 * from one frame to the next. The two collider lists let other objects keep touches away from the
 * notes, apart for pressing and for letting go.
 */
using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

// Turns fingers into notes.
public partial class GameController
{

    /// <summary>
    /// This list and the three below have no setter; they are emptied in place, and a reference to
    /// one stays valid.
    /// </summary>
    public List<BoxBase> heldNotes { get; } = [];
    public List<int> fingerLanes { get; } = [];
    public List<BoxCollider> preventTouchDownColliders { get; } = [];
    public List<BoxCollider> preventTouchUpColliders { get; } = [];
    public SceneObject? lastTouchedNoteObject { get; set; }
    public Vector3 topLinePosition { get; set; }
    public Vector3 bottomLinePosition { get; set; }

    public virtual void HandleTouch() { }

    /// <summary>
    /// Returns an empty list when nothing is there, so callers need no null check.
    /// </summary>
    public virtual List<BoxBase> FindNotesAtTouch(Vector3 point, bool holdsOnly, NoteTouch touch) => [];

    public virtual bool IsNoteAtTouch(Vector3 judgePoint, BoxBase note, bool isHold, NoteTouch touch) => default!;

    public virtual bool IsNoteNearTouch(Vector3 judgePoint, BoxBase note, bool isHold, NoteTouch touch) => default!;

    public virtual Vector3 ToJudgePoint(Vector3 point) => default!;

    /// <summary>
    /// C# takes the default of secondArea from the type the caller sees, not from the override that
    /// runs. An override should therefore repeat false.
    /// </summary>
    public virtual int GetLanePress(float x, bool secondArea = false) => default!;

    public virtual bool IsPressLine(float x, float y) => default!;

    public virtual bool IsInsideColliders(List<BoxCollider> colliders, Vector3 point) => default!;

    public virtual void TryTouchNote(BoxBase note, int finger, Vector3 linePoint, Vector3 touchPoint) { }

    public virtual void HoldNote(BoxBase note, int finger, Vector3 point) { }

    public virtual void ReleaseNote(BoxBase note, int finger) { }

    public virtual void HandleEmptyTap(Vector3 point, List<BoxBase> touchedNow, bool isSlide) { }

    public virtual bool HasOwnNoteOnScreen() => default!;

    public virtual bool CanSlideTap() => default!;

    public bool HasMissedNotePending() => default!;

    /// <summary>
    /// Pairs with RemoveObjectPreventTouchDown: whoever adds a collider has to take it out again
    /// before it goes away.
    /// </summary>
    public void PushObjectPreventTouchDown(BoxCollider collider) { }

    public void RemoveObjectPreventTouchDown(BoxCollider collider) { }

    public void PushObjectPreventTouchUp(BoxCollider collider) { }

    public void RemoveObjectPreventTouchUp(BoxCollider collider) { }
}

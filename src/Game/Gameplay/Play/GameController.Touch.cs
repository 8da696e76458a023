using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

// Turns touches into hits. Keys arrive as touches on the line of their lane.
public partial class GameController
{
    private readonly List<BoxBase> heldNow = [];
    private readonly List<BoxBase> hitNow = [];
    private float touchUnit = 1;   // distances from the line are judged in this unit; read once a frame

    /// <summary>Notes that a finger held in the last frame.</summary>
    public List<BoxBase> heldNotes { get; } = [];

    /// <summary>Last lane of each finger that is down.</summary>
    public Dictionary<int, int> fingerLanes { get; } = new(32);

    // Colliders that keep touches away from the notes behind them.
    public List<BoxCollider> preventTouchDownColliders { get; } = [];
    public List<BoxCollider> preventTouchUpColliders { get; } = [];

    public SceneObject? lastTouchedNoteObject { get; set; }

    /// <summary>Handles all touches of a frame.</summary>
    public virtual void HandleTouch()
    {
        if (PlaySetup.Current.IsBot)
            return;
        heldNow.Clear();
        bool isAnyDown = false;
        var touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            float ago = musicController.GetCurrentTimePlay() - musicController.musicPlayer.GetTimeAt(touch.Time);
            var press = new Press(touch.Finger, mainCamera.ToWorld(touch.Position), ago);
            isAnyDown |= touch.Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Held;
            switch (touch.Phase)
            {
                case TouchPhase.Began:
                    PutDown(press);
                    break;
                case TouchPhase.Moved or TouchPhase.Held:
                    KeepDown(press);
                    break;
                default:
                    LiftUp(press);
                    break;
            }
        }

        EndLostHolds();
        if (isAnyDown)
            return;
        preventTouchDownColliders.Clear();
        preventTouchUpColliders.Clear();
    }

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

    public virtual bool IsInsideColliders(List<BoxCollider> colliders, Vector3 point)
    {
        for (int i = 0; i < colliders.Count; i++)
            if (colliders[i].Alive() is { } box && box.Bounds.Contains(point))
                return true;
        return false;
    }

    public virtual void TryTouchNote(BoxBase note, in Press press)
    {
        if (!IsPressLine(press.Point.X, press.Point.Y))
            return;
        Hit(note, press.Ago);
        lastTouchedNoteObject = note.Object;
    }

    public virtual void ReleaseNote(BoxBase note)
    {
        EndTouch(note);
        lastTouchedNoteObject = null;
        heldNotes.Remove(note);
    }

    /// <summary>Called after every tap. A tap that hit nothing may count as a mistake.</summary>
    /// <param name="touchedNow">Notes that the tap has hit.</param>
    /// <param name="isSlide">Whether the finger came from another lane.</param>
    public virtual void HandleEmptyTap(in Press press, List<BoxBase> touchedNow, bool isSlide)
    {
        var point = press.Point;
        if (!IsPressLine(point.X, point.Y))
            return;
        var on = SideAt(point);
        int lane = GetLanePress(point.X, on);
        if (TakesLuckyItem(point))
        {
            on.PlayTouchAnim(lane);
            return;
        }

        if (touchedNow.Count > 0)
            return;
        if (isSlide || !HasOwnNoteOnScreen(on, press.Ago))
        {
            on.PlayTouchAnimMiss(lane);
            return;
        }

        resultRecord.AddPressedLane(lane);
        if (lane < 0)
            return;
        if (HasMissedNotePending(on, press.Ago))
            on.PlayTouchAnimMiss(lane);   // the missed note has cost health already, so the tap is only shown
        else
            MissPressButton(lane, on);
    }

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

    public void PushObjectPreventTouchDown(BoxCollider collider) => AddOnce(preventTouchDownColliders, collider);

    public void PushObjectPreventTouchUp(BoxCollider collider) => AddOnce(preventTouchUpColliders, collider);

    private static void AddOnce(List<BoxCollider> colliders, BoxCollider collider)
    {
        if (!colliders.Contains(collider))
            colliders.Add(collider);
    }

    private int LaneAt(Vector3 point) => GetLanePress(point.X, SideAt(point));

    /// <summary>Takes a lucky item that lies under the finger, or at the same place on the line. Returns false if there is none.</summary>
    private bool TakesLuckyItem(Vector3 point) => LuckyItemManager.ins is { } luck
        && (luck.HandleTouch(point, isNoteDownToUp) || luck.HandleTouch(ToJudgePoint(point), isNoteDownToUp));

    private void PutDown(in Press press)
    {
        if (IsInsideColliders(preventTouchDownColliders, press.Point))
            return;
        TryTap(press, isSlide: false);
        fingerLanes[press.Finger] = LaneAt(press.Point);
    }

    private void KeepDown(in Press press)
    {
        // A hold goes on until now, not until the finger last moved.
        if (IsInsideColliders(preventTouchDownColliders, press.Point) || HoldNotesAt(press with { Ago = 0 }) || !CanSlideTap())
            return;
        int lane = LaneAt(press.Point);
        if (!fingerLanes.TryGetValue(press.Finger, out int before) || before == lane)
            return;
        TryTap(press, isSlide: true);
        fingerLanes[press.Finger] = lane;
    }

    private void LiftUp(in Press press)
    {
        fingerLanes.Remove(press.Finger);
        if (IsInsideColliders(preventTouchUpColliders, press.Point))
            return;

        LetGo(press);
        var released = FindNotesAtTouch(press, holdsOnly: false, NoteTouch.Release);
        for (int i = 0; i < released.Count; i++)
            ReleaseNote(released[i]);
    }

    /// <summary>Hits the first note under a finger, if there is one.</summary>
    private void TryTap(in Press press, bool isSlide)
    {
        hitNow.Clear();
        if (FindNotesAtTouch(press, holdsOnly: false, NoteTouch.Press) is [var target, ..])
        {
            resultRecord.AddPressedLane(target.lane);
            hitNow.Add(target);
            TryTouchNote(target, press);
            heldNow.Add(target);
        }

        HandleEmptyTap(press, hitNow, isSlide);
    }

    /// <summary>Extends holds to the moment at which the finger was lifted. They end with this frame, unless another finger holds them.</summary>
    private void LetGo(in Press press)
    {
        var found = FindNotesAtTouch(press, holdsOnly: true, NoteTouch.Hold);
        for (int i = 0; i < found.Count; i++)
        {
            HoldNote(found[i], press.Ago);
            if (heldNow.Remove(found[i]) && !heldNotes.Contains(found[i]))
                heldNotes.Add(found[i]);
        }
    }

    private bool HoldNotesAt(in Press press)
    {
        bool isHolding = false;
        var found = FindNotesAtTouch(press, holdsOnly: true, NoteTouch.Hold);
        for (int i = 0; i < found.Count; i++)
        {
            if (!found[i].canTouchLong)
                continue;
            HoldNote(found[i]);
            heldNow.Add(found[i]);
            isHolding = true;
        }

        return isHolding;
    }

    private void EndLostHolds()
    {
        for (int i = 0; i < heldNotes.Count; i++)
            if (!heldNow.Contains(heldNotes[i]))
                EndTouch(heldNotes[i]);
        heldNotes.Clear();
        heldNotes.AddRange(heldNow);
    }
}

using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Turns touches into hits. Keys arrive as touches on the line of their lane.</summary>
public sealed class Fingers(GameController play)
{
    private const float EarlySeconds = 0.15f;   // by which a press may come before the song goes on

    private readonly NoteFinder notes = new(play);
    private readonly List<(int Finger, BoxBase Note)> heldNow = [];

    /// <summary>Last lane of each finger that is down.</summary>
    private readonly Dictionary<int, int> fingerLanes = new(32);

    /// <summary>Touches since the last pause, before the song went on.</summary>
    private readonly List<Touch> early = [];
    private float goesOnAt;   // song position

    // Colliders that keep touches away from the notes behind them.
    private readonly List<BoxCollider> preventTouchDownColliders = [];
    private readonly List<BoxCollider> preventTouchUpColliders = [];

    /// <summary>Notes that a finger held in the last frame.</summary>
    public List<BoxBase> heldNotes { get; } = [];

    /// <summary>Handles all touches of a frame.</summary>
    internal void Update()
    {
        heldNow.Clear();
        PutDownEarly();
        bool isAnyDown = false;
        var touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            var press = ToPress(touch);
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

    /// <summary>Called instead of <see cref="Update"/> before the song goes on. Its first note may be due at once, so somebody may press a moment too early.</summary>
    internal void Wait()
    {
        goesOnAt = play.musicController.GetCurrentTimePlay();
        var touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
            if (touches[i].Phase == TouchPhase.Began)
                early.Add(touches[i]);
    }

    public void PushObjectPreventTouchDown(BoxCollider collider) => AddOnce(preventTouchDownColliders, collider);

    public void PushObjectPreventTouchUp(BoxCollider collider) => AddOnce(preventTouchUpColliders, collider);

    /// <summary>Whether something in front of the notes takes a touch that begins here.</summary>
    public bool IsTouchDownPrevented(Vector3 point) => IsInsideColliders(preventTouchDownColliders, point);

    private static void AddOnce(List<BoxCollider> colliders, BoxCollider collider)
    {
        if (!colliders.Contains(collider))
            colliders.Add(collider);
    }

    private static bool IsInsideColliders(List<BoxCollider> colliders, Vector3 point)
    {
        for (int i = 0; i < colliders.Count; i++)
            if (colliders[i].Alive() is { } box && box.Bounds.Contains(point))
                return true;
        return false;
    }

    private Press ToPress(in Touch touch)
    {
        float ago = play.musicController.GetCurrentTimePlay() - play.musicController.musicPlayer.GetTimeAt(touch.Time);
        return new(touch.Finger, play.mainCamera.ToWorld(touch.Position), ago);
    }

    private void PutDownEarly()
    {
        float since = play.musicController.GetCurrentTimePlay() - goesOnAt;   // the first frame may be a long one
        for (int i = 0; i < early.Count; i++)
        {
            var press = ToPress(early[i]);
            if (press.Ago - since < EarlySeconds && notes.FindNotesAtTouch(press, holdsOnly: false) is [{ isTriggerMissed: false }, ..])
                PutDown(press);
        }

        early.Clear();
    }

    private int LaneAt(Vector3 point) => play.GetLanePress(point.X, play.SideAt(point));

    private void PutDown(in Press press)
    {
        if (IsTouchDownPrevented(press.Point))
            return;
        TryTap(press, isSlide: false);
        fingerLanes[press.Finger] = LaneAt(press.Point);
    }

    private void KeepDown(in Press press)
    {
        // A hold goes on until now, not until the finger last moved.
        if (IsTouchDownPrevented(press.Point) || HoldNotesAt(press with { Ago = 0 }) || !play.CanSlideTap())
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
        if (!IsInsideColliders(preventTouchUpColliders, press.Point))
            LetGo(press);
    }

    /// <summary>Hits the first note under a finger, if there is one.</summary>
    private void TryTap(in Press press, bool isSlide)
    {
        bool isOnField = play.IsPressLine(press.Point.X, press.Point.Y);
        var target = notes.FindNotesAtTouch(press, holdsOnly: false) is [var first, ..] ? first : null;
        if (target is not null)
        {
            play.resultRecord.AddPressedLane(target.lane);
            if (isOnField)
                play.Hit(target, press.Ago);
            heldNow.Add((press.Finger, target));
        }

        if (isOnField && !TakesLuckyItem(press.Point) && target is null)
            HandleEmptyTap(press, isSlide);
    }

    /// <summary>Takes a lucky item that lies under the finger, or at the same place on the line. Returns false if there is none.</summary>
    private bool TakesLuckyItem(Vector3 point)
    {
        if (LuckyItemManager.ins is not { } luck || !luck.HandleTouch(point, play.isNoteDownToUp) && !luck.HandleTouch(play.ToJudgePoint(point), play.isNoteDownToUp))
            return false;
        play.SideAt(point).PlayTouchAnim(LaneAt(point));
        return true;
    }

    /// <summary>Handles a tap that has hit nothing. It counts as a mistake if there are notes to hit.</summary>
    /// <param name="isSlide">Whether the finger came from another lane.</param>
    private void HandleEmptyTap(in Press press, bool isSlide)
    {
        var on = play.SideAt(press.Point);
        int lane = play.GetLanePress(press.Point.X, on);
        if (isSlide || !play.HasOwnNoteOnScreen(on, press.Ago))
        {
            on.PlayTouchAnimMiss(lane);
            return;
        }

        play.resultRecord.AddPressedLane(lane);
        if (lane < 0)
            return;
        if (play.HasMissedNotePending(on, press.Ago))
            on.PlayTouchAnimMiss(lane);   // the missed note has cost health already, so the tap is only shown
        else
            play.MissPressButton(lane, on);
    }

    /// <summary>Extends holds to the moment at which the finger was lifted. They end with this frame, unless another finger holds them.</summary>
    private void LetGo(in Press press)
    {
        var found = notes.FindNotesAtTouch(press, holdsOnly: true);
        for (int i = 0; i < found.Count; i++)
        {
            play.HoldNote(found[i], press.Ago);
            if (heldNow.Remove((press.Finger, found[i])))
                heldNotes.Add(found[i]);   // it was pressed in this frame, too
        }
    }

    private bool HoldNotesAt(in Press press)
    {
        bool isHolding = false;
        var found = notes.FindNotesAtTouch(press, holdsOnly: true);
        for (int i = 0; i < found.Count; i++)
        {
            if (!found[i].canTouchLong)
                continue;
            play.HoldNote(found[i]);
            heldNow.Add((press.Finger, found[i]));
            isHolding = true;
        }

        return isHolding;
    }

    private void EndLostHolds()
    {
        for (int i = 0; i < heldNotes.Count; i++)
            if (!IsHeldNow(heldNotes[i]))
                play.ReleaseNote(heldNotes[i]);
        heldNotes.Clear();
        foreach (var (_, note) in heldNow)
            heldNotes.Add(note);
    }

    private bool IsHeldNow(BoxBase note)
    {
        foreach (var (_, held) in heldNow)
            if (held == note)
                return true;
        return false;
    }
}

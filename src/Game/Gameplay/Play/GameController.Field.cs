using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// Where notes and fingers are in relation to the lanes, the tap line and the edges of the field.
// Notes don't move themselves: their container follows the song, so that each reaches the line in time.
public partial class GameController
{
    /// <summary>Side of the field with the player's notes.</summary>
    public FieldSide side;

    /// <summary>Side with the opponent's notes; null if they share the player's lanes.</summary>
    public FieldSide? otherSide;

    /// <summary>Whether both sides are played, by two players.</summary>
    public bool isTwoDornelMode;

    // Older names for members of the player's side.
    public SceneObject boxsContainer => side.container;
    public List<SceneObject> defaulBoxPos => side.lanes;
    public bool isNoteDownToUp => side.rises;

    /// <summary>Whether the chart has the two sides swapped.</summary>
    public bool isDataSwap { get; set; }

    internal bool AreSidesSwapped => PlaySetup.Current.IsSwapped != isDataSwap;

    // Templates of taps and holds.
    public SceneObject boxSquareTemplate, boxSquareLongTemplate;

    // The templates of the scene, from before the first song replaced them.
    private (SceneObject Tap, SceneObject Hold)? usualNotes;

    /// <summary>Number of notes that have left the field.</summary>
    public int passedNoteCount { get; set; }

    public int passedOwnNoteCount { get; set; }

    /// <summary>Song position, in seconds, of the notes that appear now; 0 before the first one.</summary>
    public float lookAheadTime { get; set; }

    /// <summary>Milliseconds by which the player hears the music late, as set for the current sound device.</summary>
    public float noteDelayMs { get; set; }

    /// <summary>Distances from the line are judged in this unit, which is read once a frame.</summary>
    internal float TouchUnit { get; private set; } = 1;

    private static float HalfNote => GameConfig.DEFAULT_BOX_SIZE / 2;

    /// <summary>Seconds to add to a note's time in the chart to get its song position.</summary>
    internal float NoteDelay => MusicPlayer.Lead + (noteDelayMs + (mapData?.DataOffsetTime ?? 0)) / 1000;

    /// <summary>Moves all notes to their places for the current song position.</summary>
    public virtual void MoveNotesContainer()
    {
        float way = boxSpeed * (lookAheadTime - timeMoving);
        side.Place(way);
        otherSide?.Place(way);
    }

    /// <summary>Recalculates the place of every note, as needed after a change of speed.</summary>
    public virtual void ResetBoxPositions()
    {
        FollowSong();
        MoveNotesContainer();
        float ratio = placedSpeed > 0 ? boxSpeed / placedSpeed : 1;
        placedSpeed = boxSpeed;
        foreach (var note in fieldNotes)
        {
            note.Object.LocalPosition.Y = GetNoteY(note.side, note.noteStartTime);
            note.Stretch(ratio);
        }
    }

    public void countBoxPass(bool own)
    {
        passedNoteCount++;
        if (own)
            passedOwnNoteCount++;
    }

    /// <summary>Clears the field and starts again with the chart's first note.</summary>
    public virtual void RegenerateNotes()
    {
        fieldNotes.DestroyAll();
        (lookAheadTime, passedNoteCount) = (0, 0);
        ForgetNotes();
        side.container.LocalPosition = Vector3.Zero;
        otherSide?.container.LocalPosition = Vector3.Zero;
    }

    /// <summary>Creates many notes and effects during loading, so that none is created during the song.</summary>
    public virtual void PrewarmPools()
    {
        noteMaker.Prewarm();
        hitEffects.Prewarm();
    }

    private void MakeNotePools() => fieldNotes = new(this, boxSquareTemplate, boxSquareLongTemplate);

    /// <summary>Resets everything that is known of earlier notes.</summary>
    private void ForgetNotes()
    {
        noteMaker.StartAnew();
        fingers.heldNotes.Clear();
        comboTextEffectEachTurn?.StartAnew();
    }

    /// <summary>Returns the side of a note.</summary>
    /// <param name="own">Whether the note is the player's.</param>
    internal FieldSide SideOf(bool own) => own == (!isTwoDornelMode || LevelController.ins.isSelectPlayer1) ? side : otherSide ?? side;

    /// <summary>Returns the side that a finger plays: with two players, the one whose drums are nearer.</summary>
    internal FieldSide SideAt(Vector3 point)
    {
        if (!isTwoDornelMode || otherSide is not { } other)
            return side;
        var place = new Vector2(point.X, point.Y);
        return Vector2.DistanceSquared(place, side.Middle) < Vector2.DistanceSquared(place, other.Middle) ? side : other;
    }

    /// <summary>Reads the sound delay that was set for the current sound device.</summary>
    public virtual void LoadNoteTimeDelayConfig()
    {
        string device = AudioOutputDevice.Heard;
        DebugLogger.Log($"isConnectedBluetooth : {device.Length > 0}");
        noteDelayMs = Settings.GetTimeNoteDelay(device);
        if (lookAheadTime > 0)
            ResetBoxPositions();
    }

    /// <summary>Returns the height of a note in its container.</summary>
    internal float GetNoteY(FieldSide on, float start) => on.PlaceOf((NoteDelay + start) * boxSpeed);

    /// <summary>Takes over the song's time, so that a hitch, a pause or slow motion can't separate notes and music.</summary>
    private void FollowSong() => lookAheadTime = musicController.GetCurrentTimePlay() + timeMoving;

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
        {
            if (note is not { IsPlayed: true, isTouched: false } || note.side != on || !IsBoxPassTouchArea(note, ago))
                continue;
            DebugLogger.Log($"have box miss press {note.Object.Name}");
            return true;
        }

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
        if (GetDistancePastLine(note) < 0)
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
        GetDistancePastLine(note, ago) > Math.Max(HalfNote, note.sizeY - HalfNote) + GameConfig.OFFSET_BOX_TOUCHED * TouchUnit;

    /// <summary>Whether all of a note has left the field.</summary>
    public virtual bool isTriggerExitBottom1(BoxBase note) => note.side.PastExit(GetNoteHeight(note)) >= note.sizeY;

    /// <param name="margin">Distance behind the line, in units; negative before it.</param>
    public virtual bool IsBoxOverLine(BoxBase note, float margin) => GetDistancePastLine(note) >= margin;

    public virtual bool IsBoxTouchLine(BoxBase note) => Math.Abs(GetDistancePastLine(note)) <= GameConfig.OFFSET_BOX_TOUCHED;

    /// <summary>Returns how far a note had passed the line at a moment, in units; negative before it.</summary>
    /// <param name="ago">Seconds of the song since then. What judges touches must give it, so that results don't depend on the frame rate.</param>
    public float GetDistancePastLine(BoxBase note, float ago = 0) => note.side.Past(GetNoteHeight(note, ago));

    private float GetNoteHeight(BoxBase note, float ago = 0)
    {
        float back = ago * boxSpeed;
        return note.Height + (note.side.rises ? -back : back);
    }
}

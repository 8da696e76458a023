using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// Places the notes and counts them. They don't move themselves: their container follows the song, so that each reaches the line in time.
public partial class GameController
{
    /// <summary>Side of the field with the player's notes.</summary>
    public FieldSide side;

    /// <summary>Side with the opponent's notes; null if they share the player's lanes.</summary>
    public FieldSide? otherSide;

    /// <summary>Whether both sides are played, by two players.</summary>
    public bool isTwoDornelMode;

    public bool isOpNoteSameWithPlayer;

    // Older names for members of the player's side.
    public SceneObject boxsContainer => side.container;
    public List<SceneObject> defaulBoxPos => side.lanes;
    public bool isNoteDownToUp => side.rises;

    /// <summary>Whether the chart has the two sides swapped.</summary>
    public bool isDataSwap { get; set; }

    internal bool AreSidesSwapped => PlaySetup.Current.IsSwapped != isDataSwap;

    // Templates of taps and holds.
    public SceneObject boxSquareTemplate, boxSquareLongTemplate;

    public FieldNotes fieldNotes { get; private set; }

    public NoteMaker noteMaker { get; }

    /// <summary>Number of notes that have left the field.</summary>
    public int passedNoteCount { get; set; }

    public int passedOwnNoteCount { get; set; }

    /// <summary>Equals <see cref="lookAheadTime"/> once notes have been placed; 0 before.</summary>
    public float movingTime { get; set; }

    /// <summary>Song position, in seconds, of the notes that appear now.</summary>
    public float lookAheadTime { get; set; }

    /// <summary>Milliseconds by which the player hears the music late, as set for the current sound device.</summary>
    public float noteDelayMs { get; set; }

    /// <summary>Seconds to add to a note's time in the chart to get its song position.</summary>
    internal float NoteDelay => MusicPlayer.Lead + (noteDelayMs + (mapData?.DataOffsetTime ?? 0)) / 1000;

    /// <summary>Seconds to add to a note's start time to find its place in the container.</summary>
    public virtual float GetNoteTimeOffset() => NoteDelay + movingTime - lookAheadTime;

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
        (movingTime, passedNoteCount) = (0, 0);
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

    public virtual bool IsOpNoteSameWithPlayer() => isOpNoteSameWithPlayer || isTwoDornelMode;

    /// <summary>Reads the sound delay that was set for the current sound device.</summary>
    public virtual void LoadNoteTimeDelayConfig()
    {
        string device = AudioOutputDevice.Heard;
        DebugLogger.Log($"isConnectedBluetooth : {device.Length > 0}");
        noteDelayMs = Tools.SettingController.GetTimeNoteDelay(device);
        if (movingTime > 0)
            ResetBoxPositions();
    }

    /// <summary>Returns the height of a note in its container.</summary>
    internal float GetNoteY(FieldSide on, float start) => on.PlaceOf((GetNoteTimeOffset() + start) * boxSpeed);

    /// <summary>Takes over the song's time, so that a hitch, a pause or slow motion can't separate notes and music.</summary>
    private void FollowSong() => movingTime = lookAheadTime = musicController.GetCurrentTimePlay() + timeMoving;
}

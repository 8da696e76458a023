using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// Where notes are. They never move themselves: their container follows the song, so that each reaches the line in time.
public partial class GameController
{
    /// <summary>Where the player's notes are.</summary>
    public FieldSide side;

    /// <summary>Where the others' notes are, if they don't share the player's lanes.</summary>
    public FieldSide? otherSide;

    /// <summary>Both sides are played.</summary>
    public bool isTwoDornelMode;

    public bool isOpNoteSameWithPlayer;

    // Names of old for what a side has.
    public SceneObject boxsContainer => side.container;
    public List<SceneObject> defaulBoxPos => side.lanes;
    public bool isNoteDownToUp => side.rises;

    /// <summary>Seconds that the notes have been moving.</summary>
    public float movingTime { get; set; }

    /// <summary>The song's position at which notes appear now.</summary>
    public float lookAheadTime { get; set; }

    /// <summary>How much later than the music the player hears it, in milliseconds.</summary>
    public float noteDelayMs { get; set; }

    /// <summary>Seconds from a note's place in the chart to its place in the song.</summary>
    protected float NoteDelay => MusicPlayer.Lead + (noteDelayMs + (mapData?.DataOffsetTime ?? 0)) / 1000;

    /// <summary>Seconds that are added to a note's start to find its place in the container.</summary>
    public virtual float GetNoteTimeOffset() => NoteDelay + movingTime - lookAheadTime;

    /// <summary>Brings all notes to where they are at the song's present time.</summary>
    public virtual void MoveNotesContainer()
    {
        float way = boxSpeed * (lookAheadTime - timeMoving);
        side.Place(way);
        otherSide?.Place(way);
    }

    /// <summary>Places every note anew, as after a change of speed.</summary>
    public virtual void ResetBoxPositions()
    {
        FollowSong();
        MoveNotesContainer();
        float ratio = placedSpeed > 0 ? boxSpeed / placedSpeed : 1;
        placedSpeed = boxSpeed;
        foreach (var pool in notePools)
        {
            for (int i = 0; i < pool.Notes.Count; i++)
            {
                var note = pool.Notes[i];
                note.Object.LocalPosition.Y = GetNoteY(note.side, note.noteStartTime);
                note.Stretch(ratio);
            }
        }
    }

    /// <summary>The side that a note is on.</summary>
    /// <param name="own">The player's.</param>
    public FieldSide SideOf(bool own) => own == (!isTwoDornelMode || LevelController.ins.isSelectPlayer1) ? side : otherSide ?? side;

    /// <summary>The side that a finger plays: where two play, the one whose drums are nearer.</summary>
    public FieldSide SideAt(Vector3 point)
    {
        if (!isTwoDornelMode || otherSide is not { } other)
            return side;
        var place = new Vector2(point.X, point.Y);
        return Vector2.DistanceSquared(place, side.Middle) < Vector2.DistanceSquared(place, other.Middle) ? side : other;
    }

    public virtual bool IsOpNoteSameWithPlayer() => isOpNoteSameWithPlayer || isTwoDornelMode;

    /// <summary>How far the player hears the sound behind its time, for the device that is used.</summary>
    public virtual void LoadNoteTimeDelayConfig()
    {
        string device = AudioOutputDevice.Heard;
        DebugLogger.Log($"isConnectedBluetooth : {device.Length > 0}");
        noteDelayMs = Tools.SettingController.GetTimeNoteDelay(device);
        if (movingTime > 0)
            ResetBoxPositions();
    }

    /// <summary>In the container.</summary>
    private float GetNoteY(FieldSide on, float start) => on.PlaceOf((GetNoteTimeOffset() + start) * boxSpeed);

    /// <summary>Takes over the song's time. A hitch, a pause or slow motion can't part notes and music.</summary>
    private void FollowSong() => movingTime = lookAheadTime = musicController.GetCurrentTimePlay() + timeMoving;
}

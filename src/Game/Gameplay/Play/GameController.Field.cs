using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Where notes are. They never move themselves: their container follows the song, so that each reaches the line in time.
public partial class GameController
{
    private const string Bluetooth = "bluetooth";

    /// <summary>Holds all notes.</summary>
    public SceneObject boxsContainer;

    /// <summary>Where the notes of each lane appear.</summary>
    public List<SceneObject> defaulBoxPos = [];

    /// <summary>Notes rise instead of falling.</summary>
    public bool isNoteDownToUp;

    /// <summary>Both sides are played.</summary>
    public bool isTwoDornelMode;

    public bool isOpNoteSameWithPlayer;

    /// <summary>Seconds that the notes have been moving.</summary>
    public float movingTime { get; set; }

    /// <summary>The song's position at which notes appear now.</summary>
    public float lookAheadTime { get; set; }

    /// <summary>How much later than the music the player hears it, in milliseconds.</summary>
    public float noteDelayMs { get; set; }

    public Vector3 boxesContainerPosition { get; set; }

    /// <summary>Seconds from a note's place in the chart to its place in the song.</summary>
    private float NoteDelay => MusicPlayer.Lead + (noteDelayMs + (mapData?.DataOffsetTime ?? 0)) / 1000;

    /// <summary>Seconds that are added to a note's start to find its place in the container.</summary>
    public virtual float GetNoteTimeOffset() => NoteDelay + movingTime - lookAheadTime;

    /// <summary>Brings all notes to where they are at the song's present time.</summary>
    public virtual void MoveNotesContainer()
    {
        PlaceContainer(boxsContainer, isNoteDownToUp);
        boxesContainerPosition = boxsContainer.Position;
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
                note.Object.LocalPosition.Y = GetNoteY(note.noteStartTime, note.isNoteDownToUp, note.isOpponent);
                note.Stretch(ratio);
            }
        }
    }

    /// <summary>Moves all notes with the tap line.</summary>
    public void UpdateBoxPosition(float dy)
    {
        boxsContainer.LocalPosition.Y += dy;
        boxesContainerPosition = boxsContainer.Position;
    }

    public virtual SceneObject GetBoxsContainer(bool bottomToTop) => boxsContainer;

    /// <summary>As it was in this frame.</summary>
    public virtual Vector3 GetBoxesContainerPosition(bool bottomToTop) => boxesContainerPosition;

    public virtual List<SceneObject> GetDefaultBoxPos(bool bottomToTop, bool opponent) => defaulBoxPos;

    public (int lane, Vector3 position) GetLaneDefaultPosition(int noteId, bool bottomToTop, bool opponent)
    {
        int lane = Math.Max(0, noteId % 4);
        return (lane, GetDefaultBoxPos(bottomToTop, opponent)[lane].LocalPosition);
    }

    /// <summary>The opponent's notes are never in the way of the player's.</summary>
    public virtual bool HasOpponentLanes => false;

    /// <summary>How large the opponent's notes are beside the player's.</summary>
    public virtual float OpponentNoteScale => 1;

    public virtual bool IsHasNoteDownToUp() => isNoteDownToUp || isTwoDornelMode;

    public virtual bool IsOpNoteSameWithPlayer() => isOpNoteSameWithPlayer;

    /// <summary>How far the player hears the sound behind its time, for the device that is used.</summary>
    public void LoadNoteTimeDelayConfig()
    {
        string device = "";
        if (GameConfig.ADJUST_LATENCY_ENABLE >= 1)
        {
            bool isBluetooth = AudioOutputDevice.HasBluetoothOutput();
            DebugLogger.Log($"isConnectedBluetooth : {isBluetooth}");
            device = isBluetooth ? Bluetooth : "";
        }

        noteDelayMs = Tools.SettingController.GetTimeNoteDelay(device);
        if (movingTime > 0)
            ResetBoxPositions();
    }

    /// <summary>Lets a container lie so that its notes reach the line when the song reaches them.</summary>
    protected void PlaceContainer(SceneObject container, bool bottomToTop)
    {
        float way = boxSpeed * (lookAheadTime - timeMoving);
        float fromStart = GetPerfectAreaPosition(bottomToTop).Y - GetDefaultBoxPos(bottomToTop, opponent: false)[0].LocalPosition.Y;
        container.LocalPosition.Y = fromStart + (bottomToTop ? way : -way);
    }

    /// <summary>In the container.</summary>
    private float GetNoteY(float start, bool bottomToTop, bool opponent)
    {
        float way = (GetNoteTimeOffset() + start) * boxSpeed;
        return GetDefaultBoxPos(bottomToTop, opponent)[0].LocalPosition.Y + (bottomToTop ? -way : way);
    }

    /// <summary>Takes over the song's time. A hitch, a pause or slow motion can't part notes and music.</summary>
    private void FollowSong() => movingTime = lookAheadTime = musicController.GetCurrentTimePlay() + timeMoving;
}

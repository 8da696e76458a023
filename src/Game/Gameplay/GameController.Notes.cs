/*
 * Holds the note templates, the pools that notes and their effects are drawn from, the scroll
 * speed and the bookkeeping of what has been created and passed. While loading,
 * PrepareNoteSortingOffsets gets the chart first and PrewarmPools follows after the cameras are
 * fitted. Arrays with one place for each of four lanes remember the last note made there. Modes
 * can override where notes stand and how their container moves, whereas creating notes and
 * changing the speed are not open to overriding.
 */
using System.Numerics;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Makes the notes of the chart, places them and owns the scroll speed.
public partial class GameController
{
    public SceneObject boxsContainer;
    public SceneObject boxSquareTemplate;
    public SceneObject boxSquareLongTemplate;
    public SceneObject? touchEffectTemplate;
    public List<SceneObject> defaulBoxPos = [];
    public bool isOpNoteSameWithPlayer;
    public bool isNoteDownToUp;
    public bool isTwoDornelMode;

    /// <summary>
    /// Read by anyone but set only within this class, so a mode can use the pool and not swap it.
    /// </summary>
    public NotePool boxSquarePool { get; private set; }
    public NotePool boxSquareLongPool { get; private set; }
    /// <summary>
    /// Keyed by the look of the note, whereas the two effect pools below are keyed by a string. Two
    /// looks that share a name therefore stay apart here.
    /// </summary>
    public Dictionary<SceneObject, NotePool> specialBoxPoolHash { get; } = [];
    /// <summary>
    /// Pools are found by text, so two effects that yield the same key would share one.
    /// </summary>
    public Dictionary<string, SceneObjectPool> touchEffectPoolHash { get; } = [];
    public Dictionary<string, SceneObjectPool> textScoreBonusEffectPoolHash { get; } = [];
    public float boxSpeed { get; set; }
    public float baseBoxSpeed { get; set; }
    public float distanceMoving { get; set; }
    /// <summary>
    /// Starts at 1 and not 0, so a division by it before the first measurement still gives a finite
    /// number.
    /// </summary>
    public float timeMoving { get; set; } = 1;
    public float movingTime { get; set; }
    public float lookAheadTime { get; set; }
    public float noteDelayMs { get; set; }
    public int generatedNoteCount { get; set; }
    public BoxBase? lastCreatedNote { get; set; }
    public SceneObject? lastAnchorNote { get; set; }
    public float lastAnchorNoteSize { get; set; }
    /// <summary>
    /// Indexed by lane, 0 to 3, in step with the next two arrays: entry 2 of all three concerns the
    /// same note. Another lane number throws. The arrays have no setter, so starting anew means
    /// clearing their entries, and all three together.
    /// </summary>
    public float[] laneLastNoteStart { get; } = new float[4];
    public float[] laneLastNoteLength { get; } = new float[4];
    /// <summary>
    /// An entry is null as long as its lane has had no note.
    /// </summary>
    public BoxBase?[] laneLastNote { get; } = new BoxBase?[4];
    /// <summary>
    /// Has no entry for a kind of note that hasn't come yet, so look it up with TryGetValue; the
    /// indexer would throw.
    /// </summary>
    public Dictionary<string, float> specialNoteLastStart { get; } = [];
    public float lastOwnNoteStart { get; set; }
    public float lastOwnNoteEnd { get; set; }
    public bool isSpeedTweening { get; set; }
    public float gameSpeed { get; set; }
    public Vector3 boxesContainerPosition { get; set; }
    public int passedNoteCount { get; set; }
    public int passedOwnNoteCount { get; set; }
    public int notesInScreenCount { get; set; }
    public bool isDataSwap { get; set; }
    public Vector3 textEffectPosition { get; set; }
    public Vector3 textEffectScale { get; set; }

    public virtual float GetNoteTimeOffset() => default!;

    public virtual void MoveNotesContainer() { }

    public virtual void ResetBoxPositions() { }

    public virtual void RegenerateNotes(bool destroyPools) { }

    public virtual void PrewarmPools() { }

    public virtual SceneObject GetBoxsContainer(bool bottomToTop) => default!;

    public virtual Vector3 GetBoxesContainerPosition(bool bottomToTop) => default!;

    /// <summary>
    /// An empty list, not null, stands for no places, so callers can loop over the result without a
    /// check.
    /// </summary>
    public virtual List<SceneObject> GetDefaultBoxPos(bool bottomToTop, bool opponent) => [];

    public virtual bool IsHasNoteDownToUp() => default!;

    public virtual bool IsOpNoteSameWithPlayer() => default!;

    public virtual TextScoreBonusEffect? SpawnTextScoreEffect(TextScoreBonusEffect? look) => default!;

    public void GenerateNotes() { }

    /// <summary>
    /// The flags bottomToTop and opponent used for lanes elsewhere are not passed here; own is the
    /// opposite view, true for the player's side.
    /// </summary>
    public BoxBase CreateNote(BoxBaseData chartNote, float start, float length, float size, bool own, int noteId, bool stacking, bool shown, string tag, int pitch) => default!;

    public BoxBase? SpawnNoteObject(float length, int noteId, string tag, bool own) => default!;

    public NotePool GetNotePool(SceneObject look, bool isLong) => default!;

    public SceneObjectPool GetTouchEffectPool(SceneObject look) => default!;

    public SceneObjectPool GetTextScoreEffectPool(TextScoreBonusEffect? look) => default!;

    /// <summary>
    /// Needs the loaded chart, hence its place right behind LoadMusic and ahead of PrewarmPools.
    /// </summary>
    public void PrepareNoteSortingOffsets(LevelData chart) { }

    public void UpdateBoxPosition(float dy) { }

    /// <summary>
    /// Gives lane and position together, so that the two can't come from different calls and
    /// disagree.
    /// </summary>
    public (int lane, Vector3 position) GetLaneDefaultPosition(int noteId, bool bottomToTop, bool opponent) => default!;

    public float GetStartSpeed() => default!;

    public void resetSpeed() { }

    public void ChangeScrollSpeed(float multiple, float seconds) { }

    public void AddScrollSpeed(float delta, float seconds) { }

    public void ChangeSpeed(float speed) { }

    public bool changeGameSpeed(float scale) => default!;

    /// <summary>
    /// GameUI shows it behind an x with at most one decimal, so 1.5 reads as x1.5 and 1 as x1. A
    /// change of it makes GameUI put its line of words together again.
    /// </summary>
    public float GetSpeedRate() => default!;

    public void MeasureDistanceMoving() { }

    public void RefreshTimeMoving() { }

    public float GetMultiTouchArea() => default!;

    public void LoadNoteTimeDelayConfig() { }

    public void countBoxPass(bool own) { }

    public void countBoxInScreen() { }

    public void DebugNoteUpGame() { }
}

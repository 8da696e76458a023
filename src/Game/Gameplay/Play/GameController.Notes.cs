using System.Numerics;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Tools;
using Qel;

namespace LanternBeat.Gameplay;

// Makes the notes of the chart a moment before they are due.
public partial class GameController
{
    private const float LongAgo = -10;
    private const float ShortNoteSize = 0.5f;

    private readonly (BoxBase? Note, int Id)[] laneLastNote = new (BoxBase?, int)[4];   // a note that is used again is another one
    private readonly NoteGaps ownGaps = new();

    /// <summary>Chart notes that were made or dropped.</summary>
    public int generatedNoteCount { get; set; }

    public BoxBase? lastCreatedNote { get; set; }

    /// <summary>The last note that others may be stacked on.</summary>
    public SceneObject? lastAnchorNote { get; set; }

    public float lastAnchorNoteSize { get; set; }

    public float lastOwnNoteEnd { get; set; } = LongAgo;

    /// <summary>The chart has the sides the other way round.</summary>
    public bool isDataSwap { get; set; }

    /// <summary>Notes that have left the field.</summary>
    public int passedNoteCount { get; set; }

    public int passedOwnNoteCount { get; set; }
    public int notesInScreenCount { get; set; }

    public void GenerateNotes()
    {
        if (generatedNoteCount >= musicController.levelData.boxes.Count || !musicController.CanGenerateNextNote())
            return;
        while (musicController.GetNextNote(lookAheadTime - NoteDelay) is { } note)
            Generate(note);
    }

    /// <summary>Puts a note on the field.</summary>
    /// <param name="chartNote">What it stands for.</param>
    /// <param name="start">Seconds.</param>
    /// <param name="length">Seconds; above 0 it is held.</param>
    /// <param name="size">From its start to its end, in units.</param>
    /// <param name="own">The player's.</param>
    /// <param name="noteId">Lane and movement.</param>
    /// <param name="stacking">Lies on the last note that was not stacked.</param>
    /// <param name="shown">Hidden ones still play.</param>
    /// <param name="tag">Chooses looks and singer.</param>
    /// <param name="pitch">For voices.</param>
    public BoxBase CreateNote(BoxBaseData chartNote, float start, float length, float size, bool own, int noteId, bool stacking, bool shown, string tag, int pitch)
    {
        var note = SpawnNoteObject(length, noteId, tag, own);
        note.boxBaseData = chartNote;
        note.side = SideOf(own);
        note.Object.SetParent(note.side.container);
        if (FindNoteLooks(noteId, tag, own) is { isShortNoteOnly: true })
            (length, size) = (0, ShortNoteSize);

        int lane = noteId % 4;
        var place = note.side.lanes[lane].LocalPosition;
        place.Y = stacking && lastAnchorNote.Alive() is { } anchor ? anchor.LocalPosition.Y : GetNoteY(note.side, start);
        note.initBox(++generatedNoteCount, lane, noteId, !own, shown, tag, noteId, length, place, start, pitch);
        note.setScaleBox(size * GameConfig.NOTE_SCALE_RATIO);
        note.isLastBox = generatedNoteCount == musicController.levelData.boxes.Count;
        note.ignoreTouch = own && !shown;
        if (!stacking)
            (lastAnchorNote, lastAnchorNoteSize) = (note.Object, note.sizeY);
        lastCreatedNote = note;
        return note;
    }

    /// <summary>Notes that overlap are drawn in their order.</summary>
    public void PrepareNoteSortingOffsets(LevelData chart) => chart.CalculateOffsetSortingOrderForEachNote(GetStartSpeed());

    public void countBoxPass(bool own)
    {
        passedNoteCount++;
        if (own)
            passedOwnNoteCount++;
    }

    /// <summary>Empties the field; notes come again from the start of the chart.</summary>
    public virtual void RegenerateNotes(bool destroyPools)
    {
        foreach (var pool in notePools)
        {
            if (destroyPools)
                pool.DestroyAll();
            else
                pool.ReleaseAll();
        }

        (movingTime, notesInScreenCount, passedNoteCount) = (0, 0, 0);
        ForgetNotes();
        side.container.LocalPosition = Vector3.Zero;
        otherSide?.container.LocalPosition = Vector3.Zero;
    }

    /// <summary>The next note is the first again.</summary>
    private void ForgetNotes()
    {
        generatedNoteCount = 0;
        heldNotes.Clear();
        lastOwnNoteEnd = LongAgo;
        Array.Clear(laneLastNote);
        ownGaps.Forget();
        (lastCreatedNote, lastAnchorNote) = (null, null);
        currentTurnIndex = BeforeTurns;
    }

    private void Generate(BoxBaseData note)
    {
        if (note.isSkip || Qel.EventHandler.ins?.HandleEvent(NoteEventKind.GENERATE_NOTE, new(note.note_id, note.note_tag, note.mustHitSection)) == true)
            return;
        if (note.note_id < 0)
        {
            DebugLogger.LogWarning($"Anim index error {note.note_id}");
            note.note_id = 0;
            return;
        }

        note.SwapSide(AreSidesSwapped);
        bool isOwn = note.mustHitSection;
        if (isOwn && !Take(note, ownGaps))
        {
            generatedNoteCount++;
            return;
        }

        if (isOwn)
            MakeRoom(note);
        float size = Math.Max(GameConfig.DEFAULT_BOX_SIZE, note.length * boxSpeed);
        var made = CreateNote(note, note.start_time, note.length, size, isOwn, note.note_id, stacking: false, isOwn || IsShown(note), note.note_tag, note.midi);
        if (isOwn)
            Remember(note, made);
    }

    /// <summary>Two who play against each other both get only what can be hit apart, so that their parts can be weighed.</summary>
    protected void ThinOutBothSides()
    {
        NoteGaps own = new(), others = new();
        foreach (var note in musicController.levelData.boxes)
        {
            note.SwapSide(AreSidesSwapped);
            note.isSkip |= note.note_id < 0 || !Take(note, note.mustHitSection ? own : others);
        }
    }

    protected bool AreSidesSwapped => LevelController.ins.isSwapCharacter != isDataSwap;

    /// <summary>False for what nobody could hit apart from the notes before it.</summary>
    private bool Take(BoxBaseData note, NoteGaps gaps)
    {
        bool isSpecial = note.note_tag.Length > 0 && FindNoteLooks(note.note_id, note.note_tag, note.mustHitSection)?.GetNoteObject(note.IsLongNote) is not null;
        return gaps.Take(note, isSpecial, minTimeBetweenTwoNote, minTimeBetweenTwoSpecialNote);
    }

    /// <summary>A hold that still runs ends where the next one in its lane begins.</summary>
    private void MakeRoom(BoxBaseData note)
    {
        if (LastNoteOf(note.note_id % 4) is { IsLongNote: true } last && note.IsLongNote && note.start_time < last.noteStartTime + last.lengthNote)
            last.SetScaleBoxForLongNote((note.start_time - last.noteStartTime) * boxSpeed * GameConfig.NOTE_SCALE_RATIO);
        lastOwnNoteEnd = note.end_time;
    }

    /// <summary>The opponent's notes are hidden where they would only be in the way.</summary>
    private bool IsShown(BoxBaseData note) => isTwoDornelMode
        || ((otherSide is not null || note.start_time > lastOwnNoteEnd + GameConfig.MIN_TIME_SHOW_OP_AFTER_MY_NOTE)
            && SettingController.isDisplayOpNote
            && (songID != Tutorial || GameConfig.IS_SHOW_OP_NOTE_IN_TUTORIAL == 1)
            && mapData?.isShowOpNote != false);

    private void Remember(BoxBaseData note, BoxBase made)
    {
        laneLastNote[note.note_id % 4] = (made, made.boxID);
        playerPPSystem.noteCount++;
    }

    private BoxBase? LastNoteOf(int lane) => laneLastNote[lane] is ({ } last, var id) && last.boxID == id ? last : null;

    private NoteMappingPrefab? FindNoteLooks(int noteId, string tag, bool own) =>
        mapData?.noteMappingData?.FindPrefab(noteId, tag, own);
}

using System.Numerics;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Tools;
using Qel;

namespace LanternBeat.Gameplay;

// Creates notes from the chart as they come into view.
public partial class GameController
{
    private const float LongAgo = -10;
    private const float ShortNoteSize = 0.5f;

    private readonly (BoxBase? Note, int Id)[] laneLastNote = new (BoxBase?, int)[4];   // the id tells whether a pooled note has been reused since
    private readonly NoteGaps ownGaps = new();

    /// <summary>Number of notes created so far, including those left out because they were too close to others.</summary>
    public int generatedNoteCount { get; set; }

    public BoxBase? lastCreatedNote { get; set; }

    /// <summary>Last note that wasn't stacked; stacked notes take its height.</summary>
    public SceneObject? lastAnchorNote { get; set; }

    public float lastAnchorNoteSize { get; set; }

    public float lastOwnNoteEnd { get; set; } = LongAgo;

    /// <summary>Whether the chart has the two sides swapped.</summary>
    public bool isDataSwap { get; set; }

    /// <summary>Number of notes that have left the field.</summary>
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

    /// <summary>Puts a note on the field. Times are seconds in the chart.</summary>
    /// <param name="length">0 for a tap, more for a hold.</param>
    /// <param name="size">Distance from its start to its end, in units.</param>
    /// <param name="own">Whether it is the player's.</param>
    /// <param name="noteId">Modulo 4 its lane; as a whole it selects the singer's animation.</param>
    /// <param name="stacking">Whether it lies on the last note that wasn't stacked.</param>
    /// <param name="shown">Whether it is visible. Hidden notes are played too.</param>
    /// <param name="tag">Selects looks and singer.</param>
    /// <param name="pitch">MIDI note, for voices.</param>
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

    /// <summary>Sets the drawing order of notes that overlap.</summary>
    public void PrepareNoteSortingOffsets(LevelData chart) => chart.CalculateOffsetSortingOrderForEachNote(GetStartSpeed());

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
        (movingTime, notesInScreenCount, passedNoteCount) = (0, 0, 0);
        ForgetNotes();
        side.container.LocalPosition = Vector3.Zero;
        otherSide?.container.LocalPosition = Vector3.Zero;
    }

    /// <summary>Resets the state kept about earlier notes, so that the next one counts as the first.</summary>
    private void ForgetNotes()
    {
        generatedNoteCount = 0;
        fingers.heldNotes.Clear();
        lastOwnNoteEnd = LongAgo;
        Array.Clear(laneLastNote);
        ownGaps.Forget();
        (lastCreatedNote, lastAnchorNote) = (null, null);
        comboTextEffectEachTurn?.StartAnew();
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

    /// <summary>Leaves out notes of both players that are too close to the one before, so that their results can be compared.</summary>
    protected void ThinOutBothSides()
    {
        NoteGaps own = new(), others = new();
        foreach (var note in musicController.levelData.boxes)
        {
            note.SwapSide(AreSidesSwapped);
            note.isSkip |= note.note_id < 0 || !Take(note, note.mustHitSection ? own : others);
        }
    }

    protected bool AreSidesSwapped => PlaySetup.Current.IsSwapped != isDataSwap;

    /// <summary>Returns false for a note that is too close to an earlier one to be hit separately.</summary>
    private bool Take(BoxBaseData note, NoteGaps gaps)
    {
        bool isSpecial = note.note_tag.Length > 0 && FindNoteLooks(note.note_id, note.note_tag, note.mustHitSection)?.GetNoteObject(note.IsLongNote) is not null;
        return gaps.Take(note, isSpecial, minTimeBetweenTwoNote, minTimeBetweenTwoSpecialNote);
    }

    /// <summary>Shortens a hold that would overlap the next hold in its lane.</summary>
    private void MakeRoom(BoxBaseData note)
    {
        if (LastNoteOf(note.note_id % 4) is { IsLongNote: true } last && note.IsLongNote && note.start_time < last.noteStartTime + last.lengthNote)
            last.SetScaleBoxForLongNote((note.start_time - last.noteStartTime) * boxSpeed * GameConfig.NOTE_SCALE_RATIO);
        lastOwnNoteEnd = note.end_time;
    }

    /// <summary>Whether a note of the opponent is visible: not if it would be in the way, or if settings, tutorial or stage hide it.</summary>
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

using Engine;
using LanternBeat.Chart;
using LanternBeat.Content;
using LanternBeat.Core;
using Qel;

namespace LanternBeat.Gameplay;

/// <summary>Creates the notes of a chart as they come into view.</summary>
public sealed class NoteMaker(GameController play)
{
    private const float LongAgo = -10;
    private const float ShortNoteSize = 0.5f;

    private readonly (BoxBase? Note, int Id)[] laneLastNote = new (BoxBase?, int)[4];   // the id tells whether a pooled note has been reused since
    private readonly NoteGaps ownGaps = new();
    private float lastOwnNoteEnd = LongAgo;

    /// <summary>Number of notes created so far, including those left out because they were too close to others.</summary>
    public int generatedNoteCount { get; private set; }

    public BoxBase? lastCreatedNote { get; private set; }

    private NoteMappingData? Looks => play.mapData?.noteMappingData;

    public void GenerateNotes()
    {
        var music = play.musicController;
        if (generatedNoteCount >= music.levelData.boxes.Count || !music.CanGenerateNextNote())
            return;
        while (music.GetNextNote(play.lookAheadTime - play.NoteDelay) is { } note)
            Generate(note);
    }

    /// <summary>Forgets earlier notes, so that the next one counts as the first.</summary>
    internal void StartAnew()
    {
        (generatedNoteCount, lastOwnNoteEnd, lastCreatedNote) = (0, LongAgo, null);
        Array.Clear(laneLastNote);
        ownGaps.Forget();
    }

    /// <summary>Leaves out notes of both players that are too close to the one before, so that their results can be compared.</summary>
    internal void ThinOutBothSides()
    {
        NoteGaps own = new(), others = new();
        foreach (var note in play.musicController.levelData.boxes)
        {
            note.SwapSide(play.AreSidesSwapped);
            note.isSkip |= note.note_id < 0 || !Take(note, note.mustHitSection ? own : others);
        }
    }

    /// <summary>Creates as many notes during loading as the song will need at the same time.</summary>
    internal void Prewarm()
    {
        float travel = play.side.FullTravel / play.boxSpeed;
        play.fieldNotes.Taps.Prewarm(play.musicController.GetMaxNoteByTag("", 0, travel));
        play.fieldNotes.Holds.Prewarm(play.musicController.GetMaxNoteByTag("", 1, travel));
        foreach (string tag in Looks?.listNotePrefab.Select(static looks => looks.tag).Distinct() ?? [])
        {
            if (Looks!.FindPrefab(0, tag, isPlayerSide: true) is not { } looks)
                continue;
            Prewarm(looks, isLong: false, travel);
            if (!looks.isShortNoteOnly)
                Prewarm(looks, isLong: true, travel);
        }
    }

    private void Prewarm(NoteMappingPrefab looks, bool isLong, float travel)
    {
        if (looks.GetNoteObject(isLong) is not { } look)
            return;
        play.fieldNotes.PoolOf(look).Prewarm(play.musicController.GetMaxNoteByTag(looks.tag, isLong ? 1 : 0, travel));
        if (look.Need<BoxBase>().touchEffTemplate is { } effect)
            play.hitEffects.PrewarmTouchEffect(effect, looks.tag, isLong ? 1 : 0);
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

        note.SwapSide(play.AreSidesSwapped);
        if (!note.mustHitSection)
        {
            CreateNote(note, IsShown(note));
            return;
        }

        if (!Take(note, ownGaps))
        {
            generatedNoteCount++;
            return;
        }

        MakeRoom(note);
        var made = CreateNote(note, shown: true);
        laneLastNote[made.lane] = (made, made.boxID);
        play.playerPPSystem.noteCount++;
    }

    /// <param name="shown">Whether the note is visible. Hidden notes are sung too.</param>
    private BoxBase CreateNote(BoxBaseData chartNote, bool shown)
    {
        var looks = FindLooks(chartNote);
        bool isHold = chartNote.length > 0 && looks is not { isShortNoteOnly: true };
        var special = chartNote.note_tag.Length > 0 ? looks?.GetNoteObject(isHold) : null;
        var note = play.fieldNotes.PoolOf(special ?? (isHold ? play.boxSquareLongTemplate : play.boxSquareTemplate)).Take();
        note.side = play.SideOf(chartNote.mustHitSection);
        note.Object.SetParent(note.side.container);
        var place = note.side.lanes[chartNote.note_id % 4].LocalPosition with { Y = play.GetNoteY(note.side, chartNote.start_time) };
        note.initBox(chartNote, ++generatedNoteCount, shown, isHold ? chartNote.length : 0, place);
        float size = looks is { isShortNoteOnly: true } ? ShortNoteSize : Math.Max(GameConfig.DEFAULT_BOX_SIZE, chartNote.length * play.boxSpeed);
        note.setScaleBox(size);
        return lastCreatedNote = note;
    }

    /// <summary>Returns false for a note that is too close to an earlier one to be hit separately.</summary>
    private bool Take(BoxBaseData note, NoteGaps gaps)
    {
        bool isSpecial = note.note_tag.Length > 0 && FindLooks(note)?.GetNoteObject(note.IsLongNote) is not null;
        return gaps.Take(note, isSpecial, play.minTimeBetweenTwoNote, play.minTimeBetweenTwoSpecialNote);
    }

    /// <summary>Shortens a hold that would overlap the next hold in its lane.</summary>
    private void MakeRoom(BoxBaseData note)
    {
        if (laneLastNote[note.note_id % 4] is ({ IsLongNote: true } last, var id) && last.boxID == id && note.IsLongNote && note.start_time < last.noteStartTime + last.lengthNote)
            last.SetScaleBoxForLongNote((note.start_time - last.noteStartTime) * play.boxSpeed);
        lastOwnNoteEnd = note.end_time;
    }

    /// <summary>Whether a note of the opponent is visible: not if it would be in the way, or if settings, tutorial or stage hide it.</summary>
    private bool IsShown(BoxBaseData note) => play.isTwoDornelMode
        || ((play.otherSide is not null || note.start_time > lastOwnNoteEnd + GameConfig.MIN_TIME_SHOW_OP_AFTER_MY_NOTE)
            && Settings.isDisplayOpNote
            && (play.songID != Song.TutorialId || GameConfig.IS_SHOW_OP_NOTE_IN_TUTORIAL == 1)
            && play.mapData?.isShowOpNote != false);

    private NoteMappingPrefab? FindLooks(BoxBaseData note) => Looks?.FindPrefab(note.note_id, note.note_tag, note.mustHitSection);
}

using System.Text.Json;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Chart of the current song: its notes, its tempos, and what is worked out from them.</summary>
public class LevelData : Component
{
    /// <summary>Copies of the notes for this play, in the order of <see cref="boxesOriginal"/>.</summary>
    public List<BoxBaseData> boxes = [];

    /// <summary>Notes as read from the file, sorted by start time.</summary>
    public List<BoxBaseData> boxesOriginal = [];

    /// <summary>Added to the scroll speed.</summary>
    public float offsetSpeed;

    /// <summary>Factor on the length of held notes.</summary>
    public int minLength;

    /// <summary>Number of notes according to the chart.</summary>
    public int numNote;

    /// <summary>Tempo at the start of the song, in beats per minute.</summary>
    public int bpm;

    /// <summary>In seconds.</summary>
    public float startTime;

    public float endTime;

    /// <summary>Average pitch of the player's notes.</summary>
    public int averagePlayerMidi;

    public int averageOpMidi;

    /// <summary>Contents of the file; null for flat charts.</summary>
    public LevelSong? level;

    /// <summary>Stage for which the chart was loaded.</summary>
    public MapData? mapData;

    /// <summary>Index in <see cref="boxes"/> of the last note that <see cref="GetNextNote"/> returned; -1 at the start.</summary>
    public int nextNoteCursor = -1;

    public List<BPMInfo> listBPMChanged = [];
    public int playerMidiCount;
    public int opMidiCount;

    private readonly List<BoxBaseData> due = [];
    private readonly DenseNotes denseNotes = new();
    private readonly MainNotes mainNotes = new();

    /// <summary>Whether the last file could be read.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>In seconds.</summary>
    public float TimePerBeat => 60f / bpm;

    private static bool IsSwapped => PlaySetup.Current.IsSwapped;

    /// <summary>Loads a song's chart for the current difficulty.</summary>
    /// <param name="chartName">Name of the file, without its extension.</param>
    /// <param name="stage">Its own charts are used first, if it has any.</param>
    /// <returns>False if there is no chart that can be played.</returns>
    public bool Init(string songId, string chartName, MapData? stage)
    {
        mapData = stage;
        return Load(chartName, () => ChartFiles.Find(chartName, stage));
    }

    /// <summary>Loads a chart that a stage brings along, such as that of its voices.</summary>
    /// <returns>False if it can't be played.</returns>
    public bool Init(TextAsset chart) => Load(chart.Name, () => chart.Text);

    /// <summary>Reads a flat chart.</summary>
    public virtual void LoadV1(string text)
    {
        var chart = new FlatChart(text);
        minLength = chart.MinLength;
        numNote = chart.NumNote;
        bpm = TempoSpans.BaseBpm(chart.Bpm);
        offsetSpeed = chart.OffsetSpeed;
        TakeNotes(chart.Notes);
        listBPMChanged = TempoSpans.FromMarks(boxesOriginal, bpm);
        ProcessData();
    }

    /// <summary>Reads a chart in sections. Returns null if the text doesn't contain one.</summary>
    public virtual LevelSong? LoadV2(string text)
    {
        DebugLogger.Log("Loading data v2...");
        if (SectionedChart.Read(text) is not { } chart)
        {
            Log.Error("Wrong format of level data");
            return null;
        }

        level = chart.Song;
        var song = level.song;
        (minLength, numNote) = (0, chart.Notes.Count);
        bpm = TempoSpans.BaseBpm(song.bpm);
        offsetSpeed = song.speed > 0 ? (song.speed - 1) * GameConfig.DEFAULT_BOX_SPEED : 0;   // without a speed no note would ever arrive
        var notes = chart.Notes;
        if (PlaySetup.Current.Mode == GameMode.TwoDornel && notes.TrueForAll(static note => note.mustHitSection))
            notes = [.. notes, .. notes.ConvertAll(static note => new BoxBaseData(note) { mustHitSection = false })];   // a beatmap is for one player; in a duel, both play it
        TakeNotes(notes);
        listBPMChanged = TempoSpans.FromSections(song);
        ProcessData();
        return level;
    }

    /// <summary>Prepares the notes for the current play. Runs again when the remapping rules change.</summary>
    public virtual void ProcessData()
    {
        if (mapData.Alive()?.noteMappingData is { } mapping)
            for (int i = 0; i < boxes.Count; i++)
                if (!boxes[i].isGenerate && boxesOriginal[i] is var read)
                    mapping.FindItem(read.note_id, read.note_tag, read.mustHitSection)?.Apply(boxes[i]);

        bool isEasy = PlaySetup.Current.Difficulty is GameDifficultMode.easy or GameDifficultMode.normal;
        if (Settings.IsCombineNote && isEasy && PlaySetup.Current.Mode != GameMode.TwoDornel)
            denseNotes.Combine(this, isPlayerSide: !IsSwapped);
        SetupNoteMainOrSub();
        SetupTurnInfo();
    }

    /// <summary>Removes all notes that end after this time, for songs that stop early. Otherwise players would see notes that never arrive.</summary>
    /// <param name="time">In seconds.</param>
    public virtual void EndAt(float time)
    {
        boxes.RemoveAll(note => note.end_time > time);
        boxesOriginal.RemoveAll(note => note.end_time > time);
        SetupTurnInfo();
    }

    public float BpmByTime(float time)
    {
        int i = -1;   // index of the last span that has begun, found by a binary search
        for (int after = listBPMChanged.Count; after - i > 1;)
        {
            int middle = (i + after) / 2;
            (i, after) = listBPMChanged[middle].startTime > time ? (i, middle) : (middle, after);
        }

        if (i < 0)
            return bpm;

        // In flat charts the tempo is interpolated from mark to mark; in charts with sections it stays the same.
        var span = listBPMChanged[i];
        return level is not null || span.endTime <= span.startTime
            ? span.toBpm
            : float.Lerp(span.fromBpm, span.toBpm, (time - span.startTime) / (span.endTime - span.startTime));
    }

    /// <summary>Returns the notes that have become due since the last call. The next call reuses the list.</summary>
    public List<BoxBaseData> GetNextNote(float time)
    {
        due.Clear();
        for (int i = nextNoteCursor + 1; i < boxes.Count && boxes[i].start_time <= time; i++)
        {
            if (boxes[i].isGenerate)
                continue;
            due.Add(boxes[i]);
            nextNoteCursor = i;
        }

        return due;
    }

    /// <summary>Continues at another time: all notes before it count as over, and those after it become due again.</summary>
    public void GoTo(float time)
    {
        nextNoteCursor = -1;
        for (int i = 0; i < boxes.Count; i++)
            if (boxes[i].isGenerate = boxes[i].start_time < time)
                nextNoteCursor = i;
    }

    /// <summary>Returns the average time between playable notes in seconds; 0 if there are fewer than two.</summary>
    public float CalculateAvarageTimeBetweenTwoNote()
    {
        float sum = 0;
        int pairs = 0;
        for (int i = 1; i < boxesOriginal.Count; i++)
        {
            var (before, note) = (boxesOriginal[i - 1], boxesOriginal[i]);
            if (before.note_id == BoxBaseData.NotPlayable || note.note_id == BoxBaseData.NotPlayable)
                continue;
            sum += note.start_time - before.start_time;
            pairs++;
        }

        return pairs == 0 ? 0 : sum / pairs;
    }

    /// <summary>Marks the main note of each group of notes that are hit together.</summary>
    public void SetupNoteMainOrSub()
    {
        if (GameConfig.MULTI_NOTE_HIT_FADE_EFFECT_ENABLE == 0 || !PlaySetup.Current.Rules.HasCompanions)
            return;
        foreach (var note in boxes)
            note.isMainNote = true;
        if (Settings.MultiNoteHitEffectEnable)
            mainNotes.Mark(boxes, GameConfig.MIN_TIME_SHOW_MULTI_NOTE_HIT_FADE_EFFECT);
    }

    public void SetupTurnInfo()
    {
        NoteGroups.CountTurns(boxes, isPlayer: true, GameConfig.MIN_TIME_BETWEEN_TWO_TURN);
        NoteGroups.CountTurns(boxes, isPlayer: false, GameConfig.MIN_TIME_BETWEEN_TWO_TURN);
    }

    /// <summary>Sets the drawing order of notes that overlap on the screen.</summary>
    /// <param name="speed">Scroll speed in world units per second.</param>
    public void CalculateOffsetSortingOrderForEachNote(float speed) =>
        NoteGroups.FindDrawingOrder(boxesOriginal, boxes, GameConfig.DEFAULT_BOX_SIZE / speed);

    /// <summary>Assigns the notes of this voice chart to the singers of the song.</summary>
    /// <param name="songChart">Chart of the song. It says who sings when.</param>
    /// <param name="stage">Says how far from a note a voice may be to belong to it.</param>
    /// <param name="isDuet">Whether both characters can sing. Where they sing at the same time, each keeps to its own part.</param>
    public void PrepareVoiceData(LevelData songChart, MapData stage, bool isDuet = false)
    {
        float beat = songChart.TimePerBeat;
        VoiceAssignment.Assign(boxes, songChart.boxes, beat * stage.VoiceBpmBefore, beat * stage.VoiceBpmAfter, IsSwapped);
        if (isDuet)
            VoiceAssignment.KeepParts(boxes, IsSwapped);
        VoiceAssignment.FindRests(boxes);
        AveragePitches(static note => note.isPlayerVoice, static note => note.isOpVoice);
    }

    /// <summary>Puts every note into the lane of its pitch, and finds the average pitch of each side. Voices choose their octave by it.</summary>
    public void CaculateMidi()
    {
        foreach (var note in boxes.Concat(boxesOriginal))
            note.note_id = note.midi % 4;
        AveragePitches(static note => note.mustHitSection, static note => !note.mustHitSection);
    }

    private bool Load(string name, Func<string?> find)
    {
        Clear();
        DebugLogger.Log("Load file name " + name);
        try
        {
            IsLoaded = find() is { } text && Read(text);
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException)
        {
            Log.Error($"The chart {name} can't be read: {wrong.Message}");
            Clear();
        }

        return IsLoaded;
    }

    private bool Read(string text)
    {
        if (SectionedChart.Recognises(text))
            return LoadV2(text) is not null;
        LoadV1(text);
        return true;
    }

    private void Clear()
    {
        boxesOriginal.Clear();
        boxes.Clear();
        listBPMChanged.Clear();
        (level, nextNoteCursor, IsLoaded) = (null, -1, false);
    }

    private void TakeNotes(List<BoxBaseData> notes)
    {
        boxesOriginal = [.. notes.OrderBy(note => note.start_time)];
        if (mapData.Alive()?.noteMappingData is { } mapping)
            foreach (var note in boxesOriginal)
                mapping.ConvertSide(note);
        boxes = boxesOriginal.ConvertAll(note => new BoxBaseData(note));
        nextNoteCursor = -1;
    }

    private void AveragePitches(Func<BoxBaseData, bool> isPlayer, Func<BoxBaseData, bool> isOpponent)
    {
        (playerMidiCount, averagePlayerMidi) = AveragePitch(isPlayer);
        (opMidiCount, averageOpMidi) = AveragePitch(isOpponent);
    }

    private (int Count, int Average) AveragePitch(Func<BoxBaseData, bool> belongs)
    {
        int count = 0, sum = 0;
        foreach (var note in boxes.Where(belongs))
            (count, sum) = (count + 1, sum + note.midi);
        return (count, count == 0 ? 0 : sum / count);
    }
}

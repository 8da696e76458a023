using System.Text.Json;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Tools;

namespace LanternBeat.Chart;

/// <summary>The chart of one song as played: its notes, its tempos and what was found out about them.</summary>
public class LevelData : Component
{
    /// <summary>The play's copies, in the order of <see cref="boxesOriginal"/>.</summary>
    public List<BoxBaseData> boxes = [];

    /// <summary>As read, by start time.</summary>
    public List<BoxBaseData> boxesOriginal = [];

    /// <summary>Added to the scroll speed.</summary>
    public float offsetSpeed;

    /// <summary>Factor on the length of held notes.</summary>
    public int minLength;

    /// <summary>How many notes the play should expect.</summary>
    public int numNote;

    /// <summary>The tempo at the start.</summary>
    public int bpm;

    /// <summary>Seconds.</summary>
    public float startTime;

    public float endTime;

    /// <summary>The pitch that the player's notes have on average.</summary>
    public int averagePlayerMidi;

    public int averageOpMidi;

    /// <summary>What the file said, for charts in sections.</summary>
    public LevelSong? level;

    /// <summary>The stage that the chart was loaded for.</summary>
    public MapData? mapData;

    /// <summary>In <see cref="boxes"/>, of the last note that <see cref="GetNextNote"/> gave.</summary>
    public int nextNoteCursor = -1;

    public List<BPMInfo> listBPMChanged = [];
    public int playerMidiCount;
    public int opMidiCount;

    private readonly List<BoxBaseData> due = [];
    private readonly DenseNotes denseNotes = new();
    private readonly MainNotes mainNotes = new();

    /// <summary>The last file could be read.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Seconds.</summary>
    public float TimePerBeat => 60f / bpm;

    private static bool IsSwapped => LevelController.ins is { isSwapCharacter: true };

    /// <summary>Loads a song's chart for the current difficulty.</summary>
    /// <param name="songId">Of the song that is played.</param>
    /// <param name="chartName">The name of its file.</param>
    /// <param name="stage">It may bring charts of its own.</param>
    /// <returns>False if there is no chart that could be played.</returns>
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
        (minLength, numNote, bpm, offsetSpeed) = (chart.MinLength, chart.NumNote, TempoSpans.BaseBpm(chart.Bpm), chart.OffsetSpeed);
        TakeNotes(chart.Notes);
        listBPMChanged = TempoSpans.FromMarks(boxesOriginal, bpm);
        ProcessData();
    }

    /// <summary>Reads a chart in sections; gives null if the text is none.</summary>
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
        TakeNotes(chart.Notes);
        listBPMChanged = TempoSpans.FromSections(song);
        ProcessData();
        return level;
    }

    /// <summary>Makes the notes ready for the current play. Runs again when the remapping rules change.</summary>
    public virtual void ProcessData()
    {
        if (mapData.Alive()?.noteMappingData is { } mapping)
            for (int i = 0; i < boxes.Count; i++)
                if (!boxes[i].isGenerate && boxesOriginal[i] is var read)
                    mapping.FindItem(read.note_id, read.note_tag, read.mustHitSection)?.Apply(boxes[i]);

        if (SettingController.IsCombineNote && LevelController.ins is { gameDifficultMode: GameDifficultMode.easy or GameDifficultMode.normal, gameMode: not GameMode.TwoDornel })
            denseNotes.Combine(this, isPlayerSide: !IsSwapped);
        SetupNoteMainOrSub();
        SetupTurnInfo();
    }

    /// <summary>Leaves out what a song that ends early has no time for: whoever plays sees no note that never comes.</summary>
    /// <param name="time">In seconds.</param>
    public void EndAt(float time)
    {
        boxes.RemoveAll(note => note.end_time > time);
        boxesOriginal.RemoveAll(note => note.end_time > time);
        SetupTurnInfo();
    }

    public float BpmByTime(float time)
    {
        int i = -1;   // the last that has begun
        for (int after = listBPMChanged.Count; after - i > 1;)
        {
            int middle = (i + after) / 2;
            (i, after) = listBPMChanged[middle].startTime > time ? (i, middle) : (middle, after);
        }

        if (i < 0)
            return bpm;

        // Flat charts glide from mark to mark; sections keep their tempo.
        var span = listBPMChanged[i];
        return level is not null || span.endTime <= span.startTime
            ? span.toBpm
            : float.Lerp(span.fromBpm, span.toBpm, (time - span.startTime) / (span.endTime - span.startTime));
    }

    /// <summary>The notes that have come due since the last call. The list is good until the next one.</summary>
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

    /// <summary>As if the song had just reached a time: what lies before it is over, and what follows comes, perhaps again.</summary>
    public void GoTo(float time)
    {
        nextNoteCursor = -1;
        for (int i = 0; i < boxes.Count; i++)
            if (boxes[i].isGenerate = boxes[i].start_time < time)
                nextNoteCursor = i;
    }

    /// <summary>The average gap between playable notes in seconds; 0 if there are fewer than two.</summary>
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

    /// <summary>Marks the notes that stand for others hit together with them.</summary>
    public void SetupNoteMainOrSub()
    {
        if (GameConfig.MULTI_NOTE_HIT_FADE_EFFECT_ENABLE == 0 || LevelController.ins is not { } catalogue || catalogue.IsIgnnoreSubCharacterInMap())
            return;
        foreach (var note in boxes)
            note.isMainNote = true;
        if (SettingController.MultiNoteHitEffectEnable)
            mainNotes.Mark(boxes, GameConfig.MIN_TIME_SHOW_MULTI_NOTE_HIT_FADE_EFFECT);
    }

    public void SetupTurnInfo()
    {
        NoteGroups.CountTurns(boxes, isPlayer: true, GameConfig.MIN_TIME_BETWEEN_TWO_TURN);
        NoteGroups.CountTurns(boxes, isPlayer: false, GameConfig.MIN_TIME_BETWEEN_TWO_TURN);
    }

    /// <summary>Finds the drawing order of notes that overlap at this speed.</summary>
    /// <param name="speed">World units a second.</param>
    public void CalculateOffsetSortingOrderForEachNote(float speed) =>
        NoteGroups.FindDrawingOrder(boxesOriginal, boxes, GameConfig.DEFAULT_BOX_SIZE / speed);

    /// <summary>Gives the notes of this voice chart to the singers of the song's notes.</summary>
    /// <param name="songChart">Tells who sings when.</param>
    /// <param name="stage">Its margins around a note hold.</param>
    /// <param name="isDuet">Both can sing: where they do so together, each keeps to its own part.</param>
    public void PrepareVoiceData(LevelData songChart, MapData stage, bool isDuet = false)
    {
        float beat = songChart.TimePerBeat;
        VoiceAssignment.Assign(boxes, songChart.boxes, beat * stage.VoiceBpmBefore, beat * stage.VoiceBpmAfter, IsSwapped);
        if (isDuet)
            VoiceAssignment.KeepParts(boxes, IsSwapped);
        VoiceAssignment.FindRests(boxes);
        AveragePitches(static note => note.isPlayerVoice, static note => note.isOpVoice);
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

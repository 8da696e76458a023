using System.Text.Json;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using Qel;

namespace LanternBeat.Gameplay;

/// <summary>Fires the chart's events when the song reaches them.</summary>
[ForStages]
public sealed class DataEventHandler : Component
{
    /// <summary>Events as a chart in sections, where each note is an event.</summary>
    public TextAsset? asset;

    /// <summary>Whether the events of <see cref="asset"/> get tags like those of <see cref="eventJsonV2"/>.</summary>
    public bool isConvertEventV1ToV2;

    /// <summary>Events as a list.</summary>
    public TextAsset? eventJsonV2;

    /// <summary>Events as a script, whose calls are converted.</summary>
    public TextAsset? eventLua;

    public List<NoteEventData> listNoteEventsDataRuntime = [];

    /// <summary>The stage's listeners.</summary>
    public List<NoteEventItem> listNoteEvents = [];

    /// <summary>Whether a screen shake changes the position. Rotation and scale can be added.</summary>
    public bool isShakePostion = true;

    public bool isShakeRotation;
    public bool isShakeScale;

    /// <summary>Tempo spans of the stage, to convert steps and beats to seconds.</summary>
    public List<BPMInfo> listBPMChanged = [];

    public TestGameConfig? testGameConfig;

    private static DataEventHandler? current;

    private readonly List<NoteEventData> due = [];
    private bool isInOrder;

    /// <summary>Handler of the current play; null if there is none.</summary>
    public static DataEventHandler? ins { get => current.Alive(); set => current = value; }

    private static List<BPMInfo>? PlayedTempos => GameController.THIS?.musicController.Alive()?.levelData.Alive()?.listBPMChanged;

    public void SetData(TextAsset? events) => eventJsonV2 = asset = events;

    /// <summary>Replaces the timed events with those that the stage's listeners ask for.</summary>
    public void ExportNoteEventData()
    {
        listNoteEventsDataRuntime = [.. listNoteEvents.SelectMany(ChartEvents.FromListener).OrderBy(e => e.startTime)];
        isInOrder = false;
    }

    /// <summary>Adds the timed events of the stage's files.</summary>
    public void ExportNoteEventDataFromJson()
    {
        Append(asset, text => ChartEvents.FromSections(text, isConvertEventV1ToV2));
        Append(eventJsonV2, ChartEvents.FromList);
        Append(eventLua, ScriptEventConverter.Convert);
        isInOrder = false;
    }

    /// <summary>Fires the events that are due at a time in seconds, each only once and in the order of the song.</summary>
    public void TriggerEvent(float time)
    {
        if (Qel.EventHandler.ins is not { } dispatcher)
            return;
        FindDue(time);
        for (int i = 0; i < due.Count; i++)
        {
            var each = due[i];
            if (Settings.isFlashLightEnable || !each.eventName.Contains("flash", StringComparison.OrdinalIgnoreCase))
                dispatcher.HandleEvent(NoteEventKind.DATA_MUSIC_TRIGGER, new(each.id, each.tag, each.mustHitSection, each.startTime));
        }
    }

    /// <summary>Marks the events that are due at a time as done, without firing them.</summary>
    public void SkipEventToTime(float time) => FindDue(time);

    /// <summary>Returns the next event, except for those that testers have excluded.</summary>
    public NoteEventData? GetNextEvent() =>
        listNoteEventsDataRuntime.Find(e => !e.isTrigger && testGameConfig?.skipEventList.Contains(e.eventName) != true);

    /// <summary>Returns when an event is due in seconds, by the tempos of the current chart. It may be timed by a step or a beat.</summary>
    public static float GetTime(NoteEventData each)
    {
        if (each.startTime >= 0)
            return each.startTime;
        var tempos = PlayedTempos ?? [];
        if (tempos.Count == 0 && GameController.THIS?.musicController.Alive() is { } music)
            tempos = [new(0, BPMInfo.OpenEnd, music.bpm, music.bpm)];
        return each.curStep >= 0 ? BeatCount.Steps.TimeOf(tempos, each.curStep) : BeatCount.Beats.TimeOf(tempos, each.curBeat);
    }

    /// <summary>Returns the time of a step in seconds, by the tempos of the stage; -1 if it has none.</summary>
    public float GetTimeByCurStep(float step) => BeatCount.Steps.TimeOf(listBPMChanged, step);

    public float GetTimeByCurBeat(float beat) => BeatCount.Beats.TimeOf(listBPMChanged, beat);

    /// <summary>Returns the step at a time in seconds, by the tempos of the current chart.</summary>
    public int GetCurStepByTime(float time, int bpm) => BeatCount.Steps.At(PlayedTempos, time, bpm);

    public int GetCurBeatByTime(float time, int bpm) => BeatCount.Beats.At(PlayedTempos, time, bpm);

    protected override void OnCreate() => ins = this;

    protected override void OnStart()
    {
        ExportNoteEventData();
        if (listNoteEventsDataRuntime.Count == 0)
            ExportNoteEventDataFromJson();
    }

    protected override void OnUpdate()
    {
        if (listNoteEvents.Count > 0 && GameController.THIS is { } play && play.isPlaying())
            TriggerEvent(play.musicController.HeardTime);
    }

    protected override void OnDestroy()
    {
        Qel.EventHandler.ins?.RemoveNoteEventListener(listNoteEvents);
        if (current == this)
            current = null;   // otherwise the whole stage would stay in memory
    }

    /// <summary>Collects the events that the song has reached, and marks them as done.</summary>
    private void FindDue(float time)
    {
        if (!isInOrder)
            PutInOrder();
        int bpm = GameController.THIS?.musicController.Alive()?.bpm ?? 0;
        int step = GetCurStepByTime(time, bpm), beat = GetCurBeatByTime(time, bpm);
        due.Clear();
        for (int i = 0; i < listNoteEventsDataRuntime.Count; i++)
        {
            var each = listNoteEventsDataRuntime[i];
            if (each.isTrigger)
                continue;
            if ((each.startTime >= 0 && each.startTime <= time) || (each.curStep >= 0 && step >= each.curStep) || (each.curBeat >= 0 && beat >= each.curBeat))
            {
                each.MarkDone();
                due.Add(each);
            }
        }
    }

    // Events are timed in seconds, steps or beats. They can be compared only when the tempos of the chart are known.
    private void PutInOrder()
    {
        listNoteEventsDataRuntime = [.. listNoteEventsDataRuntime.OrderBy(GetTime)];
        isInOrder = true;
    }

    private void Append(TextAsset? file, Func<string, List<NoteEventData>> read)
    {
        if (file is null)
            return;
        try
        {
            listNoteEventsDataRuntime.AddRange(read(file.Text));
        }
        catch (Exception wrong) when (wrong is JsonException or InvalidOperationException)
        {
            Log.Error($"The events of {file.Name} can't be read: {wrong.Message}");
        }
    }
}

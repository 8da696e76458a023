using System.Text.Json;
using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Tools;
using Qel;

namespace LanternBeat.Chart;

/// <summary>Fires the chart's events when the song reaches them.</summary>
[ForStages]
public sealed class DataEventHandler : Component
{
    /// <summary>A chart in sections whose notes are events.</summary>
    public TextAsset? asset;

    /// <summary>Gives the events of <see cref="asset"/> the tags of the newer list.</summary>
    public bool isConvertEventV1ToV2;

    /// <summary>A list of events.</summary>
    public TextAsset? eventJsonV2;

    /// <summary>A script whose calls become events.</summary>
    public TextAsset? eventLua;

    public List<NoteEventData> listNoteEventsDataRuntime = [];

    /// <summary>What the stage listens for.</summary>
    public List<NoteEventItem> listNoteEvents = [];

    /// <summary>What a shake of the screen moves.</summary>
    public bool isShakePostion = true;

    public bool isShakeRotation;
    public bool isShakeScale;

    /// <summary>Tempos of the stage, to place steps and beats in time.</summary>
    public List<BPMInfo> listBPMChanged = [];

    public TestGameConfig? testGameConfig;

    private static DataEventHandler? current;

    private readonly List<NoteEventData> due = [];
    private bool isInOrder;

    /// <summary>The service of the running play.</summary>
    public static DataEventHandler? ins { get => current.Alive(); set => current = value; }

    private static List<BPMInfo>? PlayedTempos => GameController.THIS?.musicController.Alive()?.levelData.Alive()?.listBPMChanged;

    public void SetData(TextAsset? events) => eventJsonV2 = asset = events;

    /// <summary>Makes the timed events that the stage's listeners ask for.</summary>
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

    /// <summary>Fires what has come due, each event once and in the order of the song.</summary>
    public void TriggerEvent(float time)
    {
        if (Qel.EventHandler.ins is not { } dispatcher)
            return;
        FindDue(time);
        for (int i = 0; i < due.Count; i++)
        {
            var each = due[i];
            if (SettingController.isFlashLightEnable || !each.eventName.Contains("flash", StringComparison.OrdinalIgnoreCase))
                dispatcher.HandleEvent(NoteEventKind.DATA_MUSIC_TRIGGER, new(each.id, each.tag, each.mustHitSection, each.startTime));
        }
    }

    /// <summary>Marks what has come due without firing it.</summary>
    public void SkipEventToTime(float time) => FindDue(time);

    /// <summary>The next one that testers want to see.</summary>
    public NoteEventData? GetNextEvent() =>
        listNoteEventsDataRuntime.Find(e => !e.isTrigger && testGameConfig?.skipEventList.Contains(e.eventName) != true);

    /// <summary>Seconds, by the tempos of the stage; -1 if it has none.</summary>
    public float GetTimeByCurStep(float step) => BeatCount.Steps.TimeOf(listBPMChanged, step);

    public float GetTimeByCurBeat(float beat) => BeatCount.Beats.TimeOf(listBPMChanged, beat);

    /// <summary>By the tempos of the chart that is played.</summary>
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
            current = null;   // it would keep its stage
    }

    /// <summary>Collects and marks what the song has reached.</summary>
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

    // Seconds, steps and beats can be compared only once the chart is there.
    private void PutInOrder()
    {
        var tempos = PlayedTempos ?? [];
        if (tempos.Count == 0 && GameController.THIS?.musicController.Alive() is { } music)
            tempos = [new(0, BPMInfo.OpenEnd, music.bpm, music.bpm)];
        listNoteEventsDataRuntime = [.. listNoteEventsDataRuntime.OrderBy(e =>
            e.startTime >= 0 ? e.startTime : e.curStep >= 0 ? BeatCount.Steps.TimeOf(tempos, e.curStep) : BeatCount.Beats.TimeOf(tempos, e.curBeat))];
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

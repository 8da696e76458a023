using Engine;
using Qel;

namespace LanternBeat.Chart;

/// <summary>Fires the chart's events when the song reaches them.</summary>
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

    /// <summary>The service of the running play.</summary>
    public static DataEventHandler? ins { get; set; }

    public void SetData(TextAsset? events) => eventJsonV2 = asset = events;

    /// <summary>Makes the timed events that the stage's listeners ask for.</summary>
    public void ExportNoteEventData() => throw new NotImplementedException();

    /// <summary>Adds the timed events of the stage's files.</summary>
    public void ExportNoteEventDataFromJson() => throw new NotImplementedException();

    /// <summary>Fires what has come due, each event once.</summary>
    public void TriggerEvent(float time) => throw new NotImplementedException();

    /// <summary>Marks what has come due without firing it.</summary>
    public void SkipEventToTime(float time) => throw new NotImplementedException();

    public NoteEventData? GetNextEvent() => throw new NotImplementedException();
}

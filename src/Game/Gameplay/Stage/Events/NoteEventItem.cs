using System.Globalization;
using LanternBeat.Core;

namespace Qel;

/// <summary>Listener of a stage. It says which notes or chart events the stage reacts to, and how.</summary>
public sealed class NoteEventItem : EventItem
{
    /// <summary>Lane id, or <see cref="EventHandler.ID_FOR_ALL_NOTE"/>.</summary>
    public int noteID;

    public string noteTag = "";
    public string eventName = "";
    public string eventData1 = "";
    public string eventData2 = "";
    public string eventData3 = "";

    /// <summary>Value that the action uses. A stage may set another one than the chart has.</summary>
    public string mappingEventData1 = "";

    public string mappingEventData2 = "";
    public string mappingEventData3 = "";

    /// <summary>Replaces <see cref="mappingEventData2"/> with a text for each language.</summary>
    public List<string> mappingEventData2List = [];

    /// <summary>Whether it listens to the player's side.</summary>
    public bool mustHitSection;

    public NoteTriggerType triggerType;

    /// <summary>Whether the note that is about to be spawned is left out.</summary>
    public bool ignoreGenerateNote;

    /// <summary>Times in seconds at which the listener's events are due, in ascending order.</summary>
    public List<float> startTimes = [];

    /// <summary>Steps (quarters of a beat) at which the listener's events are due, in ascending order and from 1.</summary>
    public List<int> curSteps = [];

    /// <summary>Beats at which the listener's events are due, in ascending order and from 1.</summary>
    public List<int> curBeats = [];

    public NoteEventItem() => eventType = NoteEventKind.NONE;

    public NoteEventItem(int noteID, string noteTag, string eventName, string? eventData1, string? eventData2, string? eventData3,
        bool mustHitSection, float startTime, NoteEventKind eventType, int curStep, int curBeat)
    {
        name = noteTag;
        this.noteID = noteID;
        this.noteTag = noteTag;
        this.eventName = eventName.Trim();
        this.eventData1 = mappingEventData1 = eventData1?.Trim() ?? "";
        this.eventData2 = mappingEventData2 = eventData2?.Trim() ?? "";
        this.eventData3 = mappingEventData3 = eventData3?.Trim() ?? "";
        this.mustHitSection = mustHitSection;
        this.eventType = eventType;
        triggerType = Enum.TryParse(eventName.Replace(' ', '_'), out NoteTriggerType type) ? type : NoteTriggerType.None;
        AddStartTime(startTime);
        AddStep(curStep);
        AddBeat(curBeat);
        DebugLogger.Log($"NoteEventItem: {this}");
    }

    public void AddStartTime(float time)
    {
        if (time >= 0)
            AddMoment(startTimes, time);
    }

    public void AddStep(int step)
    {
        if (step > 0)
            AddMoment(curSteps, step);
    }

    public void AddBeat(int beat)
    {
        if (beat > 0)
            AddMoment(curBeats, beat);
    }

    public void BuildNoteTag() => noteTag = $"{eventName}_{mappingEventData1}_{mappingEventData2}_{mappingEventData3}";

    public override string ToString() =>
        $"name = {name} - eventType = {eventType} - noteID = {noteID} - noteTag = {noteTag} - eventName = {eventName}"
        + $" - mappingEventData1 = {mappingEventData1} - mappingEventData2 = {mappingEventData2} - mappingEventData3 = {mappingEventData3}"
        + $" - mustHitSection = {mustHitSection} - triggerType = {triggerType} - ignoreGenerateNote = {ignoreGenerateNote}"
        + $" - startTimes = {string.Join(",", startTimes.Select(time => time.ToString(CultureInfo.InvariantCulture)))}";

    private static void AddMoment<T>(List<T> moments, T moment)
    {
        int place = moments.BinarySearch(moment);
        if (place < 0)
            moments.Insert(~place, moment);
    }
}

using System.Globalization;

namespace LanternBeat.Chart;

/// <summary>One timed event of a play.</summary>
public sealed class NoteEventData
{
    private const int None = -1;

    /// <summary>For whoever looks at the list.</summary>
    public string name;

    /// <summary>Lane id; -1 for events without a note.</summary>
    public int id;

    /// <summary>What listeners match.</summary>
    public string tag;

    public string eventName;
    public string eventData1;
    public string eventData2;
    public string eventData3;

    /// <summary>Seconds, or -1.</summary>
    public float startTime;

    /// <summary>The player's side.</summary>
    public bool mustHitSection;

    /// <summary>Quarters of a beat, or -1.</summary>
    public int curStep;

    /// <summary>Or -1.</summary>
    public int curBeat;

    /// <summary>Fired or skipped.</summary>
    public bool isTrigger;

    /// <summary>Timed by step or beat, and by seconds too where the stage knows its tempo.</summary>
    public NoteEventData(int id, string tag, string eventName, string eventData1, string eventData2, string eventData3, bool mustHitSection, int curStep, int curBeat)
        : this(id, tag, eventName, eventData1, eventData2, eventData3, mustHitSection, FindTime(curStep, curBeat), curStep, curBeat)
    {
    }

    /// <summary>Timed by seconds.</summary>
    public NoteEventData(int id, string tag, string eventName, string eventData1, string eventData2, string eventData3, float startTime, bool mustHitSection)
        : this(id, tag, eventName, eventData1, eventData2, eventData3, mustHitSection, startTime, None, None)
    {
    }

    public NoteEventData(
        int id, string tag, string eventName, string eventData1, string eventData2, string eventData3, bool mustHitSection, float startTime, int curStep, int curBeat)
    {
        this.id = id;
        this.tag = tag;
        this.eventName = eventName;
        this.eventData1 = eventData1;
        this.eventData2 = eventData2;
        this.eventData3 = eventData3;
        this.mustHitSection = mustHitSection;
        this.startTime = startTime;
        this.curStep = curStep;
        this.curBeat = curBeat;
        name = string.Create(CultureInfo.InvariantCulture, $"{startTime} - {tag}");
    }

    public void MarkDone()
    {
        isTrigger = true;
        name += " - Done";
    }

    private static float FindTime(int step, int beat)
    {
        if (beat >= 0)
            return DataEventHandler.ins!.GetTimeByCurBeat(beat);
        return step >= 0 ? DataEventHandler.ins!.GetTimeByCurStep(step) : None;
    }
}

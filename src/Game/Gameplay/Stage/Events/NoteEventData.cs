using System.Globalization;

namespace LanternBeat.Gameplay;

/// <summary>Timed event of a play.</summary>
public sealed class NoteEventData
{
    private const int None = -1;

    /// <summary>Describes the event in lists that authors look at.</summary>
    public string name;

    /// <summary>Lane id; -1 for events without a note.</summary>
    public int id;

    /// <summary>Compared with the tags of listeners.</summary>
    public string tag;

    public string eventName;
    public string eventData1;
    public string eventData2;
    public string eventData3;

    /// <summary>Time in seconds; -1 if it is unknown.</summary>
    public float startTime;

    /// <summary>Whether the event belongs to the player's side.</summary>
    public bool mustHitSection;

    /// <summary>Step (quarter of a beat) at which the event is due; -1 if it isn't timed by steps.</summary>
    public int curStep;

    /// <summary>Beat at which the event is due; -1 if it isn't timed by beats.</summary>
    public int curBeat;

    /// <summary>Whether the event was fired or skipped.</summary>
    public bool isTrigger;

    /// <summary>Creates an event that is timed by step or beat. Its time in seconds is known only if the stage has tempos.</summary>
    public NoteEventData(int id, string tag, string eventName, string eventData1, string eventData2, string eventData3, bool mustHitSection, int curStep, int curBeat)
        : this(id, tag, eventName, eventData1, eventData2, eventData3, mustHitSection, FindTime(curStep, curBeat), curStep, curBeat)
    {
    }

    /// <summary>Creates an event that is timed in seconds.</summary>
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

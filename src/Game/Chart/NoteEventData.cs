namespace LanternBeat.Chart;

/// <summary>One timed event of a play.</summary>
public sealed class NoteEventData
{
    public const int NoTime = -1;

    /// <summary>For whoever looks at the list.</summary>
    public string name;

    /// <summary>Lane id; -1 for events without a note.</summary>
    public int id;

    /// <summary>What listeners match.</summary>
    public string tag;

    public string eventName;
    public string? eventData1;
    public string? eventData2;
    public string? eventData3;

    /// <summary>Seconds, or -1.</summary>
    public float startTime;

    /// <summary>The player's side.</summary>
    public bool mustHitSection;

    public int curStep;
    public int curBeat;

    /// <summary>Fired or skipped.</summary>
    public bool isTrigger;
}

namespace LanternBeat.Tools;

/// <summary>How testers skip from event to event.</summary>
public sealed class TestGameConfig
{
    /// <summary>Seconds before the next event at which a skip ends.</summary>
    public float timeOffsetEventSkip = 2;

    /// <summary>Names of events that are passed over.</summary>
    public string[] skipEventList = [];
}

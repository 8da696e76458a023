namespace LanternBeat.Gameplay;

/// <summary>Settings for testers who skip from event to event.</summary>
public sealed class TestGameConfig
{
    /// <summary>Seconds before the next event at which a skip ends.</summary>
    public float timeOffsetEventSkip = 2;

    /// <summary>Names of events that aren't stopped at.</summary>
    public string[] skipEventList = [];
}

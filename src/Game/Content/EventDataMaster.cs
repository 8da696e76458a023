using LanternBeat.Core;
using LanternBeat.Progression;

namespace LanternBeat.Content;

public enum EventType
{
    REGULAR = 0,
}

/// <summary>A festival of a few weeks with their own rewards.</summary>
public sealed class EventDataMaster
{
    /// <summary>Also the prefix of the keys under which scores and progress in the event are kept.</summary>
    public string eventId = "";
    public string eventName = "";
    public string eventDescription = "";
    public EventType eventType;
    public List<EventWeekData> eventWeeksData = [];

    /// <summary>Empty: without beginning.</summary>
    public string startTime = "";

    /// <summary>Empty: without end.</summary>
    public string endTime = "";
}

/// <summary>One week of an event: songs of the catalogue, their difficulty and what finishing them earns.</summary>
public sealed class EventWeekData
{
    public string weekId = "";
    public string weekName = "";
    public GameDifficultMode gameDifficultMode = GameDifficultMode.normal;
    public List<RewardData> rewards = [];
}

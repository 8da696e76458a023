using System.Globalization;
using System.Text.Json.Serialization;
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
    public string eventId = "";
    public string eventName = "";
    public string eventDescription = "";
    public EventType eventType;
    public List<EventWeekData> eventWeeksData = [];

    /// <summary>Empty: without beginning.</summary>
    public string startTime = "";

    /// <summary>Empty: without end.</summary>
    public string endTime = "";

    /// <summary>Begins anew every Monday.</summary>
    public bool isWeekly;

    /// <summary>Prefix of the keys under which scores, progress and rewards of this time are kept.</summary>
    [JsonIgnore]
    public string RunId => isWeekly ? string.Create(CultureInfo.InvariantCulture, $"{eventId}-{Monday:yyyy-MM-dd}") : eventId;

    /// <summary>Null for one that goes on and on.</summary>
    [JsonIgnore]
    public DateTime? End => isWeekly ? Monday.AddDays(7) : Season.Date(endTime);

    private static DateTime Monday
    {
        get
        {
            var today = TimeUtil.GetNow().Date;
            return today.AddDays(-(((int)today.DayOfWeek + 6) % 7));
        }
    }
}

/// <summary>One week of an event: songs of the catalogue, their difficulty and what finishing them earns.</summary>
public sealed class EventWeekData
{
    public string weekId = "";
    public string weekName = "";
    public GameDifficultMode gameDifficultMode = GameDifficultMode.normal;
    public List<RewardData> rewards = [];
}

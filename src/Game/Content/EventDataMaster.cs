using System.Globalization;
using System.Text.Json.Serialization;
using LanternBeat.Core;

namespace LanternBeat.Content;

public enum EventType
{
    REGULAR = 0,
}

/// <summary>Event with a few weeks of songs and its own rewards.</summary>
public sealed class EventDataMaster
{
    public string eventId = "";
    public string eventName = "";
    public string eventDescription = "";
    public EventType eventType;
    public List<EventWeekData> eventWeeksData = [];

    /// <summary>Date on which the event starts; empty if it has always been running.</summary>
    public string startTime = "";

    /// <summary>Date on which the event ends; empty if it never ends.</summary>
    public string endTime = "";

    /// <summary>Whether the event starts again every Monday.</summary>
    public bool isWeekly;

    /// <summary>Prefix of the keys under which scores, progress and rewards are stored. A weekly event has a new one each week.</summary>
    [JsonIgnore]
    public string RunId => isWeekly ? RunOf(Monday) : eventId;

    /// <summary>What <see cref="RunId"/> was in the last 52 weeks. Empty if the event isn't weekly.</summary>
    [JsonIgnore]
    public IEnumerable<string> EarlierRunIds => isWeekly ? Enumerable.Range(1, 52).Select(weeks => RunOf(Monday.AddDays(-7 * weeks))) : [];

    /// <summary>Null if the event never ends.</summary>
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

    private string RunOf(DateTime monday) => string.Create(CultureInfo.InvariantCulture, $"{eventId}-{monday:yyyy-MM-dd}");
}

/// <summary>Week of an event: songs of the catalogue, their difficulty, and the rewards for finishing them.</summary>
public sealed class EventWeekData
{
    public string weekId = "";
    public string weekName = "";
    public GameDifficultMode gameDifficultMode = GameDifficultMode.normal;
    public List<RewardData> rewards = [];
}

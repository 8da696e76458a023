using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>Knows which events are running, and which one the player has entered.</summary>
public sealed class EventService
{
    public EventDataMaster? SelectedEvent { get; private set; }

    public static string GetEventTypeKey(EventType type) => "event_" + type;

    /// <summary>Returns the running events in the order of the catalogue.</summary>
    public List<EventDataMaster> GetActiveEvents()
    {
        var events = LevelController.ins?.songData?.eventDataMasters;
        return GameConfig.EVENT_SYSTEM_ENABLE == 0 || events is null ? [] : events.FindAll(e => Season.IsOn(e.startTime, e.endTime));
    }

    public EventDataMaster? GetActiveEventByType(EventType type) => GetActiveEvents().Find(e => e.eventType == type);

    public EventDataMaster? GetActiveEventById(string id) => GetActiveEvents().Find(e => e.eventId == id);

    /// <summary>Does nothing if no such event is running.</summary>
    public void SelectEvent(string id)
    {
        if (GetActiveEventById(id) is { eventType: EventType.REGULAR } chosen)
            SelectedEvent = chosen;
    }

    /// <summary>Returns the weeks that belong to running events. Ordinary lists leave them out.</summary>
    public List<string> GetEventWeekIds() => [.. GetActiveEvents().SelectMany(e => e.eventWeeksData).Select(w => w.weekId)];
}

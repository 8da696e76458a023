namespace LanternBeat.Content;

/// <summary>Knows which events are running, and which one the player has entered.</summary>
public sealed class EventService
{
    public EventDataMaster? SelectedEvent { get; private set; }

    public static string GetEventTypeKey(EventType type) => "event_" + type;

    public List<EventDataMaster> GetActiveEvents() => SongCatalogue.Current.RunningEvents;

    public EventDataMaster? GetActiveEventByType(EventType type) => GetActiveEvents().Find(e => e.eventType == type);

    public EventDataMaster? GetActiveEventById(string id) => GetActiveEvents().Find(e => e.eventId == id);

    /// <summary>Does nothing if no such event is running.</summary>
    public void SelectEvent(string id)
    {
        if (GetActiveEventById(id) is { eventType: EventType.REGULAR } chosen)
            SelectedEvent = chosen;
    }
}

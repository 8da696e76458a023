using System.Text.Json.Serialization;

namespace LanternBeat.Progression;

/// <summary>Something that happens in a play and can count for goals.</summary>
public sealed record ActionEvent
{
    public string eventId = "";

    [JsonIgnore]
    public string EventId => eventId;
}

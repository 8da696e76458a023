using System.Text.Json.Serialization;

namespace LanternBeat.Progression;

/// <summary>Something that can happen in a play and counts for achievements.</summary>
public sealed record ActionEvent
{
    public string eventId = "";

    [JsonIgnore]
    public string EventId => eventId;
}

using System.Text.Json.Serialization;

namespace LanternBeat.Progression;

/// <summary>All calendars.</summary>
public sealed class LoginBonusCollection
{
    public List<LoginBonusMaster> listLoginBonusMasters = [];

    /// <summary>The first one that is open.</summary>
    [JsonIgnore]
    public LoginBonusMaster? Current => listLoginBonusMasters.Find(m => Season.IsOn(m.startTime, m.endTime));
}

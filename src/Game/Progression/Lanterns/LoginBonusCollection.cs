using System.Text.Json.Serialization;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>All calendars of daily lanterns.</summary>
public sealed class LoginBonusCollection
{
    public List<LoginBonusMaster> listLoginBonusMasters = [];

    /// <summary>The first calendar that is open now, or null.</summary>
    [JsonIgnore]
    public LoginBonusMaster? Current => listLoginBonusMasters.Find(m => Season.IsOn(m.startTime, m.endTime));
}

using Engine;

namespace LanternBeat.Content;

/// <summary>A story week of the current catalogue.</summary>
public sealed class WeekInfo
{
    public int week;
    public string weekId = "";
    public string weekName = "";
    public string modId = "";
    public string modName = "";
    public Picture? iconMyPlayer;
    public Picture? iconOP;
    public bool canExpand = true;
    public bool isExpand;
    public bool isMainWeek;

    /// <summary>Badge of the week, or the icon of its opponent if it has none.</summary>
    public Picture? Badge => Resources.Load<Picture>($"Weeks/{weekId}-badge") ?? iconOP;
}

using Engine;

namespace LanternBeat.Menus;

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

    /// <summary>Who sings there, if it has no badge of its own.</summary>
    public Picture? Badge => Resources.Load<Picture>($"Weeks/{weekId}-badge") ?? iconOP;
}

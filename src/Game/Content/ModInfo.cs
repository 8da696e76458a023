using Engine;

namespace LanternBeat.Content;

/// <summary>A group of weeks that players made.</summary>
public sealed class ModInfo
{
    public string modId = "";
    public string modName = "";
    public Picture? icon;
    public string[] tags = [];
    public string[] listWeekId = [];
}

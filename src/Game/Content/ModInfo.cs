using Engine;

namespace LanternBeat.Content;

/// <summary>Group of weeks that players have made.</summary>
public sealed class ModInfo
{
    public string modId = "";
    public string modName = "";
    public Picture? icon;
    public string[] tags = [];
    public string[] listWeekId = [];
}

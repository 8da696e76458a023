using Engine;

namespace LanternBeat.Progression;

/// <summary>Something that is collected and spent on draws.</summary>
public sealed class ItemMaster
{
    public string id = "";
    public Picture? icon;
}

using Engine;

namespace LanternBeat.Progression;

/// <summary>An item that players collect and spend on draws.</summary>
public sealed class ItemMaster
{
    public string id = "";
    public Picture? icon;
}

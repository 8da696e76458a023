namespace LanternBeat.Progression;

/// <summary>A draw, and the item it costs.</summary>
public sealed class GachaMaster
{
    public string id = "";
    public ItemMaster? itemRequire;
}

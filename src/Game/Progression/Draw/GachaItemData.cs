namespace LanternBeat.Progression;

/// <summary>Items that a play has brought.</summary>
public sealed record GachaItemData(ItemMaster itemMaster, int num);

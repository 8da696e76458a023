namespace LanternBeat.Progression;

/// <summary>Items of one kind that a play has brought.</summary>
public sealed record GachaItemData(ItemMaster itemMaster, int num);

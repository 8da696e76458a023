using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Creates the lucky items of one type, and reuses them.</summary>
public class LuckyItemController : Component
{
    public LuckyItemInfo itemInfo = new();

    private readonly List<LuckyItem> items = [];

    public LuckyItemType ItemType => itemInfo.type;

    public IReadOnlyList<LuckyItem> AllLuckyItems => items;

    /// <summary>Number of items that were created in this song.</summary>
    public int generatedCount { get; private set; }

    /// <summary>Chance in percent that an item appears when the play asks for one.</summary>
    public virtual int Probability => itemInfo.probabilityActive;

    /// <summary>Resets the number of created items for the next song.</summary>
    public void StartAnew() => generatedCount = 0;

    public bool CanGenerateItem() =>
        (itemInfo.numberItemMax == -1 || generatedCount < itemInfo.numberItemMax) && Dice.Next(100) < Probability;

    public void GenerateItem()
    {
        if (items.Find(static item => !item.IsStarted && !item.IsActivating) is not { } item)
        {
            item = itemInfo.itemPrefab.Clone(Object).Need<LuckyItem>();
            items.Add(item);
        }

        generatedCount++;
        item.Init(itemInfo);
    }
}

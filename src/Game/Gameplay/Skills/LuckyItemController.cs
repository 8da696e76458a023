using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Makes the lucky items of one kind, and uses them again.</summary>
public class LuckyItemController : Component
{
    public LuckyItemInfo itemInfo = new();

    private readonly List<LuckyItem> items = [];

    public LuckyItemType ItemType => itemInfo.type;

    public IReadOnlyList<LuckyItem> AllLuckyItems => items;

    /// <summary>In this song.</summary>
    public int generatedCount { get; private set; }

    /// <summary>That there is one when somebody asks, in percent.</summary>
    public virtual int Probability => itemInfo.probabilityActive;

    /// <summary>Another song begins, with as many again.</summary>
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

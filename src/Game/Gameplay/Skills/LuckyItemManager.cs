using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>All lucky items of a play, and what they do for it together.</summary>
public sealed class LuckyItemManager : Component
{
    private static LuckyItemManager? current;

    /// <summary>One for each kind.</summary>
    public List<LuckyItemController> luckyItemsController = [];

    public static LuckyItemManager? ins => current.Alive();

    public LuckyItemController? GetListLuckyItemsByType(LuckyItemType type) => luckyItemsController.Find(each => each.ItemType == type);

    /// <summary>Makes an item, if luck will have it.</summary>
    public void GenerateLuckyItem(LuckyItemType type)
    {
        if (GetListLuckyItemsByType(type) is { } kind && kind.CanGenerateItem())
            kind.GenerateItem();
    }

    /// <summary>The factor on all points.</summary>
    public float GetScoreBoost()
    {
        float boost = 1;
        foreach (var kind in luckyItemsController)
            for (int i = 0; i < kind.AllLuckyItems.Count; i++)
                boost += kind.AllLuckyItems[i] is { IsActivating: true } item ? item.ScoreBoostRate : 0;
        return boost;
    }

    public bool IsNotLoseHpWhenTouchWrong() => IsAnyActivating(static item => item.IsNotLoseHpWhenTouchWrong);

    public bool IsNotLoseHpWhenMissNote() => IsAnyActivating(static item => item.IsNoteLoseHpWhenMissNote);

    /// <summary>Takes the item under a finger. Of several it is the one that will be gone first.</summary>
    /// <param name="point">In the world.</param>
    /// <param name="bottomToTop">Where notes rise.</param>
    public bool HandleTouch(Vector3 point, bool bottomToTop)
    {
        LuckyItem? first = null;
        foreach (var kind in luckyItemsController)
        {
            for (int i = 0; i < kind.AllLuckyItems.Count; i++)
            {
                var item = kind.AllLuckyItems[i];
                if (item is { IsStarted: true, IsActivating: false } && item.CanActivate() && item.IsTouched(point)
                    && (first is null || item.Object.Position.Y < first.Object.Position.Y != bottomToTop))
                    first = item;
            }
        }

        first?.OnActivate();
        return first is not null;
    }

    protected override void OnCreate() => current = this;

    protected override void OnStart()
    {
        if (GameController.THIS is not { } play)
            return;
        play.onHurt += () => GenerateLuckyItem(LuckyItemType.LuckyStar);
        play.onMusicStarted += UseBoost;
    }

    /// <summary>A star that the player has brought along comes once.</summary>
    private void UseBoost()
    {
        if (!GameSessionFlags.LuckyStar)
            return;
        GenerateLuckyItem(LuckyItemType.LuckyStarItemBoost);
        GameSessionFlags.LuckyStar = false;
    }

    private bool IsAnyActivating(Predicate<LuckyItem> has)
    {
        foreach (var kind in luckyItemsController)
            for (int i = 0; i < kind.AllLuckyItems.Count; i++)
                if (kind.AllLuckyItems[i] is { IsActivating: true } item && has(item))
                    return true;
        return false;
    }
}

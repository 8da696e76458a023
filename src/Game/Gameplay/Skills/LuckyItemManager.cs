using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>All lucky items of a play, and their combined effect.</summary>
public sealed class LuckyItemManager : Component
{
    private static LuckyItemManager? current;

    /// <summary>One controller for each type of item.</summary>
    public List<LuckyItemController> luckyItemsController = [];

    public static LuckyItemManager? ins => current.Alive();

    public LuckyItemController? GetListLuckyItemsByType(LuckyItemType type) => luckyItemsController.Find(each => each.ItemType == type);

    /// <summary>Creates an item, by the chance that its type has.</summary>
    public void GenerateLuckyItem(LuckyItemType type)
    {
        if (GetListLuckyItemsByType(type) is { } kind && kind.CanGenerateItem())
            kind.GenerateItem();
    }

    /// <summary>Returns the factor on all points.</summary>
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

    /// <summary>Activates the item under a touch; of several, the one that would leave first. Returns false if there is none.</summary>
    /// <param name="point">World position.</param>
    /// <param name="bottomToTop">Whether notes rise.</param>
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

    /// <summary>Creates the star that the player has bought as a boost. It appears only once.</summary>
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

using Engine;

namespace LanternBeat.Gameplay;

public enum LuckyItemType
{
    /// <summary>Falls down the lanes.</summary>
    LuckyStar = 0,

    /// <summary>Waits beside the health bar.</summary>
    LuckyStarItemBoost = 1,
}

/// <summary>What one type of lucky item does, and how often it appears.</summary>
public sealed record LuckyItemInfo
{
    public LuckyItemType type;

    /// <summary>Maximum number in one play; -1 for no limit.</summary>
    public int numberItemMax = -1;

    /// <summary>Chance in percent that an item appears when the play asks for one.</summary>
    public int probabilityActive = 100;

    /// <summary>Real seconds that its effect lasts.</summary>
    public float timeActivating = 8;

    public SceneObject itemPrefab;

    /// <summary>Added to the factor on all points, which is 1 without items.</summary>
    public float scoreBoostRate;

    public bool isNotLoseHpWhenTouchWrong;

    /// <summary>Whether mistakes cost no health while its effect lasts.</summary>
    public bool isNotLoseHPWhenMissNote;
}

using Engine;

namespace LanternBeat.Gameplay;

public enum LuckyItemType
{
    /// <summary>Falls down the lanes.</summary>
    LuckyStar = 0,

    /// <summary>Waits beside the health bar.</summary>
    LuckyStarItemBoost = 1,
}

/// <summary>What one kind of lucky item does, and how often there is one.</summary>
public sealed record LuckyItemInfo
{
    public LuckyItemType type;

    /// <summary>In one play; -1 is without end.</summary>
    public int numberItemMax = -1;

    /// <summary>Percent.</summary>
    public int probabilityActive = 100;

    /// <summary>Real seconds that it helps.</summary>
    public float timeActivating = 8;

    public SceneObject itemPrefab;

    /// <summary>Is added to the factor on all points.</summary>
    public float scoreBoostRate;

    public bool isNotLoseHpWhenTouchWrong;

    /// <summary>Nothing costs health.</summary>
    public bool isNotLoseHPWhenMissNote;
}

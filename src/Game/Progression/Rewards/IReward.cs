using Engine;

namespace LanternBeat.Progression;

/// <summary>What a player can be given.</summary>
public interface IReward
{
    string Id { get; }

    RewardType RewardType { get; }

    /// <summary>The amount, or how many things are unlocked.</summary>
    int Num { get; }

    string Title { get; }

    /// <summary>In the player's language.</summary>
    string Description { get; }

    /// <summary>One particular thing to grant; empty for a random pick.</summary>
    string SpecialRewardId { get; }

    Picture? Icon { get; }
}

using Engine;

namespace LanternBeat.Content;

/// <summary>Something that the player can be given.</summary>
public interface IReward
{
    string Id { get; }

    RewardType RewardType { get; }

    /// <summary>Amount, or number of things to unlock.</summary>
    int Num { get; }

    string Title { get; }

    /// <summary>In the player's language.</summary>
    string Description { get; }

    /// <summary>Id of one particular thing to give. Empty for a random pick.</summary>
    string SpecialRewardId { get; }

    Picture? Icon { get; }
}

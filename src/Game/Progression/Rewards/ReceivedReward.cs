using Engine;

namespace LanternBeat.Progression;

/// <summary>A thing that the player has been given and doesn't know of yet.</summary>
public sealed record ReceivedReward(RewardType rewardType, Picture? icon = null, string message = "", string amountText = "", string description = "")
{
    /// <summary>Of a reward that is coins.</summary>
    public int Coins { get; init; }
}

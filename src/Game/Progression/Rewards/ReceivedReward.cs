using Engine;

namespace LanternBeat.Progression;

/// <summary>A thing that the player has been given and doesn't know of yet.</summary>
public sealed record ReceivedReward(RewardType rewardType, Picture? icon = null, string message = "", string amountText = "", string description = "")
{
    /// <summary>Of a reward that is coins.</summary>
    public int Coins { get; init; }

    /// <summary>What it was given for, as the player knows it.</summary>
    public string Reason { get; init; } = "";
}

using Engine;
using LanternBeat.Content;

namespace LanternBeat.Progression;

/// <summary>Something that the player has been given, but not told about yet.</summary>
public sealed record ReceivedReward(RewardType rewardType, Picture? icon = null, string message = "", string amountText = "", string description = "")
{
    /// <summary>Number of coins. 0 for other rewards.</summary>
    public int Coins { get; init; }

    /// <summary>What it was given for, for example the title of a goal. May be empty.</summary>
    public string Reason { get; init; } = "";
}

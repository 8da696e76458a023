using LanternBeat.Content;

namespace LanternBeat.Progression;

/// <summary>Rewards that are handed out one after another.</summary>
public sealed class ListRewardData
{
    public List<RewardData> listRewardData = [];
}

using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Picks a random reward of a draw, by weight.</summary>
public sealed class GachaDraw
{
    public RewardData Draw(GachaMaster gacha)
    {
        DebugLogger.Log("DRAW GACHA :: " + gacha.id);
        float roll = Dice.Range(0f, 100f);
        DebugLogger.Log($"PROB RAND = {roll}");
        var result = PickAt(gacha, roll).reward;
        DebugLogger.Log("Reward result = " + result.id);
        return result;
    }

    /// <param name="gacha">Must have a reward with a weight above 0.</param>
    /// <param name="roll">From 0 to 100. On the border between two rewards the earlier one wins; beyond the last one, the last one wins.</param>
    public static GachaRewardMaster PickAt(GachaMaster gacha, float roll)
    {
        float all = gacha.listRewards.Sum(r => r.weight);
        float sum = 0;
        foreach (var reward in gacha.listRewards)
        {
            reward.probFrom = sum;
            reward.probTo = sum += reward.weight / all * 100;
        }

        var winnable = gacha.listRewards.FindAll(r => r.weight > 0);
        return winnable.Find(r => r.probFrom <= roll && roll <= r.probTo) ?? winnable[^1];
    }
}

using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Gives a reward for every few full-screen ads, up to a limit per day. Before each ad the player sees the progress.</summary>
public sealed class AdAccumulateRewardController : Singleton<AdAccumulateRewardController>
{
    private ListRewardData listRewardData;
    private AdAccumulateRewardPopup? popup;

    private static int Received => PlayerProgressStore.GetNumberTimeReceiveAdAccumulateReward();

    /// <summary>The reward that the player gets next.</summary>
    public RewardData Next => listRewardData.listRewardData[Received % listRewardData.listRewardData.Count];

    /// <summary>Shows the progress towards the next reward and then continues.</summary>
    public void OnWatchAd(Action goOn)
    {
        BeginDay();
        if (GameConfig.NUM_AD_ACCUMULATE_PER_REWARD < 1 || Received >= GameConfig.NUM_REWARD_OF_AD_ACCUMULATE_PER_DAY || listRewardData.listRewardData.Count == 0)
            goOn();
        else
            Overlay.Need(ref popup, "Progression/AdAccumulateReward").Show(goOn);
    }

    public void CountNumberTimeWatchAd() => PlayerProgressStore.SetNumberAdAccumulateReward(
        Math.Max(0, Math.Min(PlayerProgressStore.GetNumberAdAccumulateReward() + 1, GameConfig.NUM_AD_ACCUMULATE_PER_REWARD)));

    public void Hide() => popup.Alive()?.SetActive(false);

    /// <summary>Gives the next reward and counts it in the same frame, so that both are stored or neither is.</summary>
    public List<ReceivedReward> Grant()
    {
        var received = RewardSystem.ins.Grant(Next);
        PlayerProgressStore.SetNumberTimeReceiveAdAccumulateReward(Received + 1);
        PlayerProgressStore.SetNumberAdAccumulateReward(0);
        return received;
    }

    protected override void Initialize()
    {
        listRewardData = Resources.Load<ListRewardData>("Progression/AdAccumulateRewards") ?? new();
        AdsManager.Instance.BeforeFullScreenAd = OnWatchAd;
        AdsManager.Instance.FullScreenAdCounted.Add(CountNumberTimeWatchAd);
    }

    /// <summary>
    /// Resets the counts when the date has changed, even to an earlier one: a
    /// clock that was ahead must not cost the player any rewards.
    /// </summary>
    private static void BeginDay()
    {
        var today = TimeUtil.GetNow().Date;
        if (PlayerProgressStore.GetLastTimeLoginAdAccumulate().Date == today)
            return;
        PlayerProgressStore.SetNumberAdAccumulateReward(0);
        PlayerProgressStore.SetNumberTimeReceiveAdAccumulateReward(0);
        PlayerProgressStore.SetLastTimeLoginAdAccumulate(today);
    }
}

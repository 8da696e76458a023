using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Every few films between screens earn something, so many times a day. Before each one the player sees how far it is.</summary>
public sealed class AdAccumulateRewardController : Singleton<AdAccumulateRewardController>
{
    private ListRewardData listRewardData;
    private AdAccumulateRewardPopup? popup;

    private static int Received => PlayerProgressStore.GetNumberTimeReceiveAdAccumulateReward();

    /// <summary>What comes next.</summary>
    public RewardData Next => listRewardData.listRewardData[Received % listRewardData.listRewardData.Count];

    /// <summary>Shows how far it is, and then goes on.</summary>
    public void OnWatchAd(Action goOn)
    {
        BeginDay();
        if (Received >= GameConfig.NUM_REWARD_OF_AD_ACCUMULATE_PER_DAY || listRewardData.listRewardData.Count == 0)
            goOn();
        else
            Overlay.Need(ref popup, "Progression/AdAccumulateReward").Show(goOn);
    }

    public void CountNumberTimeWatchAd() => PlayerProgressStore.SetNumberAdAccumulateReward(
        Math.Clamp(PlayerProgressStore.GetNumberAdAccumulateReward() + 1, 0, GameConfig.NUM_AD_ACCUMULATE_PER_REWARD));

    public void Hide() => popup.Alive()?.SetActive(false);

    /// <summary>Given, counted and stored together.</summary>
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

    /// <summary>Any other day begins anew, also one before: a clock that ran ahead costs nobody his rewards.</summary>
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

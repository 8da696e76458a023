using Engine;
using LanternBeat.Ads;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Offers something for a rewarded ad, which starts by itself when the countdown ends.</summary>
public sealed class RewardFullAutoShow : Component
{
    private const int Seconds = 3;

    /// <summary>Invoked when the reward is earned.</summary>
    public SceneEvent onAutoRun = new();

    /// <summary>Invoked when the player declines, leaves the ad early, or there is none.</summary>
    public SceneEvent onSkip = new();

    public TimeCountDown txtCountDown;

    private bool isOpen;

    public void ShowAdsReward()
    {
        if (Close())
            AdsManager.Instance.ShowRewardedInterstitialAd(onAutoRun.Invoke, onSkip.Invoke, onSkip.Invoke);
    }

    public void Skip()
    {
        if (Close())
            onSkip.Invoke();
    }

    protected override void OnEnable()
    {
        isOpen = true;
        txtCountDown.StartRun(Seconds, _ => ShowAdsReward());
        if (!AdsManager.Instance.IsRewardedInterstitialAdReady())
            Skip();
    }

    /// <summary>Closes the offer. Returns false if it was closed before: the countdown, a button and a missing ad may all try it.</summary>
    private bool Close()
    {
        if (!isOpen)
            return false;
        isOpen = false;
        txtCountDown.Stop();
        SetActive(false);
        return true;
    }
}

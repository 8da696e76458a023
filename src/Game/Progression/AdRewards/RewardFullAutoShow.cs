using Engine;
using LanternBeat.Ads;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Offers something for a film that begins by itself when the countdown has run out.</summary>
public sealed class RewardFullAutoShow : Component
{
    private const int Seconds = 3;

    /// <summary>The reward is earned.</summary>
    public SceneEvent onAutoRun = new();

    /// <summary>Nothing comes of it.</summary>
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

    /// <summary>Whatever comes first ends it: the countdown, a button or the missing film.</summary>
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

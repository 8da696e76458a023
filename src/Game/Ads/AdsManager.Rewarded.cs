using Engine;

namespace LanternBeat.Ads;

// Ads that the player chooses to watch for a reward.
public sealed partial class AdsManager
{
    /// <summary>Shows a rewarded ad, or what can stand in for it. Exactly one of the three is called.</summary>
    /// <param name="success">The reward is earned.</param>
    /// <param name="fail">There is nothing to show.</param>
    /// <param name="skip">The player left early, or another ad is being shown.</param>
    /// <param name="isHideLoading">Uncovers the screen afterwards; else the caller does.</param>
    public void ShowRewardedAd(Action? success, Action? fail, Action? skip, bool isHideLoading)
    {
        if (IsBusy)
        {
            skip?.Invoke();
            return;
        }

        isShowingRewardAds = true;
        var callbacks = new RewardedCallbacks(success, fail, skip, () => OnRewardedOver(isHideLoading));
        if (rewarded.IsReady)
        {
            ShowRewarded(rewarded, callbacks);
            return;
        }

        if (IsRewardedInterstitialAdReady())
            ShowRewarded(rewardedInterstitial, callbacks);
        else if (!isRemoveAds && interstitial.IsReady)
            ShowStandIn(callbacks);
        else
        {
            Report("FailedShow:RewardedVideo");
            callbacks.Fail();
        }

        rewarded.RequestIfStale();
    }

    /// <summary>As <see cref="ShowRewardedAd"/>, with nothing that could stand in.</summary>
    public void ShowRewardedInterstitialAd(Action? success, Action? fail, Action? skip)
    {
        if (IsBusy)
        {
            skip?.Invoke();
            return;
        }

        isShowingRewardAds = true;
        var callbacks = new RewardedCallbacks(success, fail, skip, () => OnRewardedOver(isHideLoading: true));
        if (IsRewardedInterstitialAdReady())
        {
            ShowRewarded(rewardedInterstitial, callbacks);
            return;
        }

        Report("FailedShow:rewardedInterstitialAd");
        callbacks.Fail();
    }

    /// <summary>Fetches one if there is none.</summary>
    public bool IsRewardedInterstitialAdReady()
    {
        rewardedInterstitial.RequestIfStale();
        return rewardedInterstitial.IsReady;
    }

    private void ShowStandIn(RewardedCallbacks callbacks)
    {
        CoverForReward();
        ShowInterstitial(wasShown =>
        {
            lastTimeShowAdsReward = Time.SinceStart;
            if (wasShown)
                callbacks.Succeed();
            else
                callbacks.Skip();
        });
    }

    private void ShowRewarded(HeldAd ad, RewardedCallbacks callbacks)
    {
        CoverForReward();
        Report($"Show:RewardedVideo:{ad.Unit}");
        ad.Show(what =>
        {
            lastTimeShowAdsReward = Time.SinceStart;
            switch (what)
            {
                case AdEvent.Rewarded:
                    StampFullScreenAd();
                    callbacks.Succeed();
                    break;
                case AdEvent.Closed:
                    ad.Request();
                    callbacks.Skip();   // unless the reward came before
                    break;
                case AdEvent.FailedToShow when ad == rewardedInterstitial:
                    callbacks.Fail();
                    break;
                case AdEvent.FailedToShow:
                    ad.Request();
                    Report("OnAdFailedToShow:rewardBasedVideo");
                    callbacks.Skip();
                    break;
            }
        });
    }

    private void CoverForReward()
    {
        Cover();
        hideBannerView(force: true);
        lastTimeShowAdsReward = Time.SinceStart;
    }

    private void OnRewardedOver(bool isHideLoading)
    {
        isShowingRewardAds = false;
        showBannerView(checkPlayScene: false);
        if (isHideLoading)
            Uncover();
    }
}

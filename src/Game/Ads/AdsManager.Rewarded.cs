using Engine;

namespace LanternBeat.Ads;

// Ads that the player chooses to watch for a reward.
public sealed partial class AdsManager
{
    /// <summary>Shows a rewarded ad, or a replacement if there is none. Exactly one of the three callbacks is called.</summary>
    /// <param name="success">Called when the reward is earned.</param>
    /// <param name="fail">Called if there is nothing to show.</param>
    /// <param name="skip">Called if the player leaves early, the ad doesn't appear, or another ad is being shown.</param>
    /// <param name="isHideLoading">Whether the screen is uncovered afterwards. If not, the caller has to do it.</param>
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

    /// <summary>Shows a rewarded interstitial ad. Works like <see cref="ShowRewardedAd"/>, but without a replacement.</summary>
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

    /// <summary>Returns whether there is such an ad. If not, requests one.</summary>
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
                    callbacks.Skip();   // has no effect if the reward came first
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

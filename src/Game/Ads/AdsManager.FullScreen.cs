using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ads;

// Full-screen ads between two screens.
public sealed partial class AdsManager
{
    /// <summary>Called before an ad that counts towards a reward. It may show something first, and must then call its argument to continue.</summary>
    public Action<Action> BeforeFullScreenAd { get; set; } = static goOn => goOn();

    /// <summary>Invoked when an ad that counts towards a reward is shown.</summary>
    public SceneEvent FullScreenAdCounted { get; } = new();

    /// <summary>Shows an ad if it is time for one.</summary>
    /// <param name="isMain">Whether a short time since the last ad is enough. Otherwise a long time must have passed.</param>
    /// <param name="cb">Told whether an ad is shown, just before it appears.</param>
    /// <param name="cbClose">Called when a shown ad is over.</param>
    public void ShowAdsAndLoading(bool isMain, Action<bool>? cb = null, Action? cbClose = null)
    {
        if (IsBusy)
        {
            cb?.Invoke(false);
            return;
        }

        isShowingFullVideoAds = true;
        if (!MayShowFullScreenAd(isMain) || !interstitial.IsReady)
        {
            TryShowInterstitial(isMain, shown => OnDecided(isMain, shown, cb), () => OnOver(cbClose));
            return;
        }

        BeforeFullScreenAd(() => TryShowInterstitial(isMain, shown =>
        {
            if (shown)
                FullScreenAdCounted.Invoke();
            OnDecided(isMain, shown, cb);
        }, () => OnOver(cbClose)));
    }

    /// <summary>Shows an ad between two menus if it is time for one. Players see none until they have started the game a few times.</summary>
    public void OfferMenuAd(Action<bool> cb, Action cbClose)
    {
        if (PlayerProgressStore.GetNumberTimePlayGame() < GameConfig.TIME_PLAY_GAME_SHOW_CHANGE_SCREEN_ADS)
            cb(false);
        else
            ShowAdsAndLoading(isMain: false, cb, cbClose);
    }

    private bool MayShowFullScreenAd(bool isMain)
    {
        double since = Time.SinceStart - (isMain ? LastTimeShowAdsFullVideo : LastTimeShowAdsFullVideo2);
        return !isRemoveAds
            && since >= (isMain ? GameConfig.TIME_BETWEEN_TWO_ADS_VIDEO : GameConfig.TIME_BETWEEN_TWO_ADS_VIDEO_2)
            && Time.SinceStart - lastTimeShowAdsReward >= RestAfterReward
            && PlayerProgressStore.GetNumberTimePlaySong() >= GameConfig.NUMBER_TIME_PLAY_GAME_CAN_SHOW_ADS;
    }

    private void TryShowInterstitial(bool isMain, Action<bool> onDecided, Action onOver)
    {
        if (!MayShowFullScreenAd(isMain))
        {
            onDecided(false);
            return;
        }

        if (interstitial.IsReady)
        {
            onDecided(true);   // first, since the ad may be over at once
            ShowInterstitial(_ => onOver());
        }
        else
        {
            onDecided(false);
            Uncover();
            Report("FailedShow:Interstitial");
            interstitial.RequestIfStale();
        }
    }

    /// <param name="onOver">Told whether the ad was really shown.</param>
    private void ShowInterstitial(Action<bool> onOver)
    {
        Report($"Show:Interstitial:{interstitial.Unit}");
        interstitial.Show(what =>
        {
            if (what == AdEvent.FailedToShow)
                Report("OnAdFailedToShow:Interstitial");
            if (what is not (AdEvent.Closed or AdEvent.FailedToShow))
                return;
            interstitial.Request();
            Uncover();
            StampFullScreenAd();
            onOver(what == AdEvent.Closed);
        });
    }

    private void OnDecided(bool isMain, bool shown, Action<bool>? cb)
    {
        if (shown)
        {
            Cover();
            hideBannerView(force: true);
            StampFullScreenAd();
            if (!isMain)
                AnalyticsLog.ReportEvent("Ads:ShowAds:NotMain", 1);
        }

        isShowingFullVideoAds = shown;
        cb?.Invoke(shown);
    }

    private void OnOver(Action? cbClose)
    {
        isShowingFullVideoAds = false;
        showBannerView(checkPlayScene: false);
        cbClose?.Invoke();
    }
}

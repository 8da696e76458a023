using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Ads;

/// <summary>
/// The only way in which screens show ads. It decides whether an ad may come now,
/// covers the screen before and after it, and tells the caller how it ended.
/// </summary>
public sealed partial class AdsManager : SingletonComponent<AdsManager>
{
    private const float CoverFade = 0.5f;
    private const double LongAgo = -1_000_000;
    private const double RestAfterReward = 5;

    private readonly HeldAd interstitial = new(AdKind.Interstitial, static () => AdsData.Get().full_video_id, "Interstitial");
    private readonly HeldAd rewarded = new(AdKind.Rewarded, static () => AdsData.Get().reward_video_id, "rewardBasedVideo");
    private readonly HeldAd rewardedInterstitial = new(AdKind.RewardedInterstitial, static () => AdsData.Get().reward_full_id, "rewardedInterstitialAd");

    private float volume = -1;   // the one that the network knows

    public static AdsManager ins => Instance;

    public static IAdNetwork Network { get; set; } = new FestivalAds();

    /// <summary>A network that passes on the ads of many others. Used if the remote configuration says so.</summary>
    public static IAdNetwork Mediation { get; set; } = Network;

    /// <summary>Either <see cref="Network"/> or <see cref="Mediation"/>, chosen when the game starts.</summary>
    internal static IAdNetwork InUse { get; private set; } = Network;

    private static float WantedVolume => GameConfig.MAIN_AD_NETWORK_ADS_VOLUME * Settings.CurrentVolume;

    /// <summary>Whether the player has bought the game without ads. Ads that earn a reward stay.</summary>
    public bool isRemoveAds { get; private set; }

    public bool isInitAds { get; private set; }

    public bool isShowingRewardAds { get; private set; }

    public bool isShowingFullVideoAds { get; private set; }

    /// <summary>Whether an ad is being shown. There is only one at a time; requests for a second one are refused at once.</summary>
    public bool IsBusy => isShowingRewardAds || isShowingFullVideoAds;

    // All in seconds since the start of the program, not in game time.
    public double LastTimeShowAdsFullVideo { get; private set; } = LongAgo;

    public double LastTimeShowAdsFullVideo2 { get; private set; }

    public double lastTimeShowAdsReward { get; private set; }

    /// <summary>Starts the ad network and requests the first ads. Called on creation.</summary>
    public void Init()
    {
        bool isMediated = GameConfig.IS_FORCE_SHOW_MEDIATION_ADS >= 1;
        var ids = AdsData.Get();
        InUse = isMediated ? Mediation : Network;
        InUse.Start(isMediated ? ids.MediationKey : ids.app_id, () => MainThread.Run(() =>
        {
            isRemoveAds = PlayerProgressStore.IsRemoveAds();
            RequestAllAds();
            isInitAds = true;
        }));
    }

    public void RemoveAdsSuccess()
    {
        isRemoveAds = true;
        hideBannerView(force: true);
    }

    public void UpdateVolume()
    {
        if (isInitAds)
            InUse.SetVolume(volume = WantedVolume);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (this == Instance)
            Init();
    }

    protected override void OnPause(bool paused)
    {
        UpdateVolume();
        if (paused || !isInitAds)
            return;
        if (!isRemoveAds && interstitial.IsExpired)
            interstitial.Request();
        if (rewarded.IsExpired)
            rewarded.Request();
        if (rewardedInterstitial.IsExpired)
            rewardedInterstitial.Request();
    }

    private void RequestAllAds()
    {
        rewarded.Request();
        if (isRemoveAds)
            return;
        banner.Request(isHere =>
        {
            if (isHere)
                showBannerView(checkPlayScene: false);
        });
        if (IsBannerNoRefreshInGameEnable)
            steadyBanner.Request();
        interstitial.Request();
        rewardedInterstitial.Request();
    }

    private void StampFullScreenAd() => LastTimeShowAdsFullVideo = LastTimeShowAdsFullVideo2 = Time.SinceStart;

    private static void Cover() => AlphaLoading.Instance.StartLoading(CoverFade);

    /// <summary>Removes the cover, even if the caller has put it there.</summary>
    private static void Uncover() => Scenes.Permanent.Find<AlphaLoading>()?.EndLoading(CoverFade);

    private static void Report(string name) => AnalyticsLog.ReportEvent($"Ads:{name}");
}

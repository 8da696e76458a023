using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ads;

// The banner at the lower edge of the window. Plays make room for it by their own rules, other screens by Screen.BottomInset.
public sealed partial class AdsManager
{
    private readonly HeldAd banner = new(AdKind.Banner, static () => AdsData.Get().banner_id, "BannerView");
    private readonly HeldAd steadyBanner = new(AdKind.SteadyBanner, static () => AdsData.Get().banner_no_refresh_id, "BannerViewNoRefresh");

    /// <summary>Invoked when the player follows a banner, which leads out of the game for a while.</summary>
    public SceneEvent BannerClicked { get; } = new();

    /// <summary>Whether a house banner has covered the whole screen already. It does so only once per run of the program.</summary>
    public bool HasGreeted { get; set; }

    public static bool IsBannerNoRefreshInGameEnable => GameConfig.USE_BANNER_ADS_NO_REFRESH_IN_GAME > 0;

    /// <summary>Whether this scene is a play, and plays should have the banner that never changes.</summary>
    public static bool IsUseBannerNoRefreshInGame => IsBannerNoRefreshInGameEnable && IsInPlay;

    /// <summary>Whether a song is played, in whatever shape the window had when it began.</summary>
    private static bool IsInPlay => ModeInfo.All.Any(static mode => mode.IsPlayedIn(Scenes.ActiveName));

    private static bool HasPlayedEnough => PlayerProgressStore.GetNumberTimePlaySong() >= GameConfig.NUM_LEVEL_SHOW_BANNER_IN_GAME;

    /// <param name="checkPlayScene">Whether to show none in plays where the configuration doesn't want one.</param>
    public void showBannerView(bool checkPlayScene)
    {
        if (isRemoveAds)
            return;
        if (checkPlayScene && IsInPlay && (GameConfig.IS_SHOW_BANNER_IN_GAME < 1 || !HasPlayedEnough))
            DebugLogger.Log("Skip show banner ads in game because of config");
        else if (!IsUseBannerNoRefreshInGame || !TryShow(steadyBanner, "bannerViewNoRefresh"))
            TryShow(banner, "bannerView");
    }

    /// <param name="force">Whether to hide it even if the configuration lets it stay during plays.</param>
    public void hideBannerView(bool force)
    {
        if (force || GameConfig.IS_SHOW_BANNER_IN_GAME < 1 && !HasPlayedEnough)
            InUse.HideBanner();
    }

    public bool IsBannerDisplayed() => GetBannerHeight() > 0;

    /// <summary>In pixels of the window.</summary>
    public float GetBannerHeight() => InUse.BannerSize.Y;

    public float GetBannerWidth() => InUse.BannerSize.X;

    protected override void OnUpdate()
    {
        Screen.BottomInset = BannerArea.ins is null ? GetBannerHeight() : 0;
        if (volume != WantedVolume)
            UpdateVolume();
    }

    /// <summary>Shows a banner and returns true. If there is none, requests one for the next time and returns false.</summary>
    /// <param name="missing">Name of the banner in analytics events if there is none. Its other events begin with a capital letter.</param>
    private bool TryShow(HeldAd wanted, string missing)
    {
        if (!wanted.IsReady)
        {
            Report($"FailedShow:{missing}");
            wanted.RequestIfStale();
            return false;
        }

        wanted.Show(what =>
        {
            if (what != AdEvent.Clicked)
                return;
            Report($"OnAdClicked:{wanted.Name}");
            BannerClicked.Invoke();
        });
        return true;
    }
}

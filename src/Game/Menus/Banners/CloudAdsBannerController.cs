/*
 * Waits until the settings and the song data are ready, then makes one attempt to fill up to four
 * banner places. OnUpdate first submits the collected counters, then takes the banners from the
 * cache or asks the server for them. Both ways end in Show, which shares them out by kind and
 * counts one view for each place it filled.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Menus;

/// <summary>Fills the banner places of a screen with the house banners of the server.</summary>
public sealed class CloudAdsBannerController : Component
{
    public CloudAdsBannerItemController? homeAdsBanner, supportAdsBanner;
    public FullscreenAdsBannerItemController? fullScreenAdsBanner;
    public ForceUpdateCloudBannerItemController? forceUpdateBanner;

    private bool isLoadStarted;

    private static IBannerStorage Store => DataStores.Instance.BannerCounterStore;

    private static AdsBannerClient Client => ApplicationClient.Instance.AdsBannerClient;

    /// <summary>
    /// A loader that doesn't exist counts as ready, so a scene without it isn't held up.
    /// </summary>
    private static bool IsReady =>
        RemoteConfig.ins is null or { isLoad: true } && SongDataLoaderController.ins is null or { isDownloadedSongData: true } or { isSkipDownload: true };

    protected override void OnUpdate()
    {
        if (isLoadStarted || !IsReady)
            return;
        // Set before the settings are checked, so switched-off banners also end the polling, and a
        // failed request isn't repeated by this component.
        isLoadStarted = true;
        if (GameConfig.USE_CONFIGURED_ADS_BANNER > 0 || GameConfig.IS_SHOW_MY_ADS_POPUP < 1 || GameConfig.IS_CALL_API_REQUEST < 1)
            return;
        if (Store.CanSubmitBannerEvents() && Store.TakeBannerCounters() is { Length: > 0 } counters)
            Client.SubmitEvents(new() { bannerCounters = counters });
        if (Store.GetBannersCache() is { Expired: false } cached)
            Show(cached);
        else
            Client.GetBanners(this.IfHere<CloudAdsBannerCollection>(Take), static () => DebugLogger.Log("Could not get banner"));
    }

    private void Take(CloudAdsBannerCollection banners)
    {
        Store.SaveBannersCache(banners);
        Show(banners);
    }

    private void Show(CloudAdsBannerCollection banners)
    {
        var seen = new List<CloudAdsBanner>();
        Fill(homeAdsBanner, banners.BannersOfKind<HomeBanner>());
        Fill(supportAdsBanner, banners.BannersOfKind<SupportBanner>());

        // Only one sheet is shown at a time.
        var updates = banners.BannersOfKind<ForceUpdateBanner>().FindAll(static banner => banner is ForceUpdateBanner { IsApplicable: true });
        Fill(forceUpdateBanner, updates);
        // The sheet sets HasGreeted when it shows a banner, so it isn't filled again while that
        // flag is set.
        if (updates.Count == 0 && GameConfig.CLOUD_ADS_BANNER_FULL_ENABLE > 0 && !AdsManager.Instance.HasGreeted)
            Fill(fullScreenAdsBanner, banners.BannersOfKind<FullscreenBanner>());
        if (seen.Count > 0)
            Store.CountBannerViews(seen.Select(static banner => banner.Id));

        void Fill(CloudAdsBannerItemController? place, List<CloudAdsBanner> found)
        {
            if (place is null || found.Count == 0)
                return;
            place.Show(found);
            // Clicked banners are sorted last, and a place that has shown nothing yet starts at
            // index 0. If three are found, only the first counts as viewed here.
            seen.Add(found[0]);
        }
    }
}

namespace LanternBeat.Core;

/// <summary>The game's own banners: which were seen and clicked, and the collection fetched last.</summary>
public interface IBannerStorage : IApplicationStorage
{
    void MarkBannerClicked(string bannerId);

    bool IsBannerClicked(string bannerId);

    void CountBannerViews(IEnumerable<string> bannerIds);

    BannerCounterCollection GetBannerCounters();

    /// <summary>The counters to be sent. They stay until <see cref="RemoveBannerCounters"/> says that they were accepted.</summary>
    BannerCounter[] TakeBannerCounters();

    /// <summary>Subtracts what the server has; what was counted meanwhile is sent next time.</summary>
    void RemoveBannerCounters(IEnumerable<BannerCounter> accepted);

    CloudAdsBannerCollection GetBannersCache();

    void SaveBannersCache(CloudAdsBannerCollection banners);

    void SaveBannerEventSubmissionDate();

    bool CanSubmitBannerEvents();
}

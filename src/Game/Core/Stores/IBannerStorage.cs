namespace LanternBeat.Core;

/// <summary>Remembers which of the game's own banners were seen and clicked, and the banners fetched last.</summary>
public interface IBannerStorage : IApplicationStorage
{
    void MarkBannerClicked(string bannerId);

    bool IsBannerClicked(string bannerId);

    void CountBannerViews(IEnumerable<string> bannerIds);

    BannerCounterCollection GetBannerCounters();

    /// <summary>Returns the counters to send. They are kept until <see cref="RemoveBannerCounters"/> is called.</summary>
    BannerCounter[] TakeBannerCounters();

    /// <summary>Subtracts what the server has accepted. Views and clicks since then are sent next time.</summary>
    void RemoveBannerCounters(IEnumerable<BannerCounter> accepted);

    CloudAdsBannerCollection GetBannersCache();

    void SaveBannersCache(CloudAdsBannerCollection banners);

    void SaveBannerEventSubmissionDate();

    bool CanSubmitBannerEvents();
}

/*
 * Keeps click flags, view and click counters, cached banners and the submission date in
 * preferences, each under its own key. Changes to the counters go through Change, which reads the
 * stored list, adds or subtracts, and writes it back. To send them, take the counters, then pass
 * the accepted ones to RemoveBannerCounters; what was counted in between survives because amounts
 * are subtracted rather than entries deleted.
 */
namespace LanternBeat.Core;

/// <inheritdoc cref="IBannerStorage"/>
public sealed class BannerStorage : PrefsStorage, IBannerStorage
{
    private const string CountersKey = "GetBannerCounters_key";
    private const string CacheKey = "AdsBannersCacheKey";
    private const string SubmissionKey = "SaveBannerEventSubmittionDate_Key";
    private const int MaxCounters = 100;
    private const int HoursBetweenSubmissions = 24;

    public void MarkBannerClicked(string bannerId)
    {
        // This flag is stored apart from the counters, so the banner still counts as clicked after
        // its counters are sent and removed.
        SetValue(ClickedKey(bannerId), 1);
        Change([new() { bannerId = bannerId, clicked = 1 }], 1);
    }

    public bool IsBannerClicked(string bannerId) => GetValue(ClickedKey(bannerId), 0) > 0;

    public void CountBannerViews(IEnumerable<string> bannerIds) => Change(bannerIds.Select(id => new BannerCounter { bannerId = id, viewed = 1 }), 1);

    public BannerCounterCollection GetBannerCounters() => Read<BannerCounterCollection>(CountersKey) ?? new();

    public BannerCounter[] TakeBannerCounters() => GetBannerCounters().bannerCounters;

    public void RemoveBannerCounters(IEnumerable<BannerCounter> accepted) => Change(accepted, -1);

    public CloudAdsBannerCollection GetBannersCache() => Read<CloudAdsBannerCollection>(CacheKey) ?? new ExpiredCloudAdsBannerCollection();

    public void SaveBannersCache(CloudAdsBannerCollection banners) => SetValue(CacheKey, GameUtils.ToPrettyJson(banners));

    public void SaveBannerEventSubmissionDate() => SetValue(SubmissionKey, StoredDate.WriteStamp(DateTime.UtcNow));

    public bool CanSubmitBannerEvents()
    {
        string last = GetValue(SubmissionKey, "");
        DebugLogger.Log($"CanSumitBannerEvents: {last}");
        return StoredDate.IsExpired(last, HoursBetweenSubmissions);
    }

    private void Change(IEnumerable<BannerCounter> changes, int sign)
    {
        var counters = GetBannerCounters().bannerCounters.ToList();
        foreach (var change in changes)
        {
            var counter = counters.Find(c => c.bannerId == change.bannerId);
            if (counter is null)
                counters.Add(counter = new() { bannerId = change.bannerId });
            // With 5 views stored and 3 accepted, 2 remain. The floor of 0 covers removing more
            // than is stored, or a banner that was only just added here.
            counter.clicked = Math.Max(counter.clicked + sign * change.clicked, 0);
            counter.viewed = Math.Max(counter.viewed + sign * change.viewed, 0);
        }

        // Counters at zero are dropped. New banners join at the end, so beyond the limit it is the
        // latest ones that are lost.
        BannerCounter[] kept = [.. counters.Where(c => c.clicked + c.viewed > 0).Take(MaxCounters)];
        SetValue(CountersKey, GameUtils.ToPrettyJson(new BannerCounterCollection { bannerCounters = kept }));
    }

    /// <summary>Returns null if nothing is stored, or if it can't be read.</summary>
    private T? Read<T>(string key) where T : class => GameUtils.FromJson<T>(GetValue(key, ""), key);

    private static string ClickedKey(string bannerId) => $"BannerClickedKey_{bannerId}";
}

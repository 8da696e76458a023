/*
 * Logs a banner click as an analytics event that ends in the adsId.
 */
namespace LanternBeat.Online;

public sealed class BannerEventReporter
{
    public void ReportClick(string adsId) => AnalyticsLog.ReportEvent($"BannerAds:Click-{adsId}");
}

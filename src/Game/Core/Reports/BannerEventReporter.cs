/*
 * Logs a click on a banner as an event ending in the ad's id.
 */
namespace LanternBeat.Core;

public sealed class BannerEventReporter
{
    public void ReportClick(string adsId) => AnalyticsLog.ReportEvent($"BannerAds:Click-{adsId}");
}

using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ads;

/// <summary>An ad that is loaded in advance, so that it can be shown at once. Events of the ad network are passed on to the main thread.</summary>
/// <param name="kind">Kind of the ad. Banners never expire, and can be shown again and again.</param>
/// <param name="unit">Returns the unit id at the ad network. The remote configuration may change it.</param>
/// <param name="name">Name in analytics events.</param>
/// <param name="hours">Hours until the ad expires. If it is null, the configuration decides.</param>
internal sealed class HeldAd(AdKind kind, Func<string> unit, string name, int? hours = null)
{
    // The player waits behind a cover, so an ad network that reports nothing for this many seconds has failed.
    private const float LongestSilence = 10;

    private DateTime requested = DateTime.UtcNow;
    private bool isOnItsWay;

    /// <summary>Whether an ad has been loaded and not shown yet.</summary>
    public bool IsHeld { get; private set; }

    public bool IsExpired => !IsBanner && DateTime.UtcNow - requested >= Life;

    public bool IsReady => IsHeld && !IsExpired && AdsManager.InUse.IsReady(kind);

    public string Unit => unit();

    public string Name => name;

    private bool IsBanner => kind is AdKind.Banner or AdKind.SteadyBanner;

    private TimeSpan Life => hours is { } known ? TimeSpan.FromHours(known) : TimeSpan.FromMinutes(GameConfig.MAIN_AD_NETWORK_ADS_EXPIRED_MINUTES);

    /// <param name="then">Told whether there is an ad now. Always called.</param>
    public void Request(Action<bool>? then = null)
    {
        IsHeld = false;
        if (!AdsManager.InUse.Offers(kind))
        {
            then?.Invoke(false);
            return;
        }

        requested = DateTime.UtcNow;
        isOnItsWay = true;
        AdsManager.InUse.Request(kind, Unit, problem => MainThread.Run(() =>
        {
            (IsHeld, isOnItsWay) = (problem is null, false);
            if (problem is not null)
            {
                DebugLogger.Log($"{name} ad failed to load: {problem}");
                AnalyticsLog.ReportEvent($"Ads:OnAdFailedToLoad:{name}");
            }

            then?.Invoke(IsHeld);
        }));
    }

    public void RequestIfStale()
    {
        if (!IsHeld && !isOnItsWay || IsExpired)
            Request();
    }

    public void Show(Action<AdEvent> onEvent)
    {
        IsHeld = IsBanner;
        bool isHeardOf = IsBanner, isOver = false;
        AdsManager.InUse.Show(kind, what => MainThread.Run(() =>
        {
            isHeardOf = true;
            if (isOver)
                return;   // some ad networks report the end twice
            isOver = !IsBanner && what is AdEvent.Closed or AdEvent.FailedToShow;
            onEvent(what);
        }));
        if (isHeardOf)
            return;
        AdsManager.Instance.After(LongestSilence, _ =>
        {
            if (isHeardOf)
                return;
            isOver = true;
            onEvent(AdEvent.FailedToShow);
        }).RealTime();
    }
}

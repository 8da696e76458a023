using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Ads;

/// <summary>One ad of a kind, fetched ahead so that it can be shown at once. What the network says arrives on the main thread.</summary>
/// <param name="kind">The kind. Banners never grow old, and can be shown again and again.</param>
/// <param name="unit">The id under which the network counts it; remote configuration may change it.</param>
/// <param name="name">In analytics events.</param>
/// <param name="hours">For which it can be shown; without them the configuration says it.</param>
internal sealed class HeldAd(AdKind kind, Func<string> unit, string name, int? hours = null)
{
    // Somebody waits behind a cover: a network that says nothing for so many seconds has failed.
    private const float LongestSilence = 10;

    private DateTime requested = DateTime.UtcNow;
    private bool isOnItsWay;

    /// <summary>It was fetched, and has not been shown or given up.</summary>
    public bool IsHeld { get; private set; }

    public bool IsExpired => !IsBanner && DateTime.UtcNow - requested >= Life;

    public bool IsReady => IsHeld && !IsExpired && AdsManager.InUse.IsReady(kind);

    public string Unit => unit();

    private bool IsBanner => kind is AdKind.Banner or AdKind.SteadyBanner;

    private TimeSpan Life => hours is { } known ? TimeSpan.FromHours(known) : TimeSpan.FromMinutes(GameConfig.MAIN_AD_NETWORK_ADS_EXPIRED_MINUTES);

    /// <param name="then">Learns whether there is one now; always called.</param>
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
        bool isHeardOf = IsBanner, isGivenUp = false;
        AdsManager.InUse.Show(kind, what => MainThread.Run(() =>
        {
            isHeardOf = true;
            if (!isGivenUp)
                onEvent(what);
        }));
        if (isHeardOf)
            return;
        AdsManager.Instance.After(LongestSilence, _ =>
        {
            isGivenUp = !isHeardOf;
            if (isGivenUp)
                onEvent(AdEvent.FailedToShow);
        }).RealTime();
    }
}

using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Ads;

/// <summary>One ad of a kind, fetched ahead so that it can be shown at once. What the network says arrives on the main thread.</summary>
/// <param name="kind">The kind.</param>
/// <param name="unit">The id under which the network counts it; remote configuration may change it.</param>
/// <param name="name">In analytics events.</param>
internal sealed class HeldAd(AdKind kind, Func<string> unit, string name)
{
    private DateTime requested = DateTime.UtcNow;

    /// <summary>It was fetched, and has not been shown or given up.</summary>
    public bool IsHeld { get; private set; }

    public bool IsExpired => DateTime.UtcNow - requested >= TimeSpan.FromMinutes(GameConfig.MAIN_AD_NETWORK_ADS_EXPIRED_MINUTES);

    public bool IsReady => IsHeld && !IsExpired && AdsManager.Network.IsReady(kind);

    public string Unit => unit();

    public void Request()
    {
        IsHeld = false;
        if (!AdsManager.Network.Offers(kind))
            return;
        requested = DateTime.UtcNow;
        AdsManager.Network.Request(kind, Unit, problem => MainThread.Run(() =>
        {
            IsHeld = problem is null;
            if (problem is null)
                return;
            DebugLogger.Log($"{name} ad failed to load: {problem}");
            AnalyticsLog.ReportEvent($"Ads:OnAdFailedToLoad:{name}");
        }));
    }

    public void RequestIfStale()
    {
        if (!IsHeld || IsExpired)
            Request();
    }

    public void Show(Action<AdEvent> onEvent)
    {
        IsHeld = false;
        AdsManager.Network.Show(kind, what => MainThread.Run(() => onEvent(what)));
    }
}

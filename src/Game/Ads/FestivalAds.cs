using Engine;

namespace LanternBeat.Ads;

/// <summary>
/// The ad network of desktop versions, which have no real ads. In place of a rewarded ad, players watch a short scene of the festival.
/// </summary>
public sealed class FestivalAds : IAdNetwork
{
    public bool Offers(AdKind kind) => kind is AdKind.Rewarded or AdKind.RewardedInterstitial;

    public void Request(AdKind kind, string unit, Action<string?> onDone) => onDone(Offers(kind) ? null : "the festival has none");

    public bool IsReady(AdKind kind) => Offers(kind);

    public void Show(AdKind kind, Action<AdEvent> onEvent)
    {
        if (!Offers(kind) || Resources.Load<RewardCard>("Ads/RewardCard") is not { } template)
        {
            onEvent(AdEvent.FailedToShow);
            return;
        }

        onEvent(AdEvent.Opened);
        template.Clone(Scenes.Permanent).onOver.Add(ranOut =>
        {
            if (ranOut)
                onEvent(AdEvent.Rewarded);
            onEvent(AdEvent.Closed);
        });
    }
}

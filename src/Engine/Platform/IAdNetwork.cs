using System.Numerics;

namespace Engine;

public enum AdKind
{
    Banner,

    /// <summary>A banner that isn't exchanged while it is shown, for places where that would disturb.</summary>
    SteadyBanner,

    /// <summary>Shown between two screens.</summary>
    Interstitial,

    /// <summary>Watched to the end for a reward.</summary>
    Rewarded,

    RewardedInterstitial,

    /// <summary>Shown when the program is opened.</summary>
    AppOpen,
}

public enum AdEvent
{
    Opened,
    Rewarded,
    Closed,
    FailedToShow,
    Clicked,
}

/// <summary>A source of ads. It may call back at once or later, and on any thread. By default it has no ads.</summary>
public interface IAdNetwork
{
    /// <param name="key">Key of this game's account with the network.</param>
    /// <param name="onReady">Called when ads can be requested.</param>
    void Start(string key, Action onReady) => onReady();

    /// <summary>Whether it has ads of this kind at all.</summary>
    bool Offers(AdKind kind) => false;

    /// <summary>Loads an ad in advance.</summary>
    /// <param name="unit">Id under which the network counts the ad.</param>
    /// <param name="onDone">Gets what went wrong, or null.</param>
    void Request(AdKind kind, string unit, Action<string?> onDone) => onDone("there is no advertising on this system");

    /// <summary>Whether an ad is loaded and hasn't been shown yet.</summary>
    bool IsReady(AdKind kind) => false;

    /// <summary>Shows an ad. A banner replaces the last one. Any other ad must soon report that it has opened or failed.</summary>
    void Show(AdKind kind, Action<AdEvent> onEvent) => onEvent(AdEvent.FailedToShow);

    /// <summary>Hides the banner, which can be shown again without a new request.</summary>
    void HideBanner() { }

    /// <summary>Size of the visible banner, in pixels of the window.</summary>
    Vector2 BannerSize => Vector2.Zero;

    void SetVolume(float volume) { }
}

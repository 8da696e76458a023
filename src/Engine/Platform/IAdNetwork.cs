using System.Numerics;

namespace Engine;

public enum AdKind
{
    Banner,

    /// <summary>A banner that stays the same, for places where changes disturb.</summary>
    SteadyBanner,

    /// <summary>Between two screens.</summary>
    Interstitial,

    /// <summary>Watched to the end for a reward.</summary>
    Rewarded,

    RewardedInterstitial,

    /// <summary>When the program is opened.</summary>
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

/// <summary>Whoever brings advertising. Answers may come at once, later, and on any thread. Without a word of its own it has none to show.</summary>
public interface IAdNetwork
{
    /// <param name="key">Of this game's account there.</param>
    /// <param name="onReady">It can be asked for ads.</param>
    void Start(string key, Action onReady) => onReady();

    /// <summary>It brings such ads at all.</summary>
    bool Offers(AdKind kind) => false;

    /// <summary>Fetches an ad ahead of its use.</summary>
    /// <param name="kind">What is wanted.</param>
    /// <param name="unit">The id under which the network counts it.</param>
    /// <param name="onDone">Gets what went wrong, or null.</param>
    void Request(AdKind kind, string unit, Action<string?> onDone) => onDone("there is no advertising on this system");

    /// <summary>One has been fetched and not been shown yet.</summary>
    bool IsReady(AdKind kind) => false;

    /// <summary>A banner takes the place of the one before. Everything else has to say soon that it has opened or failed.</summary>
    void Show(AdKind kind, Action<AdEvent> onEvent) => onEvent(AdEvent.FailedToShow);

    /// <summary>It can be shown again without a new request.</summary>
    void HideBanner() { }

    /// <summary>Of the banner that is shown, in pixels of the window.</summary>
    Vector2 BannerSize => Vector2.Zero;

    void SetVolume(float volume) { }
}

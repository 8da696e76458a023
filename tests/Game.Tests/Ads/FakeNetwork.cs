/*
 * Plays an ad network that never waits: Start and Request call back before they return. Show keeps
 * the callback of a full-screen ad in the listener, through which Say later sends events, while
 * banners just change Shown and get no listener. A test therefore sets Offered before the game
 * asks, and calls Say after an ad was shown.
 */
using System.Numerics;
using Engine;

namespace LanternBeat.Ads;

/// <summary>Ad network that offers what a test wants, and reports events when the test says so.</summary>
internal sealed class FakeNetwork : IAdNetwork
{
    private Action<AdEvent>? listener;

    public AdKind[] Offered { get; set; } = [];

    public AdEvent? SaysAtOnce { get; set; }

    public int Requests { get; private set; }

    public string? Key { get; private set; }

    /// <summary>The banner that can be seen.</summary>
    public AdKind? Shown { get; private set; }

    public float Volume { get; private set; }

    public Vector2 BannerSize => Shown is null ? Vector2.Zero : new(1080, 100);

    public void Start(string key, Action onReady)
    {
        Key = key;
        onReady();
    }

    public bool Offers(AdKind kind) => Offered.Contains(kind);

    public void Request(AdKind kind, string unit, Action<string?> onDone)
    {
        Requests++;
        onDone(null);
    }

    public bool IsReady(AdKind kind) => true;

    public void Show(AdKind kind, Action<AdEvent> onEvent)
    {
        if (kind is AdKind.Banner or AdKind.SteadyBanner)
        {
            Shown = kind;
            return;
        }

        // Must be stored before SaysAtOnce is looked at, because Say goes through it. The next ad
        // replaces it.
        listener = onEvent;
        if (SaysAtOnce is { } what)
            Say(what);
    }

    public void HideBanner() => Shown = null;

    public void SetVolume(float volume) => Volume = volume;

    public void Say(AdEvent what) => listener?.Invoke(what);
}

using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ads;

/// <summary>Keeps the lower edge of a play free for a banner.</summary>
public sealed class BannerArea : Component
{
    private const float Gap = 10;
    private const float Test = 0.1f;

    private static BannerArea? current;

    /// <summary>Interface objects that begin above the banner.</summary>
    public List<SceneObject> listReposition = [];

    /// <summary>Objects that stand on the upper edge of the banner.</summary>
    public List<SceneObject> listRepositionTransform = [];

    public SceneEvent onShowBanner = new(), onHideBanner = new();

    private float lastAppliedRatio = -1;
    private bool isTested;

    public static BannerArea? ins => current.Alive();

    /// <summary>Height of the banner divided by its width; 0 without a banner.</summary>
    public static float heightDevideWidth { get; set; }

    /// <summary>Raised when the reserved height has changed.</summary>
    public event Action? onSizeChanged;

    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

    protected override void OnCreate()
    {
        current = this;
        Object.BringToFront();
    }

    protected override void OnUpdate()
    {
        isTested |= PlayerProgressStore.IsDebugMode && Input.WentDown(Key.B);
        var ads = AdsManager.Instance;
        heightDevideWidth = isTested ? Test : ads.IsBannerDisplayed() && ads.GetBannerWidth() > 0 ? ads.GetBannerHeight() / ads.GetBannerWidth() : 0;
        if (heightDevideWidth == lastAppliedRatio)
            return;
        lastAppliedRatio = heightDevideWidth;
        ApplySize();
    }

    private void ApplySize()
    {
        float height = MathF.Truncate(Screen.Layout.X * heightDevideWidth + Gap);
        Object.Placement = (Object.Placement ?? new()) with { Height = new(LengthKind.Pixels, height) };
        foreach (var o in listReposition)
            if (o.Placement is { Fill: { } fill } placement)
                o.Placement = placement with { Fill = fill with { W = height } };
        foreach (var o in listRepositionTransform)
            o.LocalPosition = new(o.LocalPosition.X, height, 0);
        onSizeChanged?.Invoke();
        (heightDevideWidth > 0 ? onShowBanner : onHideBanner).Invoke();
    }
}

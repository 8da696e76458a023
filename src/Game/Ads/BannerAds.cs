using Engine;

namespace LanternBeat.Ads;

/// <summary>Shows what else its makers have to offer.</summary>
public sealed class BannerAds : Component
{
    /// <summary>Banners that the story shows as if they were weeks, behind the last one.</summary>
    public static List<BannerData> listWeekBanner { get; } = [];
}

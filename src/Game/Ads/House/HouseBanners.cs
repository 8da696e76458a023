using System.Text.RegularExpressions;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Ads;

/// <summary>Makes banners of what a server or the catalogue says. Both may have left anything out.</summary>
public static class HouseBanners
{
    /// <summary>In the order in which they came.</summary>
    public static IEnumerable<CloudAdsBanner> All(this CloudAdsBannerCollection collection) =>
        (collection.banners ?? []).Where(static raw => raw is not null).Select(ToBanner);

    /// <summary>Those that the player has followed already come last.</summary>
    public static List<CloudAdsBanner> BannersOfKind<T>(this CloudAdsBannerCollection collection) where T : CloudAdsBanner =>
        [.. collection.All().OfType<T>().OrderByDescending(static banner => banner.IsNotClicked)];

    public static CloudAdsBanner ToBanner(this RawCloudAdsBanner raw)
    {
        CloudAdsBanner? banner = raw.adsId switch
        {
            "home-banner" => new HomeBanner(),
            "home-fullscreen" => new FullscreenBanner(),
            "support" => new SupportBanner(),
            "local" => new LocalAdsBanner(),
            "force-update" => new ForceUpdateBanner { gameVersion = raw.gameVersion ?? "", packageId = raw.gamePackageIds?.FirstOrDefault() ?? "" },
            _ => null,
        };
        if (banner is null)
            return new EmptyBanner();

        banner.Id = raw.id ?? "";
        banner.AdsId = raw.adsId;
        banner.Content = Say(Unescape(raw.text ?? ""));
        banner.Description = Say(raw.description ?? "");
        banner.GameUrl = raw.url ?? "";
        banner.BackgroundUrl = raw.bgUrl ?? "";
        banner.IconUrl = raw.imageUrl ?? "";
        banner.screenId = raw.screenId ?? "";
        banner.screenType = string.IsNullOrEmpty(raw.screenName) ? ((ModeSelectScreen)raw.screenType).ToString() : raw.screenName;
        return banner;
    }

    /// <summary>Most makers write English only.</summary>
    private static string Say(string text) => text.Length == 0 ? text : TextTranslator.Translate(text);

    /// <summary>Authors write \n for a new line. What can't be read that way is meant as it stands.</summary>
    private static string Unescape(string text)
    {
        try
        {
            return Regex.Unescape(text);
        }
        catch (ArgumentException)
        {
            return text;
        }
    }
}

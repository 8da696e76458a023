using System.Text.RegularExpressions;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Creates banners from the data of the server or the catalogue. Any part of that data may be missing.</summary>
public static class HouseBanners
{
    /// <summary>Returns all banners in their original order.</summary>
    public static IEnumerable<CloudAdsBanner> All(this CloudAdsBannerCollection collection) =>
        (collection.banners ?? []).Where(static raw => raw is not null).Select(ToBanner);

    /// <summary>Returns the banners of one kind. Those that the player has clicked already come last.</summary>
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

    /// <summary>Translates a text, since most authors write English only.</summary>
    private static string Say(string text) => text.Length == 0 ? text : TextTranslator.Translate(text);

    /// <summary>Authors write \n for a new line. A text whose escapes can't be read is returned as it is.</summary>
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

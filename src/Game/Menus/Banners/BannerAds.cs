using System.Collections;
using System.Globalization;
using System.Text;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Menus;

/// <summary>
/// Fills a place with the house banner that is configured for it. If the configuration turns this on,
/// <see cref="CloudAdsBannerController"/> doesn't ask the server for banners.
/// </summary>
public sealed class BannerAds : Component
{
    private const string Greeting = "home-fullscreen";
    private const string Everybody = "Android";

    private static readonly RunValue<bool> isRequested = new(false);
    private static readonly RunValue<List<BannerData>?> received = new(null);

    /// <summary>Name of the place in the configuration. If it is empty, the place waits for <see cref="SetData"/>.</summary>
    public string id = "";

    public CloudAdsBannerItemController place;

    private bool isHandled;

    /// <summary>Null until the answer has arrived.</summary>
    public static List<BannerData>? listBanner => received.Value;

    /// <summary>Banners that the story lists like weeks, after the last real week.</summary>
    public static List<BannerData> listWeekBanner =>
    [
        .. (listBanner ?? []).Where(static b => !string.IsNullOrEmpty(b.week) && b.gameId.Contains(Everybody, StringComparison.OrdinalIgnoreCase) && !SongCatalogue.Current.Weeks.Exists(w => w.weekName == b.week))
            .DistinctBy(static b => b.week),
    ];

    private static string GameId => $"{Application.PackageId}.{Everybody}";

    /// <summary>Shows this banner, whatever is configured.</summary>
    public void SetData(BannerData banner) => place.Show(
    [
        new ConfiguredBanner { Id = id, AdsId = id, Content = banner.text ?? "", GameUrl = banner.url ?? "", IconUrl = banner.imageUrl ?? "", BackgroundUrl = banner.bgUrl ?? "" },
    ]);

    protected override void OnStart() => place.onClicked.Add(() => Coroutiner.StartRoutine(CountClick()));   // the click may lead to another scene

    protected override void OnUpdate()
    {
        if (isHandled || id.Length == 0 || GameConfig.USE_CONFIGURED_ADS_BANNER < 1 || GameConfig.IS_SHOW_MY_ADS_POPUP < 1 || !RemoteConfig.IsRemoteConfigsReady())
            return;
        if (!isRequested.Value)
            Request();
        if (listBanner is null)
            return;
        isHandled = true;
        if (Choose(listBanner) is { } found && (id != Greeting || !AdsManager.Instance.HasGreeted))
            SetData(found);
    }

    private void Request()
    {
        isRequested.Value = true;
        if (GameConfig.IS_GET_BANNER_FROM_CLOUD_CONFIG > 0 && GameConfig.IS_CALL_API_REQUEST > 0)
            Take(GameUtils.FromJson<BannerDataList>(RemoteConfig.GetRemoteConfigsValueAsString("banner", "{}"), "The configured banners"));
        else
            GSHelper.RQGetAdsData(GameId, id, Take);
    }

    internal static void Take(BannerDataList? answer)
    {
        if (answer?.list is { Count: > 0 } list)
            received.Value = list.FindAll(static banner => banner is { gameId: not null, adsId: not null });
    }

    private BannerData? Choose(List<BannerData> banners) =>
        banners.Find(b => b.gameId == GameId && b.adsId == id)
        ?? banners.Find(b => string.Equals("result-" + b.week, id, StringComparison.OrdinalIgnoreCase))
        ?? banners.Find(b => b.gameId == Everybody && b.adsId == id);

    /// <summary>Counts the click at a public service, separately for each day. The day comes from a time service if there is one.</summary>
    private IEnumerator CountClick()
    {
        if (GameConfig.IS_CALL_API_REQUEST < 1 || GameConfig.HIT_COUNTER_HOST.Length == 0)
            yield break;
        var now = TimeUtil.GetNow();
        var day = new TimeData(now.Year, now.Month, now.Day);
        if (GameConfig.TIME_HOST.Length > 0)
        {
            yield return ImageDownloader.Fetch(GameConfig.TIME_HOST.TrimEnd('/') + "/api/Time/current/zone?timeZone=Europe/Amsterdam", body =>
                day = body is null ? day : GameUtils.FromJson<TimeData>(Encoding.UTF8.GetString(body), "The day") ?? day);
        }

        string name = string.Create(CultureInfo.InvariantCulture, $"{id}-{day.year}-{day.month}-{day.day}");
        yield return ImageDownloader.Fetch($"{GameConfig.HIT_COUNTER_HOST.TrimEnd('/')}/hit/tamblore/{Uri.EscapeDataString(name)}", static _ => { });
    }
}

/*
 * Rebuilds the list of the event card at the start, after each load of the remote configuration
 * and whenever the clock reaches another minute. Refresh puts running events first, adds catalogue
 * banners that can lead somewhere, and hands the list to the card, or hides the card if the list
 * is empty.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Fills the event card with the running events and the recommendations of the catalogue.</summary>
public sealed class LocalAdsBannerController : Component
{
    public LocalAdsBannerItemController adsBanner;

    private long shownMinute;

    private static long Minute => TimeUtil.GetNow().Ticks / TimeSpan.TicksPerMinute;

    protected override void OnStart()
    {
        Refresh();
        RemoteConfig.ins?.onRemoteConfigLoad.Add(Refresh);
    }

    protected override void OnUpdate()
    {
        if (Minute != shownMinute)
            Refresh();   // the menu was left open, and events have less time left
    }

    protected override void OnDestroy() => RemoteConfig.ins?.onRemoteConfigLoad.Remove(Refresh);

    /// <summary>
    /// The event id serves as Id, by which the card finds the banner being looked at after a
    /// refresh, and as screenId, which makes a click stay inside the game.
    /// </summary>
    private static CloudAdsBanner Announce(EventDataMaster running) => new LocalAdsBanner
    {
        Id = running.eventId,
        AdsId = "local",
        screenId = running.eventId,
        screenType = EventService.GetEventTypeKey(running.eventType),
        Content = TextTranslator.Translate(running.eventName),
        Description = running.End is { } end
            ? TextTranslator.Translate("Event ends in {0}", Format(TimeUtil.Between(TimeUtil.GetNow(), end))) : TextTranslator.Translate(running.eventDescription),
    };

    /// <summary>
    /// 36 hours give "1 d 12 h". Below one day, Hours holds the whole number of hours.
    /// </summary>
    private static string Format(TimeSpan time) => time.TotalDays >= 1
        ? TextTranslator.Translate("{0} d {1} h", (int)time.TotalDays, time.Hours) : TextTranslator.Translate("{0} h {1} min", time.Hours, time.Minutes);

    private void Refresh()
    {
        shownMinute = Minute;
        List<CloudAdsBanner> banners = [.. SongCatalogue.Current.RunningEvents.Select(Announce)];   // always, as this card is the way to an event
        if (GameConfig.LOCAL_ADS_BANNER_ENABLE != 0)
        {
            // Without a mode select menu, CanOpen yields null and only banners with a link remain.
            banners.AddRange(new CloudAdsBannerCollection { banners = SongCatalogue.Current.Data.localAdsBanners ?? [] }.All()
                .Where(static banner => banner is LocalAdsBanner && (banner.OpensLink || ModeSelectController.ins?.CanOpen(banner.screenType) == true)));
        }

        // Show reads an element of the list, so it must not get an empty one.
        if (banners.Count > 0)
            adsBanner.Show(banners);
        else
            adsBanner.SetActive(false);
    }
}

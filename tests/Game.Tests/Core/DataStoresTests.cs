/*
 * Exercises the stores reached through DataStores.Instance: typed values, the expiry of downloads,
 * songs kept per week, banner counters and the banner cache. FreshStores closes Preferences before
 * a test and forgets the stored data after it, so a test begins with nothing stored. The tests
 * write through a store and read back through the same one; one of them damages the stored text
 * directly in Preferences to see how reading copes.
 */
using Engine;
using Xunit;

namespace LanternBeat.Core;

public sealed class DataStoresTests : FreshStores
{
    private readonly DataStores stores = DataStores.Instance;

    [Fact]
    public void ValuesKeepTheirTypeAndOthersAreRefused()
    {
        // Stored as a long but read below with an int default, so both widths of whole number
        // share one stored kind.
        stores.IntroStore.SetValue("whole", 5L);
        stores.IntroStore.SetValue("broken", 2.5f);

        Assert.Equal((5, 2.5f, "none"), (stores.IntroStore.GetValue("whole", 0), stores.IntroStore.GetValue("broken", 0f), stores.IntroStore.GetValue("text", "none")));
        Assert.Equal("Unsupport type: Boolean", Assert.Throws<NotSupportedException>(() => stores.IntroStore.SetValue("flag", true)).Message);
        // The type of the default decides here: 0.0 is a double and is refused although "whole"
        // holds a value.
        Assert.Equal("Unsupport type: Double, Double", Assert.Throws<NotSupportedException>(() => stores.IntroStore.GetValue("whole", 0.0)).Message);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(11.9, false)]
    [InlineData(12.1, true)]
    [InlineData(-1, true)]   // from the future
    public void DownloadsGrowOld(double hoursAgo, bool expected)
    {
        const string Url = "https://content.example/songs?v=1";
        Assert.True(stores.AssetCacheStore.IsExpired(Url) && stores.ProfileStore.IsCachedSongDataExpired());
        var time = DateTime.UtcNow.AddHours(-hoursAgo);

        // Both stores get the same instant, one in UTC and one in local time. Mixing them up would
        // shift the age by the zone's offset and break the cases on either side of 12 hours.
        stores.AssetCacheStore.SetCacheTime(time, Url);
        stores.ProfileStore.SetCachedSongDataTime(time.ToLocalTime());

        Assert.Equal(expected, stores.AssetCacheStore.IsExpired(Url));
        Assert.Equal(expected, stores.ProfileStore.IsCachedSongDataExpired());
    }

    [Fact]
    public void PackedSongsAreNeverTooOld()
    {
        GameConfig.NUM_HOUR_EXPIRE_DOWNLOAD_DATA = -1;
        Assert.False(stores.ProfileStore.IsSongAssetExpired("s"));

        // Even an age of about zero lies above a limit of -1, so only a song without a stored time
        // stays fresh.
        stores.ProfileStore.SetSongAssetTime("s", DateTime.UtcNow);
        Assert.True(stores.ProfileStore.IsSongAssetExpired("s"));
    }

    [Fact]
    public void AchievementsRememberSongsOfAWeekForThemselves()
    {
        var store = stores.AchievementStore;

        store.AddNoMissedSong("a", "pond", "x");
        store.AddNoMissedSong("b", "pond", "x");
        store.AddNoMissedSong("a", "hill", "z");

        Assert.Equal(["x", "y"], store.AddNoMissedSong("a", "pond", "y"));
        Assert.Equal(["x", "y"], store.AddNoMissedSong("a", "pond", "x"));
        Assert.Equal(["x", "y"], store.AddNoMissedSong("a", "pond", ""));
        store.RemoveNoMissedSong("a", "pond", "x");
        Assert.Equal(["y"], store.GetNoMissedSongs("a", "pond"));
        Assert.Equal(["x"], store.GetNoMissedSongs("b", "pond"));
    }

    [Fact]
    public void BannerCountersStayUntilTheServerHasThem()
    {
        var store = stores.BannerCounterStore;
        store.CountBannerViews(["a", "a", "b"]);
        store.MarkBannerClicked("a");

        var sent = store.TakeBannerCounters();
        store.CountBannerViews(["a", "c"]);
        Assert.Equal(3, store.GetBannerCounters().bannerCounters.Length);

        // Removing subtracts what was sent: "a" had 3 views and 1 click, 2 views and the click
        // were sent, so 1 view is left. "b" has nothing left and disappears.
        store.RemoveBannerCounters(sent);
        Assert.Equal([("a", 0, 1), ("c", 0, 1)], store.GetBannerCounters().bannerCounters.Select(c => (c.bannerId, c.clicked, c.viewed)));

        store.CountBannerViews(Enumerable.Range(0, 150).Select(i => $"{i}"));
        Assert.Equal(100, store.GetBannerCounters().bannerCounters.Length);
        // The click on "a" was subtracted with the sent counters, yet the banner still counts as
        // clicked.
        Assert.True(store.IsBannerClicked("a"));

        Preferences.SetString("GetBannerCounters_key", "{broken");
        Assert.Empty(store.GetBannerCounters().bannerCounters);
    }

    [Fact]
    public void BannersAreFetchedOnceADay()
    {
        Assert.True(stores.BannerCounterStore.GetBannersCache().Expired && stores.BannerCounterStore.CanSubmitBannerEvents());

        stores.BannerCounterStore.SaveBannersCache(new() { banners = [new() { id = "a", text = "灯 & more" }] });
        stores.BannerCounterStore.SaveBannerEventSubmissionDate();

        var cached = stores.BannerCounterStore.GetBannersCache();
        Assert.Equal(("a", "灯 & more", false), (cached.banners[0].id, cached.banners[0].text, cached.Expired));
        Assert.False(stores.BannerCounterStore.CanSubmitBannerEvents());
    }
}

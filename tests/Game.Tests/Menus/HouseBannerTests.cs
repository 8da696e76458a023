/*
 * Follows banners from their JSON to the screen and on to where a click leads. The first tests
 * turn raw banners into typed ones and ask them for their decisions. The others call Begin to
 * start the services, supply banners through ServeBanners or the song data, and then enter a
 * scene, because its controllers pick up what is there by then. Views and clicks gather in the
 * local Store and are followed into the Banners table of the server.
 */
using System.Text;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

/// <summary>Banners of the server and of the catalogue, on the screens that show them.</summary>
public sealed class HouseBannerTests : OnlineWorld
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so these hold the values from before
    /// the test, for Dispose to put back.
    /// </summary>
    private readonly string version = Application.Version, package = Application.PackageId;

    public HouseBannerTests() => (Application.Version, Application.PackageId) = ("5.3.0", GameConfig.PACKAGE_ID);

    private static IBannerStorage Store => DataStores.Instance.BannerCounterStore;

    public override void Dispose()
    {
        (Application.Version, Application.PackageId) = (version, package);
        GameConfig.Restore(nameof(GameConfig.LOCAL_ADS_BANNER_ENABLE));
        base.Dispose();
    }

    [Fact]
    public void WhatIsWrittenBadlyIsTakenAsItStands()
    {
        var read = GameUtils.FromJson<CloudAdsBannerCollection>("""
            { "banners": [null, { "adsId": "promo", "id": "x" }, { "adsId": "support", "text": "C:\\users", "url": null, "id": null }, { "adsId": "local", "text": "a\\nb", "screenType": 8 }] }
            """, "test")!.All().ToList();

        Assert.Equal(["", "C:\\users", "a\nb"], read.Select(static b => b.Content));
        Assert.Equal(("", "", "character"), (read[0].Id, read[1].TargetPackageId, read[2].screenType));
    }

    [Fact]
    public void KnownBannersComeLast()
    {
        var all = new CloudAdsBannerCollection { banners = [.. "abc".Select(static id => new RawCloudAdsBanner { id = $"{id}", adsId = "support" })] };
        // A banner that was clicked moves behind the others, which keep their order.
        Store.MarkBannerClicked("b");
        Assert.Equal(["a", "c", "b"], all.BannersOfKind<SupportBanner>().Select(static b => b.Id));
    }

    /// <summary>
    /// Each row is compared with the installed 5.3.0. A missing part counts as zero, so 5.3 is not
    /// newer, and neither is a version that can't be read. A newer one still needs this game's
    /// package and the address of a web page.
    /// </summary>
    [Theory]
    [InlineData("5.3.1", "com.lanternbeat.game", "https://store.example/x", true)]
    [InlineData("5.4", "com.lanternbeat.game", "https://store.example/x", true)]
    [InlineData("5.3", "com.lanternbeat.game", "https://store.example/x", false)]
    [InlineData("5.2.9", "com.lanternbeat.game", "https://store.example/x", false)]
    [InlineData("soon", "com.lanternbeat.game", "https://store.example/x", false)]
    [InlineData("6.0.0", "com.other.game", "https://store.example/x", false)]
    [InlineData("6.0.0", "com.lanternbeat.game", "", false)]
    [InlineData("6.0.0", "com.lanternbeat.game", "file:///bin/sh", false)]
    public void OnlyWhoHasAnOlderVersionIsAskedToUpdate(string offered, string package, string url, bool expected)
    {
        var update = (ForceUpdateBanner)new RawCloudAdsBanner { adsId = "force-update", gameVersion = offered, gamePackageIds = [package], url = url }.ToBanner();
        Assert.Equal(expected, update.IsApplicable);
    }

    /// <summary>
    /// Songs win over a link to this game's own page, but not over a link to another game. An
    /// update opens the page of this game, since that is where it is found. A local banner follows
    /// its link only if it names no songs, and without an address there is nothing to open.
    /// </summary>
    [Theory]
    [InlineData("home-banner", "https://store.example/?id=com.lanternbeat.game", "night-shift", false)]
    [InlineData("home-banner", "https://store.example/?id=com.other.game", "night-shift", true)]
    [InlineData("force-update", "https://store.example/?id=com.lanternbeat.game", "", true)]
    [InlineData("local", "https://news.example/", "", true)]
    [InlineData("local", "https://news.example/", "night-shift", false)]
    [InlineData("local", "", "", false)]
    public void ABannerOpensItsLinkOrSomethingInsideTheGame(string place, string url, string songs, bool expected) =>
        Assert.Equal(expected, new RawCloudAdsBanner { adsId = place, url = url, screenId = songs }.ToBanner().OpensLink);

    /// <summary>The banners have pictures that can't be shown: one is missing, one isn't a picture, and one is on the player's own disk.</summary>
    [Fact]
    public void ABannerOfTheFirstScreenLeadsToItsSongs()
    {
        Serve("none.png", "no picture"u8.ToArray());
        Begin();
        ServeBanners("""
            { "id": "n", "adsId": "home-banner", "text": "Night", "url": "https://s.example/?id=com.lanternbeat.game", "screenId": "night-shift", "imageUrl": "none.png", "bgUrl": "file:///etc/hostname" },
            { "id": "m", "adsId": "home-banner", "text": "More", "imageUrl": "nowhere.png" }
            """);
        var band = EnterHome();
        Assert.Equal("Night", band.content.content);
        // The picture is hidden only once loading has failed, which takes a moment.
        Scene.WaitFor(() => !band.iconLoader!.Object.IsActive);
        Assert.False(band.backgroundLoader!.Object.IsActive);

        band.btnNext!.Click();
        // Paging to a banner is enough to mark it as clicked.
        Assert.Equal(("More", true), (band.content.content, Store.IsBannerClicked("m")));
        band.btnPrev!.Click();
        // Back on the first banner, whose link is the game's own page, so the click opens its
        // songs instead.
        band.Object.Find<Button>()!.Click();

        Scene.WaitFor(static () => ModeSelectController.ins is not null && Scenes.Root.Find<FreePlayController>() is { Object.ActiveInScene: true });
        Assert.Equal("night-shift", FreePlayTabState.Of(GameMode.FreePlay).tabId);
    }

    /// <summary>Some banners name no songs, others a pack that only a newer catalogue has.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("winter-ferry")]
    public void ABannerWithoutSongsLeavesTheListAsItWas(string songs)
    {
        Begin();
        ServeBanners($$"""{ "id": "n", "adsId": "home-banner", "text": "Play", "url": "https://s.example/?id=com.lanternbeat.game", "screenId": "{{songs}}" }""");
        EnterHome().Object.Find<Button>()!.Click();

        Scene.WaitFor(static () => ModeSelectController.ins is not null && Scenes.Root.Find<FreePlayController>() is { Object.ActiveInScene: true });
        // Neither a missing name nor an unknown pack may leave the player with a filter that shows
        // no songs.
        Assert.Equal((ListSongController.ALL_SONGS, ""), (FreePlayTabState.Of(GameMode.FreePlay).tab, FreePlayTabState.Of(GameMode.FreePlay).tabId));
    }

    [Fact]
    public void CountersAreSentOnceADayAndOnlyLeaveWhenTheServerHasThem()
    {
        Begin();
        ServeBanners("""{ "id": "n", "adsId": "home-banner", "text": "Night" }""");
        // Five views and two clicks are already in the table. RETURNING gives Read a row to hand
        // back.
        Read("INSERT INTO Banners VALUES ('old', 5, 2) RETURNING id");   // of other players
        Store.CountBannerViews(["old"]);
        Store.CountBannerViews(["old"]);
        Store.MarkBannerClicked("old");
        EnterHome();
        Scene.WaitFor(static () => !Store.CanSubmitBannerEvents());
        // The counts that were sent have left the store. The view of "n" came with this visit and
        // stays behind, as nothing more may be submitted now.
        Assert.Equal(["n"], Store.GetBannerCounters().bannerCounters.Select(static c => c.bannerId));
        // The server adds to what it has: 5 + 2 views and 2 + 1 clicks.
        Assert.Equal("old seen 7 clicked 3", Read("SELECT id || ' seen ' || viewed || ' clicked ' || clicked FROM Banners"));
    }

    [Fact]
    public void AnUpdateLeavesTheProgressWhereItIs()
    {
        Begin();
        ServeBanners("""
            { "id": "u", "adsId": "force-update", "text": "New!", "url": "none", "gameVersion": "9.0", "gamePackageIds": ["com.lanternbeat.game"] },
            { "id": "v", "adsId": "force-update", "text": "Newer!", "url": "https://s.example/", "gameVersion": "9.0", "gamePackageIds": ["com.lanternbeat.game"] },
            { "id": "f", "adsId": "home-fullscreen", "text": "Hello" }
            """);
        Preferences.SetInt("PlayerCoin", 77);
        EnterHome(waitsForBand: false);
        var update = Scenes.Root.Find<ForceUpdateCloudBannerItemController>()!;
        Scene.WaitFor(() => update.Object.IsActive);
        // The first update has no web address and so doesn't apply, which leaves the second.
        Assert.Equal("Newer!", update.content.content);
        // The greeting gives way to the update.
        Assert.False(Scenes.Root.Find<FullscreenAdsBannerItemController>()!.Object.IsActive);

        // Home has made requests of its own, so only those after this point are counted.
        int before = Server.Requests;
        update.OnClick();
        Scene.WaitFor(() => Server.Requests >= before + 2);
        Scene.Run(0.5f);
        Assert.Equal(77, Preferences.GetInt("PlayerCoin"));
        // The click reaches the table a little later. It is the only row, so the other banners
        // have sent nothing.
        Scene.WaitFor(() => Read("SELECT COUNT(*) FROM Banners") == "1");
        Assert.Equal("v seen 0 clicked 1", Read("SELECT id || ' seen ' || viewed || ' clicked ' || clicked FROM Banners"));
    }

    /// <summary>The current event comes first. Banners that lead to something that doesn't exist are left out.</summary>
    [Fact]
    public void TheEventCardLeadsToWhatItNames()
    {
        // Set before Begin, which carries the host over.
        GameConfig.CONTENT_HOST = "";
        Begin();
        LevelController.ins.songData!.localAdsBanners =
        [
            new() { adsId = "local", id = "w", text = "Wrong", screenName = "../Home" },
            new() { adsId = "local", id = "s", text = "Songs", screenName = "FreePlay", screenId = "night-shift" },
            new() { adsId = "local", id = "r", text = "Rising", screenName = "StoryModeNoteUp" },
        ];
        Scene.Enter(SceneController.SCENE_MODE_SELECT);
        Scene.Run(0.2f);
        var card = Scenes.Root.Find<LocalAdsBannerItemController>()!;
        Assert.Equal("Paper Boat Week", card.content.content);

        // Going back from the first card wraps round to the last. The order is the event, Songs,
        // Rising.
        card.btnPrev!.Click();
        Assert.Equal("Rising", card.content.content);
        card.OnClick();   // still locked
        Assert.True(Scenes.Root.Find<SomethingWentWrong>()!.Object.IsActive);

        // One further back is Songs, which opens the free play list on its pack.
        card.btnPrev.Click();
        card.OnClick();
        Scene.Run(0.2f);
        Assert.True(Scenes.Root.Find<FreePlayController>()!.Object.ActiveInScene);
        Assert.Equal("night-shift", FreePlayTabState.Of(GameMode.FreePlay).tabId);
    }

    [Fact]
    public void AnEventIsAnnouncedEvenIfRecommendationsAreSwitchedOff()
    {
        GameConfig.CONTENT_HOST = "";
        Begin();
        LevelController.ins.songData!.localAdsBanners = [new() { adsId = "local", id = "s", text = "Songs", screenName = "FreePlay" }];
        // This takes away the recommendation from the song data but not the event. With a single
        // card there is nothing to page to, so the button is hidden.
        GameConfig.LOCAL_ADS_BANNER_ENABLE = 0;
        Scene.Enter(SceneController.SCENE_MODE_SELECT);
        Scene.Run(0.2f);

        var card = Scenes.Root.Find<LocalAdsBannerItemController>()!;
        Assert.Equal((true, "Paper Boat Week", false), (card.Object.IsActive, card.content.content, card.btnNext!.Object.IsActive));
    }

    /// <summary>
    /// Takes the banners as JSON objects with commas between them, without the brackets around the
    /// list.
    /// </summary>
    private void ServeBanners(string banners) => Serve("banners.json", Encoding.UTF8.GetBytes($$"""{ "banners": [{{banners}}] }"""));

    private static void Begin()
    {
        // The address of the content is kept across CreateServices, so that the one the test has
        // set stays in force.
        string host = GameConfig.CONTENT_HOST;
        Startup.CreateServices();
        GameConfig.CONTENT_HOST = host;
    }

    private CloudAdsBannerItemController EnterHome(bool waitsForBand = true)
    {
        Scene.Enter(SceneController.SCENE_HOME);
        var band = Scenes.Root.Find<CloudAdsBannerItemController>()!;
        // With waitsForBand false this ends at once, for tests that serve no banner for the band.
        // The band that is returned may then be inactive.
        Scene.WaitFor(() => band.Object.IsActive || !waitsForBand);
        return band;
    }
}

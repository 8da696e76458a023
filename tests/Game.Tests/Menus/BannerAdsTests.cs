using System.Text;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using Xunit;

namespace LanternBeat.Menus;

/// <summary>Banners whose content comes from the configuration.</summary>
public sealed class BannerAdsTests : OnlineWorld
{
    public BannerAdsTests()
    {
        string host = GameConfig.CONTENT_HOST;
        Startup.CreateServices();
        (GameConfig.CONTENT_HOST, GameConfig.USE_CONFIGURED_ADS_BANNER, GameConfig.IS_USE_BACKUP_SERVER) = (host, 1, 1);
    }

    public override void Dispose()
    {
        (GameConfig.USE_CONFIGURED_ADS_BANNER, GameConfig.IS_USE_BACKUP_SERVER) = (0, 0);
        base.Dispose();
    }

    /// <summary>A banner of the game itself comes first, then one of the week, in upper or lower case, then one for everybody.</summary>
    [Theory]
    [InlineData("home-banner", "all")]
    [InlineData("result-ANN", "ann")]
    [InlineData("result-bob", "")]
    public void APlaceFindsItsBanner(string id, string expected)
    {
        Serve("ads_master.json", """
            { "list": [null, { "gameId": null, "week": "x" }, { "gameId": "Android", "adsId": "home-banner", "text": "all", "url": "https://s.example/" },
              { "gameId": "other", "adsId": "home-banner", "text": "other" }, { "gameId": "my.Android", "week": "Ann", "text": "ann" }] }
            """u8.ToArray());
        var band = Scene.Add("Menus/Banners/Band");
        var place = band.Need<CloudAdsBannerItemController>();
        Scene.Add<BannerAds>(b => (b.id, b.place) = (id, place));

        Scene.WaitFor(static () => BannerAds.listBanner is not null);
        Scene.Run(0.1f);

        Assert.Equal(expected, place.content.content);
        Assert.Equal(["Ann"], BannerAds.listWeekBanner.Select(static b => b.week));
    }

    /// <summary>A week that only a newer version has is announced with the page of this game. No browser opens here, since the address is no web page.</summary>
    [Fact]
    public void AnAnnouncedWeekLeadsToThePageOfTheGameAndNotToItsSongs()
    {
        var place = Scene.Add("Menus/Banners/Band").Need<CloudAdsBannerItemController>();
        Scene.Add<BannerAds>(b => b.place = place).SetData(new() { week = "Ann", text = "Soon", url = $"store://page?id={Application.PackageId}" });

        place.OnClick();
        Scene.Run(0.5f);

        Assert.Null(ModeSelectController.ins);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("No have function")]
    [InlineData("""{ "list": """)]
    [InlineData(null)]
    public void WhoeverAsksIsAlwaysAnswered(string? answer)
    {
        if (answer is not null)
            Serve("ads_master.json", Encoding.UTF8.GetBytes(answer));
        bool isAnswered = false;
        GSHelper.RQGetAdsData("g", "a", list => isAnswered = list is null);
        Scene.WaitFor(() => isAnswered);
    }
}

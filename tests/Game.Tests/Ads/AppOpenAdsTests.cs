/*
 * Checks when the ad at the opening of the app may appear, with a FakeNetwork instead of a real
 * one. The constructor puts the fake into the static AdsManager.Network before it first touches
 * AdsManager.ins, and Dispose sets a new FestivalAds, because that property outlives the test.
 * Both tests set the number of starts and the offer first, then load, then show.
 */
using Engine;
using Xunit;

namespace LanternBeat.Ads;

public sealed class AppOpenAdsTests : IDisposable
{
    private readonly TestScene scene = new(Assets.Folder);
    private readonly FakeNetwork network = new();

    public AppOpenAdsTests()
    {
        Preferences.Close();
        AdsManager.Network = network;
        _ = AdsManager.ins;
    }

    public void Dispose() => AdsManager.Network = new FestivalAds();

    /// <summary>Callers get their answer at once, even if there is no ad.</summary>
    [Theory]
    [InlineData(4, true, false)]
    [InlineData(5, true, true)]
    [InlineData(5, false, false)]
    public void TheyComeFromTheFifthStartOn(int starts, bool isOffered, bool expected)
    {
        Preferences.SetInt("number_time_play_game", starts);
        network.Offered = isOffered ? [AdKind.AppOpen] : [];
        // Starts as null, so a callback that never came fails the comparison even where false is
        // expected.
        bool? isHere = null;

        AppOpenAdsManager.Instance.AppOpen_LoadAds(found => isHere = found);
        AppOpenAdsManager.Instance.AppOpen_ShowAdIfAvailable(checkGap: false);

        Assert.Equal(expected, isHere);
        Assert.Equal(expected, AppOpenAdsManager.Instance.isShowingAd);
    }

    [Fact]
    public void OnesOwnReturnToTheGameWaitsForAGap()
    {
        Preferences.SetInt("number_time_play_game", 9);
        network.Offered = [AdKind.AppOpen];
        var ads = AppOpenAdsManager.Instance;
        ads.AppOpen_LoadAds();
        ads.AppOpen_ShowAdIfAvailable(checkGap: false);
        network.Say(AdEvent.Closed);   // and the next one is fetched

        // The gap ends between 9 and 11 seconds after the close: numShown is still 1 here and 2
        // after two more seconds.
        scene.Run(9);
        ads.AppOpen_ShowAdIfAvailable(checkGap: true);
        Assert.Equal((1, false), (ads.numShown, ads.isShowingAd));

        scene.Run(2);
        ads.AppOpen_ShowAdIfAvailable(checkGap: true);
        network.Say(AdEvent.FailedToShow);
        Assert.Equal((2, false), (ads.numShown, ads.isShowingAd));
    }
}

/*
 * Runs the game's own clients against a test server and checks what the player's side makes of the
 * answers. Requests go wherever GameConfig.CONTENT_HOST points, so the tests cut the server off or
 * make it answer badly by changing that one shared value. Ask turns the two callbacks of a request
 * into a value, with null for a failure. The banner tests look at the counter store as well,
 * because views leave it with a request and have to come back if that fails.
 */
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Online;

/// <summary>Requests to a healthy server, and to faulty ones.</summary>
public sealed class ClientTests : OnlineWorld
{
    private static SupporterClient Support => ApplicationClient.Instance.SupporterClient;

    [Fact]
    public void TheServerKnowsTheAddressOfThisInstallationOnly()
    {
        Assert.True(Ask<FollowUsResponse>((ok, no) => Support.FollowUs(new() { email = "ann@example.org" }, ok, no))!.success);
        Assert.Equal("ann@example.org", Ask<GetUserInformationResponse>(Support.GetUserInformation)!.email);

        // The server stays the same and only the stored data of this computer goes, so the address
        // given above must no longer be found.
        ChangeComputer();
        Assert.Equal("", Ask<GetUserInformationResponse>(Support.GetUserInformation)!.email);
    }

    [Theory]
    [InlineData("slow", true)]
    [InlineData("cut", false)]
    [InlineData("damaged", false)]
    [InlineData("empty", false)]
    [InlineData("unknown", false)]
    public void OnlyAWholeAnswerIsASuccess(string trouble, bool expected)
    {
        MakeTrouble(trouble);
        var sent = new SendFeedbackRequest { feedback = new() { Content = "Hello", Type = FeedbackType.Bug } };

        // A failed request gives null, which the comparison with true turns into false, just like
        // an answer without success.
        Assert.Equal(expected, Ask<SendFeedbackResponse>((ok, no) => Support.SendFeedback(sent, ok, no))?.success == true);
        Assert.Equal(expected, Ask<GetUserInformationResponse>(Support.GetUserInformation) is not null);
    }

    [Fact]
    public void WithoutAServerRequestsFailAtOnce()
    {
        GameConfig.CONTENT_HOST = "";
        bool isFailed = false;
        // The flag is read without running the scene in between, so the failure has to be reported
        // during the call itself.
        Support.GetUserInformation(static _ => { }, () => isFailed = true);
        Assert.True(isFailed);
    }

    [Fact]
    public void BannerCountersLeaveOnlyWhenTheServerHasThem()
    {
        Serve("banners.json", """{ "banners": [{ "id": "b" }], "savedDate": "01/01/2001 00:00" }"""u8.ToArray());
        var store = DataStores.Instance.BannerCounterStore;
        store.CountBannerViews(["b"]);

        string host = GameConfig.CONTENT_HOST;
        GameConfig.CONTENT_HOST = "";
        // The counters are taken out of the store for this request. As it can't be sent, the view
        // must be back afterwards, or it would be lost.
        Submit();
        Assert.Equal(1, store.GetBannerCounters().bannerCounters.Single().viewed);

        GameConfig.CONTENT_HOST = host;
        Submit();
        Scene.WaitFor(() => store.GetBannerCounters().bannerCounters.Length == 0);
        // The served savedDate lies in 2001, yet a collection that has just been fetched must not
        // count as expired.
        var banners = Ask<CloudAdsBannerCollection>(ApplicationClient.Instance.AdsBannerClient.GetBanners)!;
        Assert.Equal(("b", false), (banners.banners.Single().id, banners.Expired));

        void Submit() => ApplicationClient.Instance.AdsBannerClient.SubmitEvents(new() { bannerCounters = store.TakeBannerCounters() });
    }

    [Fact]
    public void ASlowServerCountsNoBannerTwice()
    {
        var store = DataStores.Instance.BannerCounterStore;
        store.CountBannerViews(["b"]);
        MakeTrouble("slow");

        // The second round follows while the slow answer is still awaited. It must find nothing
        // left to send, hence one request for two screens.
        for (int screens = 0; screens < 2; screens++)
            ApplicationClient.Instance.AdsBannerClient.SubmitEvents(new() { bannerCounters = store.TakeBannerCounters() });
        Scene.WaitFor(() => store.GetBannerCounters().bannerCounters.Length == 0);

        Assert.Equal(1, Server.Requests);
    }
}

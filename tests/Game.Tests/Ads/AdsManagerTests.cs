/*
 * Checks how the ads manager answers its callers, spaces out ads and handles the banner. A fake
 * network offers the chosen kinds of ad and reports events when a test tells it to, and Watch and
 * Ask write each answer to a shared list. Network must be set before the manager is first used,
 * because that is when it picks one. Networks and settings are static, so tests put back what they
 * change.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Ads;

public sealed class AdsManagerTests : IDisposable
{
    private readonly TestScene scene = new(Assets.Folder);
    private readonly FakeNetwork network = new();
    private readonly List<string> told = [];

    public AdsManagerTests()
    {
        Preferences.Close();
        AdsManager.Network = network;
    }

    public void Dispose()
    {
        // Both networks and the inset outlive the test, so the next one would find the fake and
        // the banner's room.
        AdsManager.Network = AdsManager.Mediation = new FestivalAds();
        Screen.BottomInset = 0;
    }

    [Fact]
    public void WhoWatchesToTheEndIsRewardedOnce()
    {
        network.Offered = [AdKind.Rewarded];
        Watch();
        network.Say(AdEvent.Rewarded);
        network.Say(AdEvent.Closed);

        Watch();
        network.Say(AdEvent.Closed);

        Watch();
        network.Say(AdEvent.FailedToShow);

        // The reward alone answers "success", and the close after it adds nothing. A close without
        // a reward and a failure both count as "skip".
        Assert.Equal(["success", "skip", "skip"], told);
        Assert.Equal(1 + 3, network.Requests);   // the first, and one after each
        Assert.False(AdsManager.ins.isShowingRewardAds);
    }

    [Fact]
    public void WithNothingToShowTheCallerIsToldAtOnce()
    {
        Watch();
        AdsManager.ins.ShowRewardedInterstitialAd(null, () => told.Add("no interstitial"), null);
        // Long enough that the distance between ads can't be the reason for the refusal below.
        scene.Run(100);
        Ask(isMain: true);

        Assert.Equal(["fail", "no interstitial", "shown False"], told);
        Assert.False(AdsManager.ins.IsBannerDisplayed());
    }

    /// <summary>New players see none. While a song is downloaded, there is one only if the operator wants it.</summary>
    [Theory]
    [InlineData("puddle-frog", 1, 1, false)]
    [InlineData("puddle-frog", 2, 0, true)]
    [InlineData("ferry-folk_goldfish", 2, 1, true)]
    [InlineData("ferry-folk_goldfish", 2, 0, false)]
    public void AnAdMayComeBetweenAMenuAndASong(string song, int starts, int besideDownloads, bool hasAd)
    {
        GameConfig.IS_SHOW_ADS_WHEN_DOWNLOAD_SONG = besideDownloads;
        network.Offered = [AdKind.Interstitial];
        scene.Add<LevelController>();
        SongCatalogue.Current.Find(song)!.ClearCachedAsset();   // another test may have downloaded it
        scene.Add<SceneController>();
        // Waits out the distance between ads, so that only the song, the number of starts and the
        // setting decide.
        scene.Run(GameConfig.TIME_BETWEEN_TWO_ADS_VIDEO_2 + 1);
        PlayerProgressStore.SetNumberTimePlayGame(starts);
        _ = AdsManager.Instance;
        scene.Step();

        PlayGate.Start(new PlaySetup(song));
        scene.Run(0.3f);
        // Set back before the assertion, so that a failure doesn't leak the setting into other
        // tests.
        GameConfig.IS_SHOW_ADS_WHEN_DOWNLOAD_SONG = 1;

        Assert.Equal(hasAd, AdsManager.ins.isShowingFullVideoAds);
    }

    [Fact]
    public void ASongThatIsWithdrawnDuringTheAdBeforeItIsNotReplacedByAnother()
    {
        // Used as preparation: it leaves an interstitial on screen with puddle-frog waiting behind
        // it.
        AnAdMayComeBetweenAMenuAndASong("puddle-frog", 2, 1, hasAd: true);
        // The new list lacks the waiting song, so after the ad a popup must come instead of
        // goldfish.
        LevelController.ins.PrepareListSong(new SongData { listSong = [new() { id = "goldfish" }] });

        network.Say(AdEvent.Closed);
        scene.Run(0.3f);

        Assert.True(CommonPopup.ins.IsShown);
    }

    /// <summary>The answers to the player if the ad fails, and if it is only closed.</summary>
    [Theory]
    [InlineData(AdKind.Interstitial, "skip", "success")]
    [InlineData(AdKind.RewardedInterstitial, "fail", "skip")]
    public void AnotherAdCanStandInForARewardedOne(AdKind kind, string failed, string closed)
    {
        network.Offered = [kind];
        Watch();
        Assert.NotNull(Scenes.Find<AlphaLoading>());
        network.Say(AdEvent.FailedToShow);
        Watch();
        network.Say(AdEvent.Closed);

        // A plain interstitial never reports a reward, so closing it is enough for "success". A
        // rewarded one that is closed without its reward gives "skip".
        Assert.Equal([failed, closed], told);
    }

    [Fact]
    public void AnAdThatIsOverAtOnceLeavesNothingBehind()
    {
        (network.Offered, network.SaysAtOnce) = ([AdKind.Interstitial], AdEvent.Closed);
        _ = AdsManager.ins;
        scene.Run(6);

        Ask(isMain: true);
        scene.Run(1);

        // The network reports the close while it is still being asked to show, yet the caller
        // hears "shown" first.
        Assert.Equal(["shown True", "closed"], told);
        Assert.False(AdsManager.ins.isShowingFullVideoAds);
        Assert.Null(Scenes.Find<AlphaLoading>());
    }

    /// <summary>Seconds since the start, whether the short or the long distance between two ads counts, and whether an ad is shown.</summary>
    [Theory]
    [InlineData(4, true, false)]
    [InlineData(6, true, true)]
    [InlineData(50, false, false)]
    [InlineData(61, false, true)]
    public void FullScreenAdsKeepTheirDistance(float seconds, bool isMain, bool shows)
    {
        network.Offered = [AdKind.Interstitial];
        _ = AdsManager.ins;
        scene.Run(seconds);

        Ask(isMain);
        network.Say(AdEvent.Closed);
        network.Say(AdEvent.Closed);   // some ad networks report it twice
        Ask(isMain);

        // The short distance ends between 4 and 6 s, the long one between 50 and 61 s. The second
        // request follows at once and is refused, as the distance counts anew from the ad just
        // shown. The repeated close is not passed on.
        Assert.Equal(shows ? ["shown True", "closed", "shown False"] : ["shown False", "shown False"], told);
    }

    [Fact]
    public void WhatOtherThreadsSayWaitsForTheNextFrame()
    {
        network.Offered = [AdKind.Rewarded];
        Watch();

        var speaker = new Thread(() => network.Say(AdEvent.Rewarded));
        speaker.Start();
        // After the join the event has surely been reported, so the empty list shows that it is
        // held back until the next step.
        speaker.Join();
        Assert.Empty(told);
        scene.Step();

        Assert.Equal(["success"], told);
    }

    [Theory]
    [InlineData(false, "success")]
    [InlineData(true, "skip")]
    public void TheFestivalRewardsWhoStays(bool leaves, string expected)
    {
        AdsManager.Network = new FestivalAds();
        // The film has to run on real time, or it would never end with the scale at 0.
        Time.SetScale("pause", 0);   // as from a paused play
        Watch();
        scene.Run(3);
        Assert.Empty(told);

        if (leaves)
            scene.Strike(Key.Escape);
        scene.Run(5);

        Assert.Equal([expected], told);
        Assert.Null(Scenes.Find<RewardCard>());
    }

    [Fact]
    public void OfTwoThatArePressedAtOnceOneHasAFilm()
    {
        network.Offered = [AdKind.Rewarded];
        Watch();
        Watch();
        RewardFilm.Watch(() => told.Add("second"), () => told.Add("missed"));
        Ask(isMain: true);
        network.Say(AdEvent.Rewarded);
        network.Say(AdEvent.Closed);

        // The later callers are refused at once, while the first one keeps its film and is
        // answered last.
        Assert.Equal(["skip", "missed", "shown False", "success"], told);
    }

    [Theory]
    [InlineData(AdKind.Rewarded, "skip")]
    [InlineData(AdKind.Interstitial, "skip")]
    public void NobodyWaitsForANetworkThatSaysNothing(AdKind kind, string expected)
    {
        network.Offered = [kind];
        Watch();
        // By 11 s the manager has given up and answered, so the reward that follows must not add a
        // second answer.
        scene.Run(11);
        network.Say(AdEvent.Rewarded);   // too late

        Assert.Equal([expected], told);
        Assert.Null(Scenes.Find<AlphaLoading>());
        Assert.False(AdsManager.ins.IsBusy);
    }

    [Theory]
    [InlineData(0, "usual")]
    [InlineData(1, "mediation")]
    public void TheConfigurationChoosesTheNetwork(int isMediated, string expected)
    {
        (GameConfig.IS_FORCE_SHOW_MEDIATION_ADS, GameConfig.MEDIATION_ADS_ID) = (isMediated, "mediation");
        AdsManager.Mediation = new FakeNetwork();
        // The first access makes the choice. The settings are reset right after it, and the chosen
        // network must stay in use.
        _ = AdsManager.ins;
        (GameConfig.IS_FORCE_SHOW_MEDIATION_ADS, GameConfig.MEDIATION_ADS_ID) = (0, "");

        var asked = AdsManager.InUse;
        Assert.Same(expected == "usual" ? network : AdsManager.Mediation, asked);
        Assert.Equal(expected == "usual" ? "" : expected, ((FakeNetwork)asked).Key);
    }

    /// <summary>The banner appears by itself, makes room for a video ad, and comes back.</summary>
    [Fact]
    public void MenusMakeRoomForABanner()
    {
        network.Offered = [AdKind.Banner, AdKind.Rewarded];
        _ = AdsManager.ins;
        scene.Step();
        Assert.Equal((AdKind.Banner, 100), (network.Shown, Screen.BottomInset));
        Assert.Equal(100, Screen.SafeInsets.W);

        Watch();
        scene.Step();
        Assert.Equal((null, 0), (network.Shown, Screen.BottomInset));
        network.Say(AdEvent.Rewarded);
        scene.Step();
        // The banner is back after the reward, without waiting for the ad to be closed.
        Assert.Equal((AdKind.Banner, 100), (network.Shown, Screen.BottomInset));

        AdsManager.ins.RemoveAdsSuccess();
        // Once ads have been removed, even a direct request shows no banner.
        AdsManager.ins.showBannerView(checkPlayScene: false);
        Assert.False(AdsManager.ins.IsBannerDisplayed());
    }

    [Fact]
    public void ABannerIsAsLoudAsTheGameAlsoWhenThatChanges()
    {
        network.Offered = [AdKind.Banner];
        _ = AdsManager.ins;
        scene.Step();
        Assert.Equal((AdKind.Banner, GameConfig.MAIN_AD_NETWORK_ADS_VOLUME), (network.Shown, network.Volume));

        Settings.VolumeLevel = 4;
        scene.Step();
        Assert.Equal(0.4f * GameConfig.MAIN_AD_NETWORK_ADS_VOLUME, network.Volume, 0.001f);
        Settings.VolumeLevel = 0;
        scene.Step();
        Settings.VolumeLevel = 10;
        // The volume is handed on once per frame: level 10 was set without a step after it, so the
        // network still has 0.
        Assert.Equal((AdKind.Banner, 0), (network.Shown, network.Volume));
    }

    private void Watch()
    {
        scene.Step();
        AdsManager.ins.ShowRewardedAd(() => told.Add("success"), () => told.Add("fail"), () => told.Add("skip"), isHideLoading: true);
    }

    /// <summary>
    /// With isMain the short distance between ads counts, otherwise the long one.
    /// </summary>
    private void Ask(bool isMain) => AdsManager.ins.ShowAdsAndLoading(isMain, shown => told.Add($"shown {shown}"), () => told.Add("closed"));
}

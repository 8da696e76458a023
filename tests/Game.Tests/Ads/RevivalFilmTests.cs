/*
 * Loses a play and follows the offer to go on after an ad, through to the resumed play or the
 * result screen. The network has to be in place before the TestPlay is made, and Dispose replaces
 * it because it is static. The tests drive the game by draining the health bar, then step until
 * the game-over screen is active; the fake network decides how the ad ends.
 */
using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Progression;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Ads;

public sealed class RevivalFilmTests : IDisposable
{
    public void Dispose() => AdsManager.Network = new FestivalAds();

    /// <summary>However the ad ends, the game goes on: in the play, at the result, or at the offer.</summary>
    [Theory]
    [InlineData(AdEvent.Rewarded)]
    [InlineData(AdEvent.Closed)]
    [InlineData(AdEvent.FailedToShow)]
    [InlineData(null)]   // there is no ad
    public void ALostPlayGoesOnAsTheFilmEnds(AdEvent? end)
    {
        var network = new FakeNetwork { Offered = end is null ? [] : [AdKind.Rewarded] };
        AdsManager.Network = network;
        var play = new TestPlay("goldfish");
        var ui = play.Controller.gameUI;
        play.Until(() => play.Music.HeardTime > 3, 20);
        play.Controller.healthBar.Decrease(9999);
        play.Until(() => ui.gGameOver!.Object.IsActive, 60);
        ui.gGameOver!.OnClickNextBtn();
        var offer = ui.gReplayScreen!.Find<ReplayGame>()!;
        offer.ShowAdsRewardToRevival();
        if (end is { } what)
        {
            // The ad is still open here, so a second press must leave the state at GAME_OVER until
            // the network reports an end.
            offer.ShowAdsRewardToRevival();   // pressed twice
            Assert.Equal(GameState.GAME_OVER, play.Controller.gameState);
            network.Say(what);
        }

        if (end == AdEvent.Rewarded)
        {
            play.Until(play.Controller.isPlaying, 10);
            return;
        }

        // Without an ad the player gets a popup and stays at the offer, so the test has to skip
        // it. Closed and FailedToShow must reach the lost result by themselves.
        if (end is null)
        {
            Assert.True(CommonPopup.ins.IsShown);
            offer.Skip();
        }

        Assert.Equal(PlayOutcome.LOSE, DataTransaction.Instance.gameResult);
        play.Load(static () => Scenes.ActiveName == SceneController.SCENE_GAME_RESULT, 1 / 60f);
    }

    /// <summary>Plays have none, also those that began in another shape of the window.</summary>
    [Fact]
    public void ALostPlayHasNoBannerThoughTheWindowWasTurned()
    {
        var network = new FakeNetwork { Offered = [AdKind.Banner] };
        AdsManager.Network = network;
        var play = new TestPlay("goldfish");
        play.Scene.Resize(1920, 1080);
        play.Controller.healthBar.Decrease(9999);
        play.Until(() => play.Controller.gameUI.gGameOver!.Object.IsActive, 60);

        Assert.Null(network.Shown);
    }
}

/*
 * Checks two ways in which ads touch the game: the popup after a followed banner, and an offer
 * that closes by itself and reports that it was skipped. Time away from the game is set through
 * the debug clock instead of being waited for. Debug mode and the ad network are static, so
 * Dispose sets them again for the tests that follow.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Progression;

public sealed class AdRewardTests : IDisposable
{
    public void Dispose()
    {
        PlayerProgressStore.IsDebugMode = false;
        AdsManager.Network = new FestivalAds();
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void WhoFollowsABannerLongEnoughFindsALuckyStar(int seconds, bool isEarned)
    {
        var play = new TestPlay("puddle-frog");
        PlayerProgressStore.SetNumberTimePlayGame(GameConfig.NUMBER_TIME_PLAY_GAME_TO_SHOW_BANNER_REWARD);
        PlayerProgressStore.IsDebugMode = true;
        AdBannerRewardController.Instance.SetTimeClickBanner();
        // The half second keeps both cases off the limit: 9.5 seconds are too few, 10.5 are
        // enough.
        TimeUtil.SetDebugTime(PlayerProgressStore.GetLastTimeOutGame()!.Value.AddSeconds(seconds + 0.5));
        AdBannerRewardController.Instance.CheckAndShowPopupAfterClickBanner();
        play.Scene.Run(1);
        // The popup appears and the game pauses in both cases; only the text tells whether the
        // star was earned.
        Assert.Equal((GameState.PAUSE, true, isEarned), (play.Controller.gameState, CommonPopup.ins.IsShown, CommonPopup.ins.messageText.Written.Contains("lucky star", StringComparison.Ordinal)));

        CommonPopup.ins.OnClickButton1();
        play.Until(play.Controller.isPlaying, 10);
        Assert.Equal(isEarned, Scenes.Root.Find<LuckyStarBoostItem>() is not null);
    }

    [Fact]
    public void WithoutAFilmTheOfferEndsAtOnce()
    {
        AdsManager.Network = new FakeNetwork();
        var scene = new TestScene(("Offer.xml", "<object><RewardFullAutoShow txtCountDown=\"#Count\"/><object name=\"Count\"><Text/><TimeCountDown/></object></object>"));
        int skipped = 0;
        // Cloned inactive so that the listener is in place before the offer wakes up and can skip.
        var offer = Resources.Load<SceneObject>("Offer")!.Clone(active: false);
        offer.Need<RewardFullAutoShow>().onSkip.Add(() => skipped++);
        offer.SetParent(scene.Root);
        offer.SetActive(true);
        scene.Run(4);

        Assert.Equal((1, false), (skipped, offer.IsActive));
    }
}

/*
 * Takes a lost play from the game over screen to either a revival or the way out.
 * ShowGameOverScreen opens the panel, whose button leads to the controller's revival check. From
 * the offer, an ad reports back through one of three callbacks: rewarded revives, unavailable
 * explains, skipped ends the play. Replay and home both go through Leave, which lets just one of
 * them run.
 */
using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Game over, and the offer to continue.
public partial class GameUI
{
    /// <summary>Offers to continue, for free or after an ad.</summary>
    public SceneObject? gReplayScreen;

    public GameOverController? gGameOver;

    private bool isLeaving;

    /// <param name="custom">The stage's own game over animation; null for the usual one.</param>
    public virtual void ShowGameOverScreen(Animator? custom)
    {
        // Without a panel there is no button to press, so the revival check runs at once.
        if (gGameOver is null)
        {
            Play.CheckAndShowRevivalPopup();
            return;
        }

        if (custom is not null)
        {
            gGameOver.animator = custom;
            (custom.Object.Layer, custom.Object.Order) = (Layers.Effects, AboveNotes);   // stages lie below the notes
            custom.SetActive(true);
        }
        else if (Play.mapData?.myPlayer is { } singer)
        {
            // Set before the panel is activated, since its OnEnable starts the routine that moves
            // the singer from this place into the spotlight.
            gGameOver.charPosStart = singer.Object.Position;
        }

        Close(gReplayScreen);
        HideAll();
        gGameOver.SetActive(true);
    }

    public virtual void ShowReplayScreen() => gReplayScreen?.SetActive(true);

    /// <summary>Shows an ad, after which the play continues. A remote value says which kind is preferred.</summary>
    public void ShowAdsRewardToRevival()
    {
        var ads = AdsManager.Instance;
        if (ads.IsBusy)
            return;
        // The rewarded interstitial needs both type 0 and a loaded ad; type 0 without one falls
        // through to the ordinary rewarded ad.
        if (GameConfig.REPLAY_DIALOG_TYPE == 0 && ads.IsRewardedInterstitialAdReady())
            ads.ShowRewardedInterstitialAd(OnRevivalAdRewarded, OnRevivalAdUnavailable, OnRevivalAdSkipped);
        else
            ads.ShowRewardedAd(OnRevivalAdRewarded, OnRevivalAdUnavailable, OnRevivalAdSkipped, isHideLoading: true);
    }

    public void OnRevivalAdRewarded()
    {
        Close(gReplayScreen);
        Play.Revival(half: false);
        EndLoading();
        AudioManager2.Instance.StopBGM();
    }

    /// <summary>
    /// Leaves the offer open, so the player can try again or choose something else.
    /// </summary>
    public void OnRevivalAdUnavailable()
    {
        CommonPopup.ins.Show(
            TextTranslator.Translate("Error"),
            TextTranslator.Translate("No ads or network is not available, please try again later"),
            TextTranslator.Translate("OK"), CommonPopup.ins.Hide, closeWhenTouchOut: true);
        EndLoading();
    }

    public void OnRevivalAdSkipped()
    {
        Play.gameOver();
        EndLoading();
    }

    public void OnBtnReplayClick() => Leave(GameOverReplayRoutine());

    public void OnBtnHomeClick() => Leave(GameOverHomeRoutine());

    private static void EndLoading() => AlphaLoading.Instance.EndLoading(SlideSeconds);

    private void Leave(IEnumerator routine)
    {
        // The first press wins: a second one during the wait would start another routine and leave
        // the play twice.
        if (isLeaving)
            return;
        isLeaving = true;
        StartRoutine(routine);
    }

    private IEnumerator GameOverReplayRoutine()
    {
        SayGoodbye();
        // Called before the wait, so that loading can begin while the closing animation runs.
        Play.StartLoadNextLevel();
        yield return Wait.Seconds(GameConfig.ANIM_TIME);
        Play.ReplayLevel();
    }

    private IEnumerator GameOverHomeRoutine()
    {
        SayGoodbye();
        yield return Wait.Seconds(GameConfig.ANIM_TIME);
        Play.GoToHome();
    }

    private void SayGoodbye()
    {
        AudioManager2.Instance.StopBGM();
        AudioManager2.Instance.PlaySFX("gameOverEnd");
        gGameOver?.animator?.SetTrigger("Confirm");
    }
}

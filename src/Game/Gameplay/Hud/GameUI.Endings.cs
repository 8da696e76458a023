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

    /// <summary>Shows an ad without asking first.</summary>
    public SceneObject? gReplayAutoScreen;

    public GameOverController? gGameOver;

    private bool isLeaving;

    /// <param name="custom">The stage's own game over animation; null for the usual one.</param>
    public virtual void ShowGameOverScreen(Animator? custom)
    {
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
            gGameOver.charPosStart = singer.Object.Position;
        }

        HideRevivals();
        HideAll();
        gGameOver.SetActive(true);
    }

    public virtual void ShowReplayScreen() => (IsAdShownAtOnce() ? gReplayAutoScreen ?? gReplayScreen : gReplayScreen)?.SetActive(true);

    /// <summary>Shows an ad, after which the play continues.</summary>
    public void ShowAdsRewardToRevival()
    {
        if (!AdsManager.Instance.IsBusy)
            AdsManager.Instance.ShowRewardedAd(OnRevivalAdRewarded, OnRevivalAdUnavailable, OnRevivalAdSkipped, isHideLoading: true);
    }

    public void OnRevivalAdRewarded()
    {
        HideRevivals();
        Play.Revival(half: false);
        EndLoading();
        AudioManager2.Instance.StopBGM();
    }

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

    /// <summary>Whether the ad starts without asking. Players who are new, have just begun the song or only practise are asked first.</summary>
    private static bool IsAdShownAtOnce() => PlaySetup.Current.Rules.KeepsScores && !ReplayGame.IsFree
        && GameConfig.REPLAY_DIALOG_TYPE == 0 && AdsManager.Instance.IsRewardedInterstitialAdReady();

    private static void EndLoading() => AlphaLoading.Instance.EndLoading(SlideSeconds);

    private void HideRevivals()
    {
        Close(gReplayScreen);
        Close(gReplayAutoScreen);
    }

    private void Leave(IEnumerator routine)
    {
        if (isLeaving)
            return;
        isLeaving = true;
        StartRoutine(routine);
    }

    private IEnumerator GameOverReplayRoutine()
    {
        SayGoodbye();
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

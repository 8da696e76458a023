using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Game over, and the chance to go on.
public partial class GameUI
{
    /// <summary>Offers to go on, for free or for an ad.</summary>
    public SceneObject? gReplayScreen;

    /// <summary>Shows an ad by itself.</summary>
    public SceneObject? gReplayAutoScreen;

    public GameOverController? gGameOver;

    private bool isLeaving;

    /// <param name="custom">What the stage shows instead.</param>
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

    /// <summary>The player watches an ad to go on.</summary>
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

    /// <summary>Whoever is new, has hardly begun the song or only practises is asked first.</summary>
    private static bool IsAdShownAtOnce() => !LevelController.ins.IsPracticeMode() && !ReplayGame.IsFree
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

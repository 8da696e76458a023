/*
 * Measures how long a player stays away after clicking a banner. The click stores a time in
 * PlayerProgressStore, and OnPause checks it when the app returns, stops a running play and shows
 * the result. The popup's OK button calls GoOn, which continues the play and hands out the star if
 * isGetReward is set. Entering a scene clears that flag.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Gives a lucky star to players who follow a banner during a play and stay away long enough.</summary>
public sealed class AdBannerRewardController : Singleton<AdBannerRewardController>
{
    private const string Away = "away";

    // Whether this scene has given its star. There is one for each scene.
    private bool isGetReward;

    private static bool MayGrant => SceneController.IsSceneCanGetRewardFromBannerAd(Scenes.ActiveName);

    private static GameController? Play => GameStatic.ins?.gameController;

    /// <summary>Remembers when the player left by a banner.</summary>
    public void SetTimeClickBanner() => PlayerProgressStore.SetLastTimeOutGame(
        MayGrant && Play?.gameState is GameState.PLAYING or GameState.PREPARING ? TimeUtil.GetNow() : null);

    public void CheckAndShowPopupAfterClickBanner()
    {
        if (!MayGrant || Play is not { } play || PlayerProgressStore.GetLastTimeOutGame() is not { } left
            || PlayerProgressStore.GetNumberTimePlayGame() < GameConfig.NUMBER_TIME_PLAY_GAME_TO_SHOW_BANNER_REWARD)
            return;
        // The time is used up here, so one click is judged once. The checks above leave it stored
        // when they fail.
        PlayerProgressStore.SetLastTimeOutGame(null);
        if (isGetReward)
            return;

        // A play that is still preparing or already paused is left alone, and GoOn must know this
        // so as not to resume it.
        bool wasPlaying = play.gameState == GameState.PLAYING;
        if (wasPlaying)
        {
            play.PauseGame();
            Time.SetScale(Away, 0);
        }

        // Part seconds are cut off: 9.8 seconds count as 9 and miss a limit of 10.
        int away = (int)TimeUtil.Between(left, TimeUtil.GetNow()).TotalSeconds;
        // A stay that is too short leaves the flag unset, so another click in the same scene can
        // still earn the star.
        isGetReward = away >= GameConfig.TIME_OUT_GAME_AFTER_CLICK_BANNER;
        string time = $"<color=#ff0000>{away}/{GameConfig.TIME_OUT_GAME_AFTER_CLICK_BANNER}s</color>";
        // Touching outside doesn't close the popup, because only GoOn sets the time scale back to
        // 1.
        CommonPopup.ins.Show(
            TextTranslator.Translate("PAUSE TIME"),
            isGetReward ? TextTranslator.Translate("\nYou are out game {0}\nYou are received a lucky star item!", time) : TextTranslator.Translate("\nYou are out game {0}\n", time),
            TextTranslator.Translate("OK"), () => GoOn(wasPlaying), closeWhenTouchOut: false);
    }

    protected override void Initialize()
    {
        AdsManager.Instance.BannerClicked.Add(SetTimeClickBanner);
        Scenes.Entered.Add(Forget);
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            CheckAndShowPopupAfterClickBanner();
    }

    private void Forget(string scene) => isGetReward = false;

    private void GoOn(bool wasPlaying)
    {
        CommonPopup.ins.Hide();
        if (!wasPlaying)
        {
            if (isGetReward)
                LuckyItemManager.ins?.GenerateLuckyItem(LuckyItemType.LuckyStarItemBoost);   // it appears when the pause ends
            return;
        }

        Time.SetScale(Away, 1);
        if (isGetReward)
            Play?.ResumeGameAndGetReward();
        else
            Play?.ResumeGame();
    }
}

using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Ways to leave a play. Once it is being left, further requests are ignored.
public partial class GameController
{
    private const float BrokenSeconds = 1;   // time to see which condition was broken

    private bool isLeaving;

    /// <summary>Scene of the next play, loaded while this one is still shown.</summary>
    public SceneLoad? nextSceneLoad { get; set; }

    /// <summary>Scene in which the song was chosen.</summary>
    protected internal static string Menu => PlaySetup.Current.Rules.SelectScene;

    public virtual void GoToResultScreen(PlayOutcome outcome)
    {
        if (!Leave())
            return;
        if (!isTutorialEnding)
            FillDataTransaction(outcome);
        if (outcome == PlayOutcome.CHALLENGE_BROKEN)
            this.After(BrokenSeconds, static c => c.LoadResult());
        else
            LoadResult();
    }

    private void LoadResult() => LoadScene(isTutorialEnding ? SCENE_HOME : PlaySetup.Current.Rules.ResultScene ?? SCENE_GAME_RESULT);

    public virtual void WinResult() => GoToResultScreen(PlayOutcome.WIN);

    public virtual void GoToHome()
    {
        if (!Leave())
            return;
        AudioManager2.Instance.StopBGM();
        SceneLoadingIcon.Instance.CoverWay();
        AdsManager.Instance.showBannerView(checkPlayScene: true);
        StartRoutine(GoToHomeRoutine());
    }

    /// <summary>Leaves to the menu of all modes, even if the song was chosen on another screen.</summary>
    public void GoToModeSelect()
    {
        ForgetSubScreenOf(SCENE_MODE_SELECT);
        GoToHome();
    }

    public virtual IEnumerator GoToHomeRoutine()
    {
        yield return Wait.RealSeconds(SceneLoadingIcon.Instance.AnimTime);
        AfterAd(() => ChangeScene(Menu));
    }

    /// <summary>Loads the scene of the next play in the background. <see cref="AllowActiveScene"/> shows it.</summary>
    public virtual void StartLoadNextLevel()
    {
        if (nextSceneLoad is { IsDone: false })
            return;
        StartRoutine(PreloadScene(PlaySetup.Current.Scene));
        nextSceneLoad = sceneLoadOperation;
    }

    public override void AllowActiveScene()
    {
        if (nextSceneLoad is { IsDone: false } next)
            next.Activate();
        else if (sceneLoadOperation is { IsDone: false })
            base.AllowActiveScene();
        else
            ReloadScene();
    }

    public override void ReloadScene()
    {
        AudioManager2.Instance.StopBGM();
        ChangeScene(PlaySetup.Current.Scene);
    }

    public void ReplayLevel()
    {
        if (!Leave())
            return;
        LevelController.ins.ReplaySong();
        StartRoutine(ReloadLevelRoutine());
    }

    public IEnumerator ReloadLevelRoutine()
    {
        SceneLoading.Instance.StartLoading();
        yield return Wait.RealSeconds(GameConfig.ANIM_TIME);
        AudioManager2.Instance.StopBGM();
        AfterAd(AllowActiveScene);
    }

    public virtual void NextLevel()
    {
        if (isLeaving)
            return;
        ReportSongComplete(score);
        PlaySong(LevelController.ins.NextSong());
    }

    public virtual void PreviousLevel()
    {
        if (!isLeaving)
            PlaySong(LevelController.ins.PreviousSong());
    }

    public virtual void DebugNextGame(int songIndex) => PlaySong(LevelController.ins.GetSongByIndex(songIndex));

    /// <summary>Shows an ad and calls back when it is over, or at once if there is none.</summary>
    protected internal static void AfterAd(Action then) => AdsManager.Instance.ShowAdsAndLoading(isMain: true, isShown =>
    {
        if (!isShown)
            then();
    }, then);

    /// <summary>Stops notes and music because the play is being left. Returns false if it already was.</summary>
    protected bool Leave()
    {
        if (isLeaving)
            return false;
        isLeaving = true;
        gameState = GameState.PRE_GAME_OVER;
        musicController.PauseMusic();
        GameSessionFlags.Reset();   // boosts are bought for one play
        return true;
    }

    private void PlaySong(Content.Song? song)
    {
        AudioManager2.Instance.PlaySFX("confirmMenu");
        if (song is null)
        {
            GoToHome();
            return;
        }

        if (Leave())
            PlayGate.Start(LevelController.ins.GoOnWith(song));
    }
}

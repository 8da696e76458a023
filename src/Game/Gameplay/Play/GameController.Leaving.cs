using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Ways out of a play. Each is taken once, whatever is pressed meanwhile.
public partial class GameController
{
    private const float BrokenSeconds = 1;   // to see which condition it was

    private bool isLeaving;

    /// <summary>The next play, loaded while this one still shows.</summary>
    public SceneLoad? nextSceneLoad { get; set; }

    /// <summary>Where the song was chosen.</summary>
    protected internal static string Menu => LevelController.ins.mode.SelectScene;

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

    private void LoadResult() => LoadScene(isTutorialEnding ? SCENE_HOME : LevelController.ins.mode.ResultScene ?? SCENE_GAME_RESULT);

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

    public virtual IEnumerator GoToHomeRoutine()
    {
        yield return Wait.RealSeconds(SceneLoadingIcon.Instance.AnimTime);
        AfterAd(() => ChangeScene(Menu));
    }

    /// <summary>Loads the next play and holds it.</summary>
    public virtual void StartLoadNextLevel()
    {
        if (nextSceneLoad is { IsDone: false })
            return;
        StartRoutine(PreloadScene(LevelController.GetSceneGameName()));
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
        ChangeScene(LevelController.GetSceneGameName());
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
        ReportSongComplete();
        PlaySong(LevelController.ins.NextSong());
    }

    public virtual void DebugNextGame(int songIndex) => PlaySong(LevelController.ins.GetSongByIndex(songIndex));

    /// <summary>Goes on when an ad is over, or at once if there is none.</summary>
    protected internal static void AfterAd(Action then) => AdsManager.Instance.ShowAdsAndLoading(isMain: true, isShown =>
    {
        if (!isShown)
            then();
    }, then);

    /// <summary>Stops notes and music. False if the play is being left already.</summary>
    protected bool Leave()
    {
        if (isLeaving)
            return false;
        isLeaving = true;
        gameState = GameState.PRE_GAME_OVER;
        musicController.PauseMusic();
        GameSessionFlags.Reset();   // boosts were bought for this play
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
            Play(LevelController.ins.GoOnWith(song));
    }
}

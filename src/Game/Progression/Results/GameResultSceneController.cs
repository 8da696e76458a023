using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>The scene after a play. Players can leave it in several ways; only the first one that they choose counts.</summary>
public class GameResultSceneController : SceneController
{
    private static GameResultSceneController? current;

    public SceneObject gGameResult;
    public SceneObject? gWeekClear;

    /// <summary>Offers for players who replay a lost song. One of them is shown, and the play starts when it closes.</summary>
    public SceneObject? itemBoostUseAutoPopup, itemGhostTappingBoostUseAutoPopup, itemLuckyStarBoostUseAutoPopup;

    /// <summary>Asks for a rating on devices that have no such question of their own.</summary>
    public RatePopup? rating;

    private SceneLoad? nextSceneLoad;

    /// <summary>The controller of the running scene.</summary>
    public static GameResultSceneController ins => current.Alive()!;

    /// <summary>Whether the player has chosen a way out.</summary>
    public bool isLeaving { get; private set; }

    public bool isReplayPress { get; private set; }

    protected static DataTransaction Played => DataTransaction.Instance;

    public virtual void ShowResult()
    {
        ShowResultScreen();
        Played.PushActivity();
    }

    public void ShowResultScreen() => gGameResult.SetActive(true);

    public void ShowWeekClearScreen()
    {
        gGameResult.Dissolve();
        gWeekClear?.SetActive(true);
    }

    /// <summary>After the last song of a week, shows the result of the week. Returns false after other songs, and if it is shown already.</summary>
    public bool ShowWeekEnd()
    {
        if (isLeaving || Played.weekEnd is null || gWeekClear is not { IsActive: false })
            return false;
        ShowWeekClearScreen();
        return true;
    }

    /// <summary>Goes on to the next song, or to the result of the week.</summary>
    public void OnBtnNextClick()
    {
        if (!ShowWeekEnd())
            NextLevel();
    }

    public virtual void NextLevel()
    {
        if (isLeaving)
            return;
        if (Played is { gameResult: PlayOutcome.WIN, matchRecorder: { } record })
            GameController.ReportSongComplete(record.Score);
        AudioManager2.Instance.PlaySFX("confirmMenu");
        if (PlaySetup.Current.Rules.CanFail && LevelController.ins.NextSong() is { } song)
            Play(LevelController.ins.GoOnWith(song));
        else if (Played.weekEnd is { IsStoryOver: true })
            OpenModes();   // the story would only show its last week again
        else
            OnBtnHomeClick();
    }

    /// <summary>Starts any other play.</summary>
    public void Play(PlaySetup setup)
    {
        if (Leave())
            PlayGate.Start(setup);
    }

    public void OnBtnReplayClick()
    {
        if (!Leave())
            return;
        isReplayPress = true;
        LevelController.ins.ReplaySong();
        StartLoadNextLevel();
        StartRoutine(ReplayRoutine());
    }

    /// <summary>Returns to the menu in which the song was chosen.</summary>
    public void OnBtnHomeClick()
    {
        if (!Leave())
            return;
        if (Played.weekEnd is { Opened: [var next, ..] })
            LevelController.ins.currentWeek = next;   // the story goes on there
        SceneLoadingIcon.Instance.CoverWay();
        StartRoutine(HomeRoutine());
    }

    /// <summary>Returns to the menu of all modes, even if a screen was open there.</summary>
    public void OpenModes()
    {
        if (isLeaving)
            return;
        ForgetSubScreenOf(SCENE_MODE_SELECT);
        OnBtnHomeClick();
    }

    /// <summary>Returns to the first screen.</summary>
    public void GoHome()
    {
        if (Leave())
            LoadScene(SCENE_HOME);
    }

    /// <summary>Loads the scene of the next play, but doesn't enter it yet.</summary>
    public virtual void StartLoadNextLevel()
    {
        if (nextSceneLoad is not null)
            return;
        StartRoutine(PreloadScene(PlaySetup.Current.Scene));
        nextSceneLoad = sceneLoadOperation;
    }

    /// <summary>Enters the loaded scene behind a cover, since its stage must still be built.</summary>
    public void BeginBehindCover()
    {
        SceneLoading.Instance.StartLoading();
        StartRoutine(BeginSoon());
    }

    public override void AllowActiveScene() => (nextSceneLoad ?? sceneLoadOperation)?.Activate();

    protected override void OnCreate()
    {
        base.OnCreate();
        current = this;
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (Played.IsDefault)
        {
            // There is nothing to show and nothing to earn. Testers get a sample.
            if (!PlayerProgressStore.IsDebugMode)
            {
                ChangeScene(SCENE_HOME);
                return;
            }

            Played.InitDataForTestCase();
        }

        PlayerInfoController.Instance.OnTheWay = Played.weekEnd?.Coins ?? 0;   // the counter adds them with the result of the week
        ShowResult();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (!Application.IsQuitting)
            PlayerInfoController.Instance.OnTheWay = 0;
    }

    private bool Leave() => !isLeaving && (isLeaving = true);

    private IEnumerator HomeRoutine()
    {
        yield return Wait.RealSeconds(SceneLoadingIcon.Instance.AnimTime);
        GameController.AfterAd(() => ChangeScene(GameController.Menu));
    }

    private IEnumerator ReplayRoutine()
    {
        SceneLoading.Instance.StartLoading();
        yield return Wait.RealSeconds(GameConfig.ANIM_TIME);
        AudioManager2.Instance.StopBGM();
        GameController.AfterAd(OfferBoostOrBegin);
    }

    private IEnumerator BeginSoon()
    {
        yield return Wait.RealSeconds(GameConfig.ANIM_TIME);
        AllowActiveScene();
    }

    private void OfferBoostOrBegin()
    {
        DebugLogger.Log($"NextLevelCorFinish :: isWin = {Played.IsWin} -- isReplayPress = {isReplayPress}");
        var offers = new List<SceneObject>();
        Add(itemBoostUseAutoPopup, !GameSessionFlags.Health);
        Add(itemGhostTappingBoostUseAutoPopup, !GameSessionFlags.GhostTap && PlaySetup.Current.PlayedRules.HasGhostTap);
        Add(itemLuckyStarBoostUseAutoPopup, !GameSessionFlags.LuckyStar && LevelController.ins.HasLuckyStarBoostItem());
        if (Played.IsWin || offers.Count == 0 || !AdsManager.Instance.IsRewardedInterstitialAdReady())
        {
            AllowActiveScene();
            return;
        }

        SceneLoading.Instance.EndLoading();
        offers[Dice.Next(offers.Count)].SetActive(true);

        void Add(SceneObject? offer, bool isWanted)
        {
            if (offer is not null && isWanted)
                offers.Add(offer);
        }
    }
}

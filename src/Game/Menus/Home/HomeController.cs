using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>The first screen. It appears at once; only a player who wants to go on has to wait for downloads.</summary>
public sealed class HomeController : SceneController
{
    /// <summary>Shown when the player opens something that isn't available yet.</summary>
    public Notice soon;

    /// <summary>Greets the player. Null, or <see cref="GameConfig.ENABLE_INTRO_TEXT"/> set to 0, shows nothing.</summary>
    public SceneObject? textIntroPrefab;

    /// <summary>Everything that can be pressed. It is inactive while an intro runs.</summary>
    public SceneObject menu;

    private bool isOpenAdWaitOver;
    private bool isEntering;
    private bool isSkipDownloadSongData;

    /// <summary>Whether there are intros. Off for tests, tools and scripted runs, which need the first screen at once.</summary>
    public static bool HasIntro { get; set; }

    /// <summary>Whether the player has never played a song. New players get the tutorial first.</summary>
    private static bool IsNewPlayer => GameConfig.IS_GO_TO_SCENE_GAME_IN_FIRST_TIME == 1 && PlayerProgressStore.GetNumberTimePlaySong() == 0
        && SongCatalogue.Current.Find(GameConfig.TUTORIAL_SONG_ID) is not null;

    private static bool IsDataHere => SongDataLoaderController.ins is null or { isDownloadedSongData: true };

    /// <summary>Opens mode select, or the tutorial for a new player.</summary>
    public void EnterGame()
    {
        if (isEntering)
            return;
        isEntering = true;
        StartRoutine(Enter());
    }

    /// <summary>Opens a screen of mode select.</summary>
    public void OpenScreen(string name)
    {
        if (!ModeSelectController.Has(name))
        {
            soon.Show();
            return;
        }

        ModeSelectController.preSubscene = name;
        GoToModes();
    }

    /// <summary>Opens today's event, if there is one.</summary>
    public void OpenEvents()
    {
        if (LevelController.ins.eventService.GetActiveEventByType(EventType.REGULAR) is null)
            soon.Show();
        else
            LoadScene(SCENE_EVENT_REGULAR);
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (PlayerProgressStore.IsFirstHomeVisit)
        {
            PlayerProgressStore.IsFirstHomeVisit = false;
            if (HasIntro)
                PrepareIntro();
            if (!PlayerProgressStore.IsSameEngineVersion())
                AnalyticsLog.ReportEvent("Application:Version:" + GameConfig.GAME_VERSION_STR);
            AppOpenAdsManager.Instance.AppOpen_LoadAds(this.IfHere<bool>(ShowOpeningAd));
        }
        else
        {
            isOpenAdWaitOver = true;
        }

        if (GameConfig.ENABLE_INTRO_TEXT > 0)
            textIntroPrefab?.Clone(menu);

        if (PlayerProgressStore.GetCountryCode().Length == 0)
        {
            StartRoutine(GeoCountry.GetCurrentGeoCountry(static (isKnown, country) =>
            {
                if (isKnown)
                    PlayerProgressStore.SetCountryCode(country);
            }));
        }

        StartRoutine(Prepare());
    }

    /// <summary>An intro video that the player hasn't seen comes first. Without one, new players see night fall.</summary>
    private void PrepareIntro()
    {
        var video = GameIntroController.ins;
        video?.PreloadGameIntro();
        if (video?.HasGameIntroAvailable() != true && PlayerProgressStore.GetNumberTimePlaySong() == 0)
            Nightfall.ShowOnce(Object);
    }

    /// <summary>Called at once if there is no such ad. If it comes after the player has gone on, it isn't shown.</summary>
    private void ShowOpeningAd(bool isHere)
    {
        if (isHere && !isOpenAdWaitOver)
            AppOpenAdsManager.Instance.AppOpen_ShowAdIfAvailable(checkGap: false);
        isOpenAdWaitOver = true;
    }

    /// <summary>Loads mode select in the background, so that it opens without delay, and plays the intro video if there is a new one.</summary>
    private IEnumerator Prepare()
    {
        if (!IsNewPlayer)
            StartRoutine(PreloadScene(SCENE_MODE_SELECT));
        CustomObjectCacheManager.Instance.PreloadAll();
        if (GameIntroController.ins is not { } intro || !intro.HasGameIntroAvailable())
            yield break;
        yield return Wait.Until(() => intro.IsPreloaded() || isEntering);
        if (!isEntering)
            intro.PlayGameIntro();
    }

    private IEnumerator Enter()
    {
        if (!isOpenAdWaitOver)
            yield return Wait.Until(() => isOpenAdWaitOver || Time.SinceScene >= GameConfig.TIME_WAIT_LOAD_APP_OPEN_ADS);
        isOpenAdWaitOver = true;
        if (!IsDataHere)
        {
            SceneLoading.Instance.StartLoading();
            SceneLoading.Instance.ShowCustomLoadingTextWithSkipButton(TextTranslator.Translate("Loading Song Data"), AskToSkip, hideOnSkip: false);
            yield return Wait.Until(() => IsDataHere || isSkipDownloadSongData);
            CommonPopup.ins.Hide();
            SceneLoading.Instance.EndLoading();
        }

        isEntering = false;
        PlayerProgressStore.IsTutorialPlay = IsNewPlayer;
        if (IsNewPlayer)
            PlayGate.Start(new PlaySetup(GameConfig.TUTORIAL_SONG_ID) { Difficulty = PlaySetup.Current.Difficulty }, hasAd: false);
        else
            GoToModes();
    }

    private void GoToModes()
    {
        if (sceneLoadOperation is not { IsDone: false, Problem: null } waiting)
        {
            LoadScene(SCENE_MODE_SELECT);
            return;
        }

        AudioManager2.Instance.PlaySFX("clickText");
        if (!waiting.IsReady)
            SceneLoading.Instance.StartLoading();
        waiting.Activate();
    }

    private void AskToSkip()
    {
        var popup = CommonPopup.ins;
        popup.Show(
            "", TextTranslator.Translate("Skip download data will be missing latest song or character data, are you sure?"),
            TextTranslator.Translate("Yes"), () => isSkipDownloadSongData = true,
            TextTranslator.Translate("No"), popup.Hide, closeWhenTouchOut: true);
    }
}

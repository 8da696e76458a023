/*
 * Turns a sound of the player's own into a free play, through a chain of routines and callbacks.
 * AnalyzeAudioClip starts Analyze, which waits for the sound, has the analyzer find its onsets and
 * opens the character menu with RequestAdThenStart as its callback. The rewarded ad leads on to
 * StartFreePlay, whose routine StartGame sets up the level and then loads the play scene, directly
 * or around another ad. Both analyzer and characterSelect must be set before Analyze reaches them.
 */
using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Chart.Rhythm;

/// <summary>Lets players play to a sound of their own: listens to it, lets them choose a character, and starts a free play.</summary>
public sealed class RhythmDataConverter : Component
{
    private const string ConfirmSound = "confirmMenu";
    private const float Fade = 0.5f;
    private const int Sensitivity = 5;

    public RhythmAnalyzer analyzer;
    public CharacterSelect characterSelect;

    /// <summary>What is listened to.</summary>
    public Sound? audioClip { get; private set; }

    /// <summary>
    /// Assigned while the analysis still runs on another thread, so its lists are complete only
    /// once analyzer.isDone is true.
    /// </summary>
    public RhythmData? rhythmData { get; private set; }

    /// <summary>Fetches a sound.</summary>
    /// <param name="url">Of an OGG or MP3 file.</param>
    /// <param name="onComplete">Gets null if there is none.</param>
    public IEnumerator LoadAudioClip(string url, Action<Sound?>? onComplete) => SoundFetch.Load(url, sound => onComplete?.Invoke(sound));

    /// <summary>Prepares a play to this sound.</summary>
    public void AnalyzeAudioClip(Sound clip)
    {
        audioClip = clip;
        StartRoutine(Analyze(clip));
    }

    /// <summary>A short show pays for the play.</summary>
    public void RequestAdThenStart() => AdsManager.ins.ShowRewardedAd(StartFreePlay, ShowNoAds, null, isHideLoading: true);

    public void StartFreePlay()
    {
        StartRoutine(StartGame(GameMode.FreePlay, isTryWeek: false));
        AnalyticsLog.ReportEvent("DataConvert:start-game");
    }

    public void LoadPlayScene() => StartRoutine(LoadScene());

    private static void ShowNoAds()
    {
        Log.Info("No ads avaiable now");
        ToastManager.Instance.showToast(TextTranslator.Translate("No ads or network is not available, please try again later"));
    }

    private IEnumerator Analyze(Sound sound)
    {
        AlphaLoading.Instance.StartLoading(Fade);
        yield return Wait.Until(() => sound.IsReady);
        if (sound.Clip is not { } clip)
        {
            // Without a clip the routine ends here: the menu doesn't open, and rhythmData keeps
            // its earlier value.
            AlphaLoading.Instance.EndLoading();
            yield break;
        }

        rhythmData = analyzer.Analyze(clip, Sensitivity);
        yield return Wait.Until(() => analyzer.isDone);
        Log.Info($"Onset count {rhythmData.onsets.Count}");
        LevelController.ins.customAudioClip = sound;
        AudioManager2.Instance.PlaySFX(ConfirmSound);
        characterSelect.Open(RequestAdThenStart);
        SceneLoading.Instance.EndLoading();
        AnalyticsLog.ReportEvent("DataConvert:end-load-data");
    }

    private IEnumerator StartGame(GameMode mode, bool isTryWeek)
    {
        AudioManager2.Instance.PlaySFX(ConfirmSound);
        AlphaLoading.Instance.StartLoading(Fade);
        yield return Wait.Seconds(1);

        // An empty or default map id gives way to a random song's, which is stored first because
        // the call below reads it back.
        if (Preferences.GetString(PlayerStorage.MapKey, PlayerStorage.DefaultMap) is "" or PlayerStorage.DefaultMap)
            Preferences.SetString(PlayerStorage.MapKey, LevelController.ins.SetRandomSong().id);
        LevelController.ins.StartGame(mode, Preferences.GetString(PlayerStorage.MapKey), isTryWeek);

        // Below this number of plays the scene loads without an ad. Otherwise it loads when the ad
        // closes, or at once if none was shown.
        if (PlayerProgressStore.GetNumberTimePlayGame() < GameConfig.TIME_PLAY_GAME_SHOW_CHANGE_SCREEN_ADS)
            LoadPlayScene();
        else
            AdsManager.ins.ShowAdsAndLoading(isMain: false, cb: isShown => { if (!isShown) LoadPlayScene(); }, cbClose: LoadPlayScene);
    }

    private static IEnumerator LoadScene()
    {
        var loading = Scenes.LoadHeld(LevelController.GetSceneGameName());
        // A problem ends the wait too, so that a failed load can't keep the routine here forever.
        while (!loading.IsReady && loading.Problem is null)
        {
            // The cast cuts off decimals, so a progress of 0.426 shows as 42%.
            AlphaLoading.Instance.ShowCustomLoadingText($"{(int)(loading.Progress * 100)}%");
            yield return null;
        }

        loading.Activate();
    }
}

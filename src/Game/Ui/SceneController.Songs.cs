using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;

namespace LanternBeat.Ui;

/// <summary>Brings a song, and then the scene it is played in.</summary>
public partial class SceneController
{
    /// <summary>A routine for the caller to start.</summary>
    /// <param name="song">What to play.</param>
    /// <param name="gameMode">How.</param>
    /// <param name="difficulty">How hard.</param>
    /// <param name="isTryWeek">The week isn't the player's yet.</param>
    /// <param name="isContinueGame">Goes on with a run instead of beginning one.</param>
    /// <param name="isChangeSceneAfterLoaded">Without it the caller takes the cover away.</param>
    /// <param name="onLoadedSceneCb">Called once all is there.</param>
    /// <param name="isShowShortAds">Shows an ad meanwhile, if it is time for one.</param>
    /// <param name="onProgress">From 0 to 1.</param>
    public IEnumerator LoadSongAndScene(
        Song song, GameMode gameMode, GameDifficultMode difficulty, bool isTryWeek, bool isContinueGame, bool isChangeSceneAfterLoaded,
        Action? onLoadedSceneCb = null, bool isShowShortAds = false, Action<float>? onProgress = null)
    {
        if (isLoadingScene)
            yield break;
        isLoadingScene = isChangeSceneAfterLoaded;
        FireTriggers();
        yield return Wait.RealSeconds(delayTimeBeforeLoading);
        SceneLoading.Instance.StartLoading();
        yield return Wait.RealSeconds(GameConfig.ANIM_TIME);

        var catalogue = LevelController.ins;
        catalogue.gameDifficultMode = difficulty;
        bool isAdOver = !isShowShortAds;
        if (isShowShortAds)
        {
            AdsManager.Instance.ShowAdsAndLoading(isMain: true, isShown => isAdOver = !isShown, () =>
            {
                isAdOver = true;
                if (!song.isIncludeInBuild)
                    SceneLoading.Instance.ShowCustomLoadingText("100%");
            });
        }

        if (song.isIncludeInBuild)
        {
            onProgress?.Invoke(1);
        }
        else
        {
            yield return AssetDeliveryDownload.Instance.CheckAndDownloadMap(song, autoUnloadAsset: true, unloadAllLoadedObjects: true, onProgress);
            if (!AssetDeliveryDownload.Instance.IsLoaded(song))
            {
                SceneLoading.Instance.EndLoading();
                DownloadSongFailPopup(song);
                yield break;
            }
        }

        yield return Wait.Until(() => isAdOver);
        DebugLogger.Log($"Time CheckAndDownloadMapData : {Time.SinceStart - catalogue.timeStartLoadGame}");
        if (isContinueGame)
            catalogue.ContinueGame(gameMode, song.id, isTryWeek);
        else
            catalogue.StartGame(gameMode, song.id, isTryWeek);
        onLoadedSceneCb?.Invoke();
        if (!isChangeSceneAfterLoaded)
            yield break;
        AudioManager2.Instance.PlaySFX("confirmMenu");
        yield return PreloadScene(LevelController.GetSceneGameName(), isHeld: false);
    }

    /// <summary>Says that a song couldn't be fetched and what helps, and leads home.</summary>
    public static void DownloadSongFailPopup(Song song)
    {
        EventReporterHub.Instance.Game.ReportValueEvent($"DownloadSongFail:{song.id}", 1);
        var popup = CommonPopup.ins;
        string country = PlayerProgressStore.GetCountryCode();
        string ids = $"gId: {Application.ProductName}\nsId: {song.id}{(country.Length > 0 ? "\ncId: " : "")}{country}";
        string message = TextTranslator.Translate(
            "Download song fail, please turn on internet connection or use VPN to download again!\n\nContact us via discord to request song and feature!");
        popup.ShowWithIcon(
            "", $"<color=#f54900>{ids}</color>\n\n{message}", popup.iconGame,
            TextTranslator.Translate("OK"), GoHome,
            TextTranslator.Translate("Contact Us"), static () => Application.OpenLink(GameConfig.DISCORD_URL),
            TextTranslator.Translate("Use VPN"), static () => Application.OpenLink(GameConfig.GUIDE_USE_VPN_URL),
            closeWhenTouchOut: false);

        void GoHome()
        {
            popup.Hide();
            Scenes.Load(SCENE_HOME);
        }
    }
}

using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Online;

namespace LanternBeat.Ui;

/// <summary>Loads a song, and then the scene in which it is played.</summary>
public partial class SceneController
{
    /// <summary>Starts a play. Does nothing while another scene is being loaded.</summary>
    /// <param name="hasAd">Whether an ad may be shown during loading.</param>
    /// <param name="onProgress">Called with the progress of the song's download, from 0 to 1.</param>
    public void Play(PlaySetup setup, bool hasAd = true, Action<float>? onProgress = null) =>
        StartRoutine(LoadSongAndScene(setup, hasAd, onProgress));

    private IEnumerator LoadSongAndScene(PlaySetup setup, bool hasAd, Action<float>? onProgress)
    {
        if (isLoadingScene)
            yield break;
        isLoadingScene = true;
        var catalogue = LevelController.ins;
        catalogue.timeStartLoadGame = (float)Time.SinceStart;
        FireTriggers();
        yield return Wait.RealSeconds(delayTimeBeforeLoading);
        SceneLoading.Instance.StartLoading();
        yield return Wait.RealSeconds(GameConfig.ANIM_TIME);

        var before = PlaySetup.Current;
        PlaySetup.Current = before with { Difficulty = setup.Difficulty };   // the difficulty decides what is downloaded
        var song = catalogue.GetSong(setup);
        bool isAdOver = !hasAd;
        if (hasAd)
            ShowAdBefore(song, () => isAdOver = true);
        yield return Bring(song, onProgress);
        if (!song.isIncludeInBuild && !AssetDeliveryDownload.Instance.IsLoaded(song))
        {
            PlaySetup.Current = before;
            SceneLoading.Instance.EndLoading();
            DownloadSongFailPopup(song);
            yield break;
        }

        yield return Wait.Until(() => isAdOver);
        DebugLogger.Log($"Time CheckAndDownloadMapData : {Time.SinceStart - catalogue.timeStartLoadGame}");
        string scene = catalogue.Begin(setup);
        AudioManager2.Instance.PlaySFX("confirmMenu");
        yield return PreloadScene(scene, isHeld: false);
    }

    private static IEnumerator Bring(Song song, Action<float>? onProgress)
    {
        if (song.isIncludeInBuild)
            onProgress?.Invoke(1);
        else
            yield return AssetDeliveryDownload.Instance.CheckAndDownloadMap(song, autoUnloadAsset: true, unloadAllLoadedObjects: true, onProgress);
    }

    /// <summary>While a song is downloaded the player waits anyway, so ads are as frequent as between plays. Otherwise they are as rare as in menus.</summary>
    private void ShowAdBefore(Song song, Action then)
    {
        bool mustWait = !AssetDeliveryDownload.Instance.IsDownloaded(song);
        if (mustWait && GameConfig.IS_SHOW_ADS_WHEN_DOWNLOAD_SONG < 1)
            then();
        else if (mustWait || IsAfterPlay)
            AdsManager.Instance.ShowAdsAndLoading(isMain: true, OnDecided, OnOver);
        else
            OfferMenuAd(OnDecided, OnOver);

        void OnDecided(bool isShown)
        {
            if (!isShown)
                then();
        }

        void OnOver()
        {
            then();
            if (!song.isIncludeInBuild)
                SceneLoading.Instance.ShowCustomLoadingText("100%");
        }
    }

    /// <summary>Says that a song couldn't be downloaded and what may help. Then the first screen opens.</summary>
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
            Application.IsLink(GameConfig.DISCORD_URL) ? TextTranslator.Translate("Contact Us") : "", static () => Application.OpenLink(GameConfig.DISCORD_URL),
            Application.IsLink(GameConfig.GUIDE_USE_VPN_URL) ? TextTranslator.Translate("Use VPN") : "", static () => Application.OpenLink(GameConfig.GUIDE_USE_VPN_URL),
            closeWhenTouchOut: false);

        void GoHome()
        {
            popup.Hide();
            Scenes.Load(SCENE_HOME);
        }
    }
}

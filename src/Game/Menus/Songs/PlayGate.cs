using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Modes;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>
/// The way to every play: it unlocks and downloads what is missing, shows an ad if it is time for one, and loads the scene.
/// Its routines run on the scene's controller, because the row that was pressed may show another song by then.
/// </summary>
public static class PlayGate
{
    private static bool isBusy;

    private static SceneController Screen => Scenes.Find<SceneController>()!;

    /// <summary>Plays an unlocked song that was chosen from a list. Before a duel, two players choose their parts. A song that advertises another game opens that game's page.</summary>
    public static void Play(Song song, PlaySetup setup)
    {
        if (song.songType == SongType.ADS)
            OpenAdSongTarget(song);
        else if (LevelController.ins.GetSong(setup).id != song.id)
            SceneController.DownloadSongFailPopup(song);   // a newer catalogue no longer has it, and the first song would be played instead
        else if (setup.Mode == GameMode.TwoDornel && TwoDornelSongUIDetail.ins is { } pair)
            pair.Show(song, setup);
        else
            Begin(setup);
    }

    /// <summary>Starts a play. Does nothing while another scene is being loaded.</summary>
    /// <param name="hasAd">Whether an ad may be shown during loading.</param>
    public static void Start(PlaySetup setup, bool hasAd = true)
    {
        var screen = Screen;
        if (!screen.isLoadingScene)
            screen.StartRoutine(LoadRoutine(screen, setup, hasAd));
    }

    /// <summary>Unlocks a song for coins, in all modes at once.</summary>
    /// <param name="song">Costs nothing if it was unlocked meanwhile.</param>
    /// <param name="mode">Mode whose lock is checked.</param>
    /// <param name="onOpen">Called when the song is unlocked.</param>
    public static void Buy(Song song, GameMode mode, Action onOpen) => Fetch(song, () =>
    {
        var needed = SongLock.Of(song, mode);
        if (needed.IsOpen)
        {
            onOpen();
            return;
        }

        if (needed.Coins <= 0 || !Purse.Pay(needed.Coins))
            return;
        Open(song, GameMode.FreePlay);
        onOpen();
    });

    /// <summary>Asks before it sells a song. For buttons with which the player may only have wanted to play.</summary>
    public static void Offer(Song song, GameMode mode, Action onOpen)
    {
        int price = SongLock.Of(song, mode).Coins;
        if (price == 0 || price > PlayerProgressStore.GetCoin())
        {
            Buy(song, mode, onOpen);   // free, or too expensive: nothing to ask
            return;
        }

        var popup = CommonPopup.ins;
        popup.Offer(song.songName, TextTranslator.Translate("Unlock this song for {0} coins?", price), () =>
        {
            popup.Hide();
            Buy(song, mode, onOpen);
        });
    }

    /// <summary>Shows a film (a short ad) that counts towards unlocking a song. After each film the song can be played once.</summary>
    /// <param name="onWatched">Called after the film, when the song may be played.</param>
    public static void Watch(Song song, GameMode mode, Action onWatched) => Fetch(song, () => RewardFilm.Watch(() =>
    {
        int left = SongLock.Of(song, mode).Films - 1;
        PlayerProgressStore.SetAdsSongCount(mode, song.id, PlayerProgressStore.GetAdsSongCount(mode, song.id) + 1);
        if (left <= 0)
            Open(song, mode);
        EventReporterHub.Instance.Game.ReportValueEvent($"{ModeInfo.Of(mode).FilmLabel}:WatchAds:{song.id}", 1);
        onWatched();
    }));

    /// <summary>Downloads a song if it isn't loaded. This comes before payment, so that nobody pays for a song that can't be had.</summary>
    public static void Fetch(Song song, Action then)
    {
        if (SongCatalogue.Current.Find(song.id) is null)
            SceneController.DownloadSongFailPopup(song);   // a newer catalogue no longer has it
        else if (AssetDeliveryDownload.Instance.IsLoaded(song))
            then();
        else if (!isBusy)
            Screen.StartRoutine(FetchRoutine(song, then));
    }

    /// <summary>Downloads a song behind the cover. Players can skip this, because a slow connection would keep them from all other songs.</summary>
    public static IEnumerator Download(Song song, Action? onSkip = null)
    {
        var cover = SceneLoading.Instance;
        var download = Screen.StartRoutine(AssetDeliveryDownload.Instance.CheckAndDownloadMap(song, autoUnloadAsset: true, unloadAllLoadedObjects: true));
        if (!AssetDeliveryDownload.Instance.IsDownloaded(song))
        {
            cover.ShowCustomLoadingTextWithSkipButton(TextTranslator.Translate("Downloading data"), () =>
            {
                download.Stop();
                onSkip?.Invoke();
            }, hideOnSkip: false);
        }

        yield return download;
        cover.btnSkip?.SetActive(false);
    }

    /// <summary>Tells the player that a song has been unlocked, and counts it for goals and rewards.</summary>
    public static void AnnounceUnlock(Song song)
    {
        GameStatic.setLastSongsUnlock(song.id);
        GameStatic.countTotalNumberSongUnlock();
        ToastManager.Instance.showToast(TextTranslator.Translate("Unlocked successfully"), mark: ToastMark.Success, sound: "unlock", isHigh: true);
    }

    private static void Begin(PlaySetup setup)
    {
        if (!Screen.isLoadingScene)
            EventReporterHub.Instance.Game.ReportValueEvent($"{ModeInfo.Of(setup.Mode).PlayLabel}:PlaySong:{setup.SongId}", 1);
        Start(setup, hasAd: !ModeInfo.Of(setup.Mode).IsStory);
    }

    private static void Open(Song song, GameMode mode)
    {
        PlayerProgressStore.SetSongUnlock(mode, song.id, 1);
        AnnounceUnlock(song);
    }

    private static IEnumerator FetchRoutine(Song song, Action then)
    {
        isBusy = true;
        bool isSkipped = false;
        try
        {
            SceneLoading.Instance.StartLoading();
            yield return Download(song, () => isSkipped = true);
            SceneLoading.Instance.EndLoading();
        }
        finally
        {
            isBusy = false;
        }

        if (isSkipped)
            yield break;
        if (AssetDeliveryDownload.Instance.IsLoaded(song))
            then();
        else
            SceneController.DownloadSongFailPopup(song);
    }

    private static IEnumerator LoadRoutine(SceneController screen, PlaySetup setup, bool hasAd)
    {
        var levels = LevelController.ins;
        levels.timeStartLoadGame = (float)Time.SinceStart;
        yield return screen.Cover();

        var before = PlaySetup.Current;
        PlaySetup.Current = before with { Difficulty = setup.Difficulty };   // the difficulty decides what is downloaded
        var song = levels.GetSong(setup);
        bool isAdOver = !hasAd, isSkipped = false;
        if (hasAd)
            ShowAdBefore(song, () => isAdOver = true);
        if (!song.isIncludeInBuild)
            yield return Download(song, () => isSkipped = true);
        if (isSkipped)
        {
            PlaySetup.Current = before;
            screen.ChangeScene(before.Rules.SelectScene);   // results and other screens can't be used any more once a play was started there
            yield break;
        }

        yield return Wait.Until(() => isAdOver);
        bool isGone = levels.GetSong(setup).id != song.id;   // a newer catalogue without it may have come during the download or the ad
        if (isGone || !song.isIncludeInBuild && !AssetDeliveryDownload.Instance.IsLoaded(song))
        {
            PlaySetup.Current = before;
            SceneLoading.Instance.EndLoading();
            SceneController.DownloadSongFailPopup(song);
            yield break;
        }

        DebugLogger.Log($"Time CheckAndDownloadMapData : {Time.SinceStart - levels.timeStartLoadGame}");
        string scene = levels.Begin(setup);
        AudioManager2.Instance.PlaySFX("confirmMenu");
        yield return screen.PreloadScene(scene, isHeld: false);
    }

    /// <summary>While a song is downloaded the player waits anyway, so ads are as frequent as between plays. Otherwise they are as rare as in menus.</summary>
    private static void ShowAdBefore(Song song, Action then)
    {
        bool mustWait = !AssetDeliveryDownload.Instance.IsDownloaded(song);
        if (mustWait && GameConfig.IS_SHOW_ADS_WHEN_DOWNLOAD_SONG < 1)
            then();
        else if (mustWait || ModeInfo.IsPlayOrResult(Scenes.ActiveName))
            AdsManager.Instance.ShowAdsAndLoading(isMain: true, OnDecided, OnOver);
        else
            AdsManager.Instance.OfferMenuAd(OnDecided, OnOver);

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

    private static void OpenAdSongTarget(Song song)
    {
        string link = song.songAdsUrl;
        if (link.Length == 0)
            link = LevelController.ins.songDataAds?.listSong.Find(s => s.weekId == song.weekId && s.songAdsUrl.Length > 0)?.songAdsUrl ?? GameConfig.DEFAULT_SONG_ADS_TARGET_URL;
        if (link.Length > 0)
            Application.OpenLink(link);
        else
            DebugLogger.LogError("The advertised song has no link!");
    }
}

using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Modes;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>
/// All song lists, options, weeks and duels start songs here: it unlocks and downloads what is missing, then starts the play.
/// Its routines run on the scene's controller, because the row that was pressed may show another song by then.
/// </summary>
public static class PlayGate
{
    private static bool isBusy;

    private static SceneController Screen => Scenes.Find<SceneController>()!;

    /// <summary>Plays an unlocked song. Before a duel, two players choose their parts. A song that advertises another game opens that game's page.</summary>
    public static void Play(Song song, PlaySetup setup)
    {
        if (song.songType == SongType.ADS)
            OpenAdSongTarget(song);
        else if (setup.Mode == GameMode.TwoDornel && TwoDornelSongUIDetail.ins is { } pair)
            pair.Show(song, setup);
        else
            Begin(setup);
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
        popup.Show(
            song.songName, TextTranslator.Translate("Unlock this song for {0} coins?", price),
            TextTranslator.Translate("Yes"), () =>
            {
                popup.Hide();
                Buy(song, mode, onOpen);
            },
            TextTranslator.Translate("No"), popup.Hide, closeWhenTouchOut: true);
    }

    /// <summary>Shows a film (a short ad) that counts towards unlocking a song. After each film the song can be played once.</summary>
    /// <param name="onWatched">Called after the film, when the song may be played.</param>
    public static void Watch(Song song, GameMode mode, Action onWatched) => Fetch(song, () => RewardFilm.Watch(() =>
    {
        int left = SongLock.Of(song, mode).Films - 1;
        PlayerProgressStore.SetAdsSongCount(mode, song.id, PlayerProgressStore.GetAdsSongCount(mode, song.id) + 1);
        if (left <= 0)
            Open(song, mode);
        EventReporterHub.Instance.Game.ReportValueEvent($"{(mode == GameMode.TwoDornel ? "TwoDornelFreePlay" : $"{mode}")}:WatchAds:{song.id}", 1);
        onWatched();
    }));

    /// <summary>Downloads a song if it isn't loaded. This comes before payment, so that nobody pays for a song that can't be had.</summary>
    public static void Fetch(Song song, Action then)
    {
        if (AssetDeliveryDownload.Instance.IsLoaded(song))
            then();
        else if (!isBusy)
            Screen.StartRoutine(FetchRoutine(song, then));
    }

    private static void Begin(PlaySetup setup)
    {
        if (!Screen.isLoadingScene)
            EventReporterHub.Instance.Game.ReportValueEvent($"{setup.Mode}:PlaySong:{setup.SongId}", 1);
        Screen.Play(setup, hasAd: !ModeInfo.Of(setup.Mode).IsStory);
    }

    private static void Open(Song song, GameMode mode)
    {
        PlayerProgressStore.SetSongUnlock(mode, song.id, 1);
        GameStatic.setLastSongsUnlock(song.id);
        GameStatic.countTotalNumberSongUnlock();
        ToastManager.Instance.showToast(TextTranslator.Translate("Unlocked successfully"), mark: ToastMark.Success, sound: "unlock", isHigh: true);
    }

    private static IEnumerator FetchRoutine(Song song, Action then)
    {
        isBusy = true;
        try
        {
            SceneLoading.Instance.StartLoading();
            yield return AssetDeliveryDownload.Instance.CheckAndDownloadMap(song, autoUnloadAsset: true, unloadAllLoadedObjects: true);
            SceneLoading.Instance.EndLoading();
        }
        finally
        {
            isBusy = false;
        }

        if (AssetDeliveryDownload.Instance.IsLoaded(song))
            then();
        else
            SceneController.DownloadSongFailPopup(song);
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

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
/// The one way to a song, from rows, options, weeks and duels: it brings what the song still needs, then lets the player in.
/// All of it runs on the screen, since the row that asked may show another song by now.
/// </summary>
public static class PlayGate
{
    private static bool isBusy;

    private static SceneController Screen => Scenes.Find<SceneController>()!;

    /// <summary>Plays a song that is open; two players first agree on their parts. What only advertises another game leads there.</summary>
    public static void Play(Song song, PlaySetup setup)
    {
        if (song.songType == SongType.ADS)
            OpenAdSongTarget(song);
        else if (setup.Mode == GameMode.TwoDornel && TwoDornelSongUIDetail.ins is { } pair)
            pair.Show(song, setup);
        else
            Begin(setup);
    }

    /// <summary>Pays for a song, in every mode at once.</summary>
    /// <param name="song">It may have been bought meanwhile: nobody pays twice.</param>
    /// <param name="mode">Where it is bought.</param>
    /// <param name="onOpen">It is the player's.</param>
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

    /// <summary>Sells a song where whoever presses may only want to play on: that is asked first.</summary>
    public static void Offer(Song song, GameMode mode, Action onOpen)
    {
        int price = SongLock.Of(song, mode).Coins;
        if (price == 0 || price > PlayerProgressStore.GetCoin())
        {
            Buy(song, mode, onOpen);   // there is nothing to ask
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

    /// <summary>Shows a film that counts towards opening a song. Each one is good for a play, too.</summary>
    /// <param name="song">What it opens.</param>
    /// <param name="mode">Where it opens it.</param>
    /// <param name="onWatched">The player may play.</param>
    public static void Watch(Song song, GameMode mode, Action onWatched) => Fetch(song, () => RewardFilm.Watch(() =>
    {
        int left = SongLock.Of(song, mode).Films - 1;
        PlayerProgressStore.SetAdsSongCount(mode, song.id, PlayerProgressStore.GetAdsSongCount(mode, song.id) + 1);
        if (left <= 0)
            Open(song, mode);
        EventReporterHub.Instance.Game.ReportValueEvent($"{mode}:WatchAds:{song.id}", 1);
        onWatched();
    }));

    /// <summary>Nothing is paid for a song that can't be had.</summary>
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

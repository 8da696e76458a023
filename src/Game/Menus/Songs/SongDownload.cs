using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Downloads songs for playing offline, in return for a film.</summary>
public static class SongDownload
{
    public static bool IsOffered(Song song) => GameConfig.ENABLE_DOWNLOAD_SONG_BUTTON >= 1 && !AssetDeliveryDownload.Instance.IsDownloaded(song);

    /// <param name="download">Called once the film has been watched.</param>
    public static void Offer(Action download)
    {
        var popup = CommonPopup.ins;
        popup.Show(
            TextTranslator.Translate("DOWNLOAD SONG"), TextTranslator.Translate("Watch an ads to download song and play it offline? Thank for support us!"),
            TextTranslator.Translate("Yes"), () =>
            {
                popup.Hide();
                RewardFilm.Watch(download);
            },
            TextTranslator.Translate("No"), popup.Hide, closeWhenTouchOut: true);
    }

    /// <summary>Offers a song. It is downloaded in the queue, so the player can go on.</summary>
    /// <param name="onStarted">Called when the song is in the queue.</param>
    public static void OfferInQueue(Song song, Action? onStarted = null)
    {
        if (DownloadManager.Instance.IsDownloadingSong(song))
            return;
        Offer(() =>
        {
            DownloadManager.Instance.DownloadSong(song, null, null, null);
            onStarted?.Invoke();
        });
    }

    /// <summary>Downloads songs one after the other. If one fails, those before it are kept.</summary>
    /// <param name="songs">Songs that are downloaded already are skipped.</param>
    /// <param name="onDone">Called only if all songs are there.</param>
    public static void Start(List<Song> songs, Action onDone) => Scenes.Find<SceneController>()!.StartRoutine(Download(songs, onDone));

    private static IEnumerator Download(List<Song> songs, Action onDone)
    {
        SmallLoadingUI.Instance.ShowLoading(true);
        try
        {
            foreach (var song in songs)
            {
                yield return AssetDeliveryDownload.Instance.CheckAndDownloadMap(song, autoUnloadAsset: true, unloadAllLoadedObjects: true);
                if (!AssetDeliveryDownload.Instance.IsDownloaded(song))
                {
                    ToastManager.Instance.showToast(TextTranslator.Translate("Download failed"), mark: ToastMark.Error);
                    yield break;
                }
            }

            ToastManager.Instance.showToast(TextTranslator.Translate("Downloaded successfully"), mark: ToastMark.Success);
            onDone();
        }
        finally
        {
            SmallLoadingUI.Instance.HideLoading();
        }
    }
}

using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Downloads songs for playing offline, in return for a film.</summary>
public static class SongDownload
{
    public static bool IsOffered(Song song) => GameConfig.ENABLE_DOWNLOAD_SONG_BUTTON >= 1 && !AssetDeliveryDownload.Instance.IsDownloaded(song);

    /// <summary>Offers songs. They are downloaded in the queue, so the player can go on.</summary>
    /// <param name="songs">Songs that are downloaded or in the queue already are skipped.</param>
    public static void Offer(IEnumerable<Song> songs)
    {
        var missing = songs.Where(static song => !AssetDeliveryDownload.Instance.IsDownloaded(song) && !DownloadManager.Instance.IsDownloadingSong(song)).ToList();
        if (missing.Count == 0)
            return;
        var popup = CommonPopup.ins;
        popup.Show(
            TextTranslator.Translate("DOWNLOAD SONG"), TextTranslator.Translate("Watch an ads to download song and play it offline? Thank for support us!"),
            TextTranslator.Translate("Yes"), () =>
            {
                popup.Hide();
                RewardFilm.Watch(() => missing.ForEach(static song => DownloadManager.Instance.DownloadSong(song, null, null, null)));
            },
            TextTranslator.Translate("No"), popup.Hide, closeWhenTouchOut: true);
    }
}

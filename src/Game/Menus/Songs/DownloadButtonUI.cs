using Engine;
using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>Offers to download a song or all songs of a week. While they are in the queue, the button shows their progress, whichever screen it was started on.</summary>
public sealed class DownloadButtonUI : Component
{
    /// <summary>Shown while a song is in the queue.</summary>
    public SceneObject iconLoading;

    /// <summary>Its fill is the progress.</summary>
    public Image progress;

    private Song[] songs = [];

    /// <param name="offered">Without songs, the button is hidden.</param>
    public void Show(params Song[] offered)
    {
        songs = offered;
        SetActive(songs.Length > 0);
        ShowProgress();
    }

    protected override void OnUpdate()
    {
        bool wasLoading = iconLoading.IsActive;
        ShowProgress();
        if (wasLoading && !iconLoading.IsActive)
            Show(Array.FindAll(songs, static song => !AssetDeliveryDownload.Instance.IsDownloaded(song)));   // those that failed are offered again
    }

    private void ShowProgress()
    {
        float? share = DownloadManager.Instance.ProgressOf(songs);
        iconLoading.SetActive(share is not null);
        progress.fill = share ?? 0;
    }
}

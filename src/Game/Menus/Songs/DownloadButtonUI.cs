using Engine;
using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>Offers to download a song. While it is in the queue, the button shows its progress, whichever screen it was started on.</summary>
public sealed class DownloadButtonUI : Component
{
    /// <summary>Shown while the song is in the queue.</summary>
    public SceneObject iconLoading;

    /// <summary>Its fill is the progress.</summary>
    public Image progress;

    private Song? song;

    /// <summary>Null hides the button.</summary>
    public void Show(Song? shown)
    {
        song = shown is not null && SongDownload.IsOffered(shown) ? shown : null;
        SetActive(song is not null);
        ShowProgress();
    }

    protected override void OnUpdate()
    {
        bool wasLoading = iconLoading.IsActive;
        ShowProgress();
        if (wasLoading && !iconLoading.IsActive)
            Show(song);   // after a success there is nothing left to offer
    }

    private void ShowProgress()
    {
        float? share = song is null ? null : DownloadManager.Instance.ProgressOf(song);
        iconLoading.SetActive(share is not null);
        progress.fill = share ?? 0;
    }
}

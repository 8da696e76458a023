using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Content;

/// <summary>Downloads what the player has asked for, one after another. Downloads go on while screens change.</summary>
public sealed class DownloadManager : Singleton<DownloadManager>
{
    private readonly List<ItemDownloadInfo> listItemDownloads = [];
    private bool isBusy;

    /// <summary>Adds a song to the queue. If it is already there, only its first callbacks are called.</summary>
    public void DownloadSong(Song song, Action<Song>? onSuccess, Action<Song>? onFailure, Action<float>? onProgress)
    {
        if (!IsDownloadingSong(song))
            listItemDownloads.Add(new SongDownloadInfo(song, onSuccess, onFailure, onProgress));
    }

    /// <summary>Adds a character to the queue. If it is already there, only its first callbacks are called.</summary>
    public void DownloadCharacter(
        CharacterResource characterResource, Action<CharacterResource>? onSuccess, Action<CharacterResource>? onFailure, Action<float>? onProgress)
    {
        if (!IsDownloadingCharacter(characterResource))
            listItemDownloads.Add(new CharacterDownloadInfo(characterResource, onSuccess, onFailure, onProgress));
    }

    public bool IsDownloadingSong(Song song) => ProgressOf(song) is not null;

    /// <summary>Returns the progress of a song from 0 to 1, or null if it isn't in the queue.</summary>
    public float? ProgressOf(Song song)
    {
        foreach (var item in listItemDownloads)
            if (item is SongDownloadInfo info && info.song == song)
                return info.Progress;
        return null;
    }

    public bool IsDownloadingCharacter(CharacterResource characterResource) =>
        listItemDownloads.Exists(i => i is CharacterDownloadInfo info && info.characterResource == characterResource);

    protected override void OnUpdate()
    {
        if (!isBusy && listItemDownloads.Count > 0)
            StartRoutine(Run(listItemDownloads[0]));
    }

    private IEnumerator Run(ItemDownloadInfo item)
    {
        isBusy = true;
        bool isDone = false;
        try
        {
            DebugLogger.Log("START DOWNLOAD :: " + item);
            var steps = item switch
            {
                SongDownloadInfo s => AssetDeliveryDownload.Instance.DownloadMap(s.song, true, () => isDone = true, null, s.Advance),
                CharacterDownloadInfo c => LoadCharacter(c, () => isDone = true),
                _ => throw new NotSupportedException($"Nobody downloads a {item.GetType().Name}."),
            };
            yield return steps;
        }
        finally
        {
            // This must also happen after an error, or the queue would be stuck.
            listItemDownloads.Remove(item);
            isBusy = false;
            if (!Application.IsQuitting)
                Tell(item, isDone);
        }
    }

    private IEnumerator LoadCharacter(CharacterDownloadInfo info, Action onSuccess)
    {
        var resource = info.characterResource;
        foreach (object? value in resource.IsGifCharacter ? resource.gifCharacterData.Download() : resource.Load(this))
        {
            if (value is ResourceLoadResult)
                onSuccess();
            if (value is ResourceLoadResult or ResourceLoadEmpty)
                yield break;
            if (value is DownloadProgressResult progress)
                info.OnProgress?.Invoke(progress.progress);
            yield return value;
        }

        if (resource.IsGifCharacter && resource.IsDownloaded)
            onSuccess();
    }

    private void Tell(ItemDownloadInfo item, bool isDone)
    {
        StartRoutine(ShowToast(isDone));
        if (item is SongDownloadInfo s)
            (isDone ? s.OnSuccess : s.OnFailure)?.Invoke(s.song);
        else if (item is CharacterDownloadInfo c)
            (isDone ? c.OnSuccess : c.OnFailure)?.Invoke(c.characterResource);
    }

    private static IEnumerator ShowToast(bool isDone)
    {
        yield return Wait.Until(static () => GameController.THIS is null);   // during a play it would cover the notes
        if (isDone)
            ToastManager.Instance.showToast(TextTranslator.Translate("Downloaded successfully"), mark: ToastMark.Success);
        else
            ToastManager.Instance.showToast(TextTranslator.Translate("Download failed"), mark: ToastMark.Error);
    }
}

using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Downloads what the player has asked for, one after another. Downloads go on while screens change.</summary>
public sealed class DownloadManager : Singleton<DownloadManager>
{
    private readonly List<ItemDownloadInfo> listItemDownloads = [];
    private bool isBusy;

    // Whether the downloads that the player hasn't been told about were successful. Null if there are none.
    private bool? news;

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

    public bool IsDownloadingSong(Song song) => Find(song) is not null;

    /// <summary>Returns how much of some songs is downloaded, from 0 to 1, or null if none of them is in the queue. Those that are packed with the game don't count.</summary>
    public float? ProgressOf(ReadOnlySpan<Song> songs)
    {
        float sum = 0;
        int count = 0;
        bool isQueued = false;
        foreach (var song in songs)
        {
            if (song.isIncludeInBuild)
                continue;
            var item = Find(song);
            isQueued |= item is not null;
            sum += item?.Progress ?? 1;
            count++;
        }

        return isQueued ? sum / count : null;
    }

    public bool IsDownloadingCharacter(CharacterResource characterResource) =>
        listItemDownloads.Exists(i => i is CharacterDownloadInfo info && info.characterResource == characterResource);

    protected override void OnUpdate()
    {
        if (!isBusy && listItemDownloads.Count > 0)
            StartRoutine(Run(listItemDownloads[0]));

        // One toast for all, because small songs follow each other faster than toasts vanish. During a play it would cover the notes.
        if (news is { } isDone && listItemDownloads.Count == 0 && GameController.THIS is null)
        {
            news = null;
            if (isDone)
                ToastManager.Instance.showToast(TextTranslator.Translate("Downloaded successfully"), mark: ToastMark.Success);
            else
                ToastManager.Instance.showToast(TextTranslator.Translate("Download failed"), mark: ToastMark.Error);
        }
    }

    private SongDownloadInfo? Find(Song song)
    {
        foreach (var item in listItemDownloads)
            if (item is SongDownloadInfo info && info.song.id == song.id)   // a newer catalogue has its own object for it
                return info;
        return null;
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
        news = isDone && news != false;
        if (item is SongDownloadInfo s)
            (isDone ? s.OnSuccess : s.OnFailure)?.Invoke(s.song);
        else if (item is CharacterDownloadInfo c)
            (isDone ? c.OnSuccess : c.OnFailure)?.Invoke(c.characterResource);
    }
}

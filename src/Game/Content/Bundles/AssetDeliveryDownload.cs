using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Content;

/// <summary>
/// Loads the stage of a song before it is played: from the packed templates, or from a bundle that is packed or downloaded.
/// Only one load runs at a time. Stages of other songs stay loaded.
/// </summary>
public sealed class AssetDeliveryDownload : Singleton<AssetDeliveryDownload>
{
    private readonly List<LoadedMap> loadedBundles = [];
    private bool isLoading;

    /// <summary>Whether the last load has ended, successfully or not.</summary>
    public bool isDone { get; private set; }

    /// <summary>Song whose stage was loaded last.</summary>
    public Song? currentSong { get; private set; }

    public GameDifficultMode loadedDifficulty { get; private set; } = GameDifficultMode.normal;

    public Bundle? currentBundle => currentSong is null ? null : BundleOf(currentSong);

    private static GameDifficultMode Difficulty => PlaySetup.Current.Difficulty;

    /// <summary>Returns another template of the current bundle; null if there is none.</summary>
    public SceneObject? GetMapAssetFromBunlde(string assetName) => Find(currentBundle, assetName);

    public SceneObject? GetMapAsset(string assetName, bool isIncludeInBuild) => GetMapAsset(currentBundle, assetName, isIncludeInBuild);

    /// <summary>Returns the stage for the current difficulty, or else the one for normal. Null if neither is loaded.</summary>
    public SceneObject? GetMap(Song song) =>
        GetMapAsset(BundleOf(song), song.GetIdWithDifficulty(), song.isIncludeInBuild)
        ?? (Difficulty == GameDifficultMode.normal ? null : GetMapAsset(BundleOf(song), song.id, song.isIncludeInBuild));

    /// <summary>Whether the song can be played now.</summary>
    public bool IsLoaded(Song song) => song.isIncludeInBuild || BundleOf(song) is not null || song.HasCachedAsset;

    /// <summary>Whether the song can be played without a download.</summary>
    public bool IsDownloaded(Song song) => song.isIncludeInBuild || song.HasCachedAsset;

    /// <summary>Loads the stage of a song, so that <see cref="GetMap"/> returns it. A routine.</summary>
    /// <param name="autoUnloadAsset">Has no effect. Only <see cref="UnloadAllCurrentAssets"/> closes bundles, because others may use them.</param>
    /// <param name="unloadAllLoadedObjects">Has no effect. What was loaded always stays usable.</param>
    /// <param name="progressCallback">Receives the progress, from 0 to 1. It reaches 1 only if the stage was loaded.</param>
    public IEnumerator CheckAndDownloadMap(Song song, bool autoUnloadAsset, bool unloadAllLoadedObjects, Action<float>? progressCallback = null)
    {
        while (isLoading)
            yield return null;
        (isLoading, isDone) = (true, false);
        try
        {
            DebugLogger.Log($"CheckAndDownloadMap : last  song id : {currentSong?.id ?? "null"} song id : {song.id} current asset : {currentBundle is not null}");
            if (BundleOf(song) is not null)
                MakeCurrent(song);
            else if (song.NeedToDownloadAsset)
                yield return DownloadAndOpen(song, progressCallback);
            else if (song.isIncludeInBuild)
                yield return LoadPacked(song);
            else
                yield return FailPack(song);
            if (IsLoaded(song))
                progressCallback?.Invoke(1);
        }
        finally
        {
            (isLoading, isDone) = (false, true);
        }
    }

    /// <summary>Downloads the bundle of a song, but doesn't open it. Calls one of the first two callbacks at the end. A routine.</summary>
    public IEnumerator DownloadMap(Song song, bool autoUnloadAsset, Action? onSuccess, Action? onFail, Action<float>? onProgress)
    {
        bool isThere = !song.NeedToDownloadAsset && GetMap(song) is not null;
        if (song.NeedToDownloadAsset)
            yield return Download(song, onProgress, found => isThere = found);
        if (!isThere)
            yield return FailPack(song);
        (isThere ? onSuccess : onFail)?.Invoke();
    }

    /// <summary>Closes the bundles of all other songs.</summary>
    public void UnloadAllCurrentAssets(Song? song)
    {
        foreach (var map in loadedBundles.Where(m => m.Song.id != song?.id))
            map.Bundle.Dispose();
        loadedBundles.RemoveAll(m => !m.Bundle.IsOpen);
    }

    /// <summary>Deletes what was downloaded for a song that can't be played, so that the next try gets what the server has by then.</summary>
    public void Discard(Song song)
    {
        foreach (var map in loadedBundles.Where(m => m.Song.id == song.id))
            map.Bundle.Dispose();
        song.ClearCachedAsset();
    }

    private static SceneObject? GetMapAsset(Bundle? bundle, string name, bool isIncludeInBuild) =>
        Find(bundle, name) ?? (isIncludeInBuild ? Resources.Load<SceneObject>("maps/" + name) : null);

    private static SceneObject? Find(Bundle? bundle, string name) => bundle is null ? null : BundleAssets.Exact<SceneObject>(bundle, name);

    /// <param name="onDone">Called at the end with whether the file is there.</param>
    private static IEnumerator Download(Song song, Action<float>? onProgress, Action<bool> onDone)
    {
        string path = song.GetBundleFilePath(Difficulty) ?? "";
        var (first, second) = Settings.IsUseMainServer ? (song.AssetUrl, song.BackupAssetUrl) : (song.BackupAssetUrl, song.AssetUrl);
        if (first.Length == 0)
            (first, second) = (second, "");
        return ApplicationClient.Instance.AssetClient.Download(first, path, allowToCache: true, isLoadData: false, second, BundleFile.IsReadable).Then(file =>
        {
            if (!file.isFromCache)
                DataStores.Instance.ProfileStore.SetSongAssetTime(song.id, DateTime.UtcNow);
            DebugLogger.Log($"Download file completed :: {song.id}");
            onDone(true);
        }, _ => onDone(false), onProgress);
    }

    private static void ShowProgress(Song song, string label, float fraction)
    {
        string size = song.bundleFileSize > 0 ? $" of {song.bundleFileSize}MB" : "";
        SceneLoading.Instance.ShowCustomLoadingText($"{label} {song.songName}...{(int)(fraction * 100)}%{size}");
    }

    /// <summary>Logs that there is no stage. In a store that delivers packs on demand, this would be the place to ask for one.</summary>
    private static IEnumerator FailPack(Song song)
    {
        DebugLogger.Log("This song is load from server");
        yield return null;
        Log.Error($"Couldn't load pack {song.weekId} : Not support asset delivery");
    }

    /// <summary>Returns the song's bundle for the current difficulty, or null if it isn't open.</summary>
    private Bundle? BundleOf(Song song)
    {
        string? path = song.GetBundleFilePath(Difficulty);
        return loadedBundles.FindLast(m => m.Song.id == song.id && m.Path == path && m.Bundle.IsOpen)?.Bundle;
    }

    private void MakeCurrent(Song song) => (currentSong, loadedDifficulty) = (song, Difficulty);

    private void OnPackLoaded(Song song, Bundle bundle)
    {
        MakeCurrent(song);
        loadedBundles.Add(new(song, song.GetBundleFilePath(Difficulty)!, bundle));
        DebugLogger.Log("All asset packs loaded");
    }

    private IEnumerator DownloadAndOpen(Song song, Action<float>? progressCallback)
    {
        string label = TextTranslator.Translate(song.HasCachedAsset ? "Loading song from cached" : "Downloading map");
        bool isThere = false;
        yield return Download(song, progress =>
        {
            ShowProgress(song, label, progress);
            progressCallback?.Invoke(progress);
        }, found => isThere = found);

        Bundle? bundle = null;
        if (isThere)
            yield return AssetBundleCenter.Instance.LoadLocalAssetBundleAsync(song.GetBundleFilePath(Difficulty)!, isManualRelease: true, opened => bundle = opened);
        if (bundle is not null)
            OnPackLoaded(song, bundle);
        else
            yield return FailPack(song);
    }

    private IEnumerator LoadPacked(Song song)
    {
        string url = song.GetStreamingMapUrl(Difficulty);
        DebugLogger.Log($"Load from streaming asset : {url}");
        var opening = BundleFile.OpenPackedAsync(url);
        yield return opening;
        if (opening.Result is { } bundle)
        {
            OnPackLoaded(song, bundle);
            yield break;
        }

        yield return Resources.LoadAsync<SceneObject>("maps/" + song.GetIdWithDifficulty());
        yield return Resources.LoadAsync<SceneObject>("maps/" + song.id);
        MakeCurrent(song);
    }
}

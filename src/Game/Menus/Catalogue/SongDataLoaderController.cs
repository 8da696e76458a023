/*
 * Runs two downloads in sequence by polling: OnUpdate looks at the flags each frame and starts
 * whichever download is due. A start flag keeps the next frame from starting the same download
 * again, and a done flag, set on success, on failure or when settings rule the download out, lets
 * the sequence move on. The results go to LevelController, through PrepareListSong for the songs
 * and UpdateSongDataAds for the advertised ones. To run a download again, both of its flags must
 * be cleared.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Downloads newer catalogues once after each start of the game: first the songs, then the advertised songs.</summary>
public sealed class SongDataLoaderController : Component
{
    private static SongDataLoaderController? current;

    public SongData? defaultSongData;
    public SongData? defaultSongDataAds;

    /// <summary>Whether the game's own banners are shown without waiting for the catalogue.</summary>
    public bool isSkipDownload;

    /// <summary>Called when a new catalogue is in use.</summary>
    public SceneEvent onDownloadedSongData = new();

    public static SongDataLoaderController? ins => Services.Current(current);

    // The settings screen resets the following flags when it restarts the game.
    public bool isStartDownloadSongData { get; set; }

    /// <summary>Whether the download has ended, successfully or not, or isn't needed.</summary>
    public bool isDownloadedSongData { get; set; }

    public bool isStartDownloadSongDataAds { get; set; }

    public bool isDownloadedSongDataAds { get; set; }

    /// <summary>
    /// Empty if there is no default catalogue or it names no address; OnUpdate then counts the
    /// download as ended.
    /// </summary>
    private string Url => defaultSongData?.CloudSongDataUrl ?? "";

    private string AdsUrl => defaultSongDataAds?.CloudSongDataAdsUrl ?? "";

    protected override void OnCreate()
    {
        // The instance registered first stays. A later one destroys itself before it loads
        // anything.
        if (ins is not null)
        {
            Object.Destroy();
            return;
        }

        current = this;
        Services.Keep(this);
        defaultSongData ??= Resources.Load<SongData>("SongData");
        defaultSongDataAds ??= Resources.Load<SongData>("SongDataAds");
    }

    protected override void OnUpdate()
    {
        // Reads as "both have ended, or the remote values aren't loaded". A missing RemoteConfig
        // also means waiting, because null differs from true.
        if (isDownloadedSongData && isDownloadedSongDataAds || RemoteConfig.ins?.isLoad != true)
            return;
        // Each condition is enough by itself. The flag is only ever turned on here, and a download
        // skipped this way doesn't raise onDownloadedSongData.
        isDownloadedSongData |= GameConfig.IS_CALL_API_REQUEST < 1 || GameConfig.ENABLE_TO_LOAD_SONG_DATA < 1 || Url.Length == 0
            || !PlayerProgressStore.IsEnableRemoteConfigLoadSongData();
        isDownloadedSongDataAds |= GameConfig.IS_CALL_API_REQUEST < 1 || GameConfig.ENABLE_TO_LOAD_SONG_DATA_ADS < 1 || AdsUrl.Length == 0;

        if (!isDownloadedSongData && !isStartDownloadSongData)
            DownloadSongData();
        // Tests the flag again after the lines above, so if the songs are skipped, the advertised
        // ones can start in the same frame.
        if (isDownloadedSongData && !isDownloadedSongDataAds && !isStartDownloadSongDataAds)
            DownloadSongDataAds();
    }

    private static void ShowProgress(float fraction)
    {
        // Zero leaves the text as it is; 0.4567 shows as 45.67%, with a point in every culture.
        if (fraction > 0)
            SceneLoading.Instance.ShowCustomLoadingText(FormattableString.Invariant($"Loading Song Data: {fraction * 100:0.00}%"));
    }

    private void DownloadSongData()
    {
        isStartDownloadSongData = true;
        DebugLogger.Log("START DOWNLOAD SONG DATA");
        // Kept in a local, so that the address stored on completion is the one requested, even if
        // Url changes meanwhile.
        string url = Url;
        bool isNewUrl = PlayerProgressStore.GetSongDataUrlDownloaded() != url;
        Log.Info($"SongData Expired: {SongData.IsExpired} - has new song data url ::  {isNewUrl}");
        SongData? found = null;   // set on a worker thread, which also checks whether the file can be used
        // The cached file may serve only if it hasn't expired and came from this same address. The
        // last argument reads the file and fills "found"; the success callback relies on that
        // check having passed before it runs.
        ApplicationClient.Instance.AssetClient.Download(
            url, SongData.AbsoluteCachedSongDataAssetPath, isCached => OnSongDataDownloaded(found!, url, isCached), OnSongDataFailed, ShowProgress,
            allowToCache: !SongData.IsExpired && !isNewUrl, defaultSongData?.CloudSongDataBackupUrl, path => (found = SongDataFile.Read(path)) is not null);
    }

    private void OnSongDataDownloaded(SongData data, string url, bool isCached)
    {
        DebugLogger.Log("DOWNLOAD SongData COMPLETE");
        // Only a fresh file renews the stored time and address. Doing so for a cached one would
        // make it look newer than it is.
        if (!isCached)
        {
            DataStores.Instance.ProfileStore.SetCachedSongDataTime(DateTime.UtcNow);
            PlayerProgressStore.SetSongDataUrlDownloaded(url);
        }

        // The catalogue is handed over before the flag and the event, so that whoever reacts to
        // them finds it in place. This also happens for a cached file.
        LevelController.ins.PrepareListSong(data);
        data.ClearExpiredSongAssets();
        isDownloadedSongData = true;
        onDownloadedSongData.Invoke();
    }

    private void OnSongDataFailed()
    {
        // A failure counts as ended too, or the advertised songs would never get their turn. The
        // event isn't raised.
        isDownloadedSongData = true;
        DebugLogger.LogError("Load song data failed: " + Url);
    }

    private void DownloadSongDataAds()
    {
        isStartDownloadSongDataAds = true;
        DebugLogger.Log("START DOWNLOAD SONG DATA ADS");
        string url = AdsUrl;
        bool isNewUrl = PlayerProgressStore.GetSongDataAdsUrlDownloaded() != url;
        Log.Info($"SongDataAds Expired: {SongData.IsSongDataAdsExpired} - has new song data ads url :: {isNewUrl}");
        SongData? found = null;
        // Works like the request for the songs, but with its own expiry, address and reader, and
        // without showing progress.
        ApplicationClient.Instance.AssetClient.Download(
            url, SongData.AbsoluteCachedSongDataAdsAssetPath, isCached => OnSongDataAdsDownloaded(found!, url, isCached), OnSongDataAdsFailed, onProgress: null,
            allowToCache: !SongData.IsSongDataAdsExpired && !isNewUrl, defaultSongDataAds?.CloudSongDataBackupUrl, path => (found = SongDataFile.ReadAds(path)) is not null);
    }

    private void OnSongDataAdsDownloaded(SongData data, string url, bool isCached)
    {
        DebugLogger.Log("DOWNLOAD SongDataAds COMPLETE");
        if (!isCached)
        {
            DataStores.Instance.ProfileStore.SetCachedSongDataAdsTime(DateTime.UtcNow);
            PlayerProgressStore.SetSongDataAdsUrlDownloaded(url);
        }

        LevelController.ins.UpdateSongDataAds(data);
        data.ClearExpiredSongAssets();
        isDownloadedSongDataAds = true;
    }

    private void OnSongDataAdsFailed()
    {
        isDownloadedSongDataAds = true;
        DebugLogger.LogError("Load song data ads failed: " + AdsUrl);
    }
}

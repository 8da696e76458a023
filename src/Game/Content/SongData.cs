using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Catalogue of songs, story weeks, mods and events. One is packed with the game, and a server may have a newer one.</summary>
public sealed class SongData : IJsonOnDeserialized
{
    public const string ResourceCachedSongDataAssetPath = "Cached/SongData/cachedSongData";
    public const string ResourceCachedSongDataAdsAssetPath = "Cached/SongDataAds/cachedSongDataAds";

    public List<Song> listSong = [];

    /// <summary>Song that is being edited in authoring tools.</summary>
    public Song? tempSong;
    public List<string> listNewSongsID = [];
    public List<string> listHotSongsID = [];
    public List<WeekRelationship> weeksRelationships = [];
    public List<ModInfo> modInfos = [];
    public string cloudSongDataUrl = "";
    public string cloudSongDataBackupUrl = "";

    // Application for which the data was made.
    public string cloudSongDataGamePackageId = "";
    public string cloudSongDataGameVersion = "";

    /// <summary>In megabytes.</summary>
    public float bundleFileSize;
    public int buildVersion;

    /// <summary>Number of songs that are packed with the game.</summary>
    public int numSongBuild;
    public RawCloudAdsBanner[] localAdsBanners = [];
    public List<EventDataMaster> eventDataMasters = [];

    /// <summary>Additions to one of these events.</summary>
    public EventData? eventData;

    private readonly List<Picture> characterIcons = [];

    public static string AbsoluteCachedSongDataAssetPath => Path.Combine(Application.DataFolder, ResourceCachedSongDataAssetPath);

    public static string AbsoluteCachedSongDataAdsAssetPath => Path.Combine(Application.DataFolder, ResourceCachedSongDataAdsAssetPath);

    /// <summary>Whether the downloaded catalogue is too old. Also true if its date is unknown.</summary>
    public static bool IsExpired => DataStores.Instance.ProfileStore.IsCachedSongDataExpired();

    public static bool IsSongDataAdsExpired => DataStores.Instance.ProfileStore.IsCachedSongDataAdsExpired();

    [JsonIgnore]
    public string CloudSongDataUrl =>
        TestedUrl.Length > 0 ? TestedUrl : GameConfig.SONG_DATA_URL.Length > 0 ? GameConfig.SONG_DATA_URL : ContentAddress.Find(cloudSongDataUrl);

    [JsonIgnore]
    public string CloudSongDataBackupUrl =>
        TestedUrl.Length > 0 ? "" : GameConfig.SONG_DATA_BACKUP_URL.Length > 0 ? GameConfig.SONG_DATA_BACKUP_URL : ContentAddress.Find(cloudSongDataBackupUrl);

    [JsonIgnore]
    public string CloudSongDataAdsUrl => GameConfig.SONG_DATA_ADS_URL.Length > 0 ? GameConfig.SONG_DATA_ADS_URL : ContentAddress.Find(cloudSongDataUrl);

    /// <summary>Address that a tester has entered. There is no second address for it, so that the tester notices if it doesn't answer.</summary>
    private static string TestedUrl => ContentAddress.FindForeign(PlayerProgressStore.GetDebugSongDataUrl());

    /// <summary>Songs that can be played without a connection.</summary>
    [JsonIgnore]
    public List<Song> listSongOffline => listSong.FindAll(s => s.isIncludeInBuild || AssetDeliveryDownload.Instance.IsDownloaded(s));

    /// <summary>Icons of all singers. There is only one of each name, because players' avatars are stored by name.</summary>
    [JsonIgnore]
    public List<Picture> CharacterIcons
    {
        get
        {
            if (characterIcons.Count == 0)
                characterIcons.AddRange(listSong.SelectMany(s => (Picture?[])[s.myCharacterIcon, s.opCharacterIcon]).OfType<Picture>().DistinctBy(NameOf));
            return characterIcons;
        }
    }

    /// <summary>Returns the first icon if there is none with this name.</summary>
    public Picture? GetCharacterIcon(string iconId) => CharacterIcons.Find(i => NameOf(i) == iconId) ?? CharacterIcons.FirstOrDefault();

    public void OnDeserialized()
    {
        if (eventData is not null && eventDataMasters.Find(e => e.eventId == eventData.eventId) is { } master)
            eventData.AddTo(master);
    }

    public List<Song> GetSongsNeedingDownloadLink() => listSong.FindAll(static s => s.NeedToAddDownloadLink);

    public void ClearExpiredSongAssets()
    {
        foreach (var song in listSong.Where(s => s.IsAssetExpired))
        {
            song.ClearCachedAsset();
            DebugLogger.Log("ClearExpiredSongAssets: " + song.songName);
        }
    }

    public void ClearAllSongAssets() => listSong.ForEach(s => s.ClearCachedAsset());

    private static string NameOf(Picture icon) => Path.GetFileName(icon.Path);
}

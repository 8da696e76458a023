using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>A catalogue: songs, the story around them, mods and events. Packed with the game, or newer from a server.</summary>
public sealed class SongData
{
    public const string ResourceCachedSongDataAssetPath = "Cached/SongData/cachedSongData";
    public const string ResourceCachedSongDataAdsAssetPath = "Cached/SongDataAds/cachedSongDataAds";

    public List<Song> listSong = [];

    /// <summary>What authoring tools are working on.</summary>
    public Song? tempSong;
    public List<string> listNewSongsID = [];
    public List<string> listHotSongsID = [];
    public List<WeekRelationship> weeksRelationships = [];
    public List<ModInfo> modInfos = [];
    public string cloudSongDataUrl = "";
    public string cloudSongDataBackupUrl = "";

    // The application that the data was made for.
    public string cloudSongDataGamePackageId = "";
    public string cloudSongDataGameVersion = "";

    /// <summary>Megabytes.</summary>
    public float bundleFileSize;
    public int buildVersion;

    /// <summary>How many songs are packed with the game.</summary>
    public int numSongBuild;
    public RawCloudAdsBanner[] localAdsBanners = [];
    public List<EventDataMaster> eventDataMasters = [];

    private readonly List<Picture> characterIcons = [];

    public static string AbsoluteCachedSongDataAssetPath => Path.Combine(Application.DataFolder, ResourceCachedSongDataAssetPath);

    public static string AbsoluteCachedSongDataAdsAssetPath => Path.Combine(Application.DataFolder, ResourceCachedSongDataAdsAssetPath);

    /// <summary>Also without a date.</summary>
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

    /// <summary>Of a tester, who wants to know when it doesn't answer: no other one steps in.</summary>
    private static string TestedUrl => ContentAddress.FindForeign(PlayerProgressStore.GetDebugSongDataUrl());

    /// <summary>The songs that can be played without a connection.</summary>
    [JsonIgnore]
    public List<Song> listSongOffline => listSong.FindAll(s => s.isIncludeInBuild || AssetDeliveryDownload.Instance.IsDownloaded(s));

    /// <summary>Of all singers, each once.</summary>
    [JsonIgnore]
    public List<Picture> CharacterIcons
    {
        get
        {
            if (characterIcons.Count == 0)
                characterIcons.AddRange(listSong.SelectMany(s => (Picture?[])[s.myCharacterIcon, s.opCharacterIcon]).OfType<Picture>().Distinct());
            return characterIcons;
        }
    }

    /// <summary>The first icon for an unknown name.</summary>
    public Picture? GetCharacterIcon(string iconId) => CharacterIcons.Find(i => Path.GetFileName(i.Path) == iconId) ?? CharacterIcons.FirstOrDefault();

    public void ClearExpiredSongAssets()
    {
        foreach (var song in listSong.Where(s => s.IsAssetExpired))
        {
            song.ClearCachedAsset();
            DebugLogger.Log("ClearExpiredSongAssets: " + song.songName);
        }
    }

    public void ClearAllSongAssets() => listSong.ForEach(s => s.ClearCachedAsset());
}

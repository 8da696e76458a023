using System.Globalization;
using System.Reflection;
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Content;

/// <summary>Song of the catalogue. All lists and screens share the same object.</summary>
public sealed class Song : ISongEntry
{
    public const string TutorialId = "tutorial";

    /// <summary>Songs whose opponent is always unlocked: the tutorial and the first song of the story.</summary>
    private static readonly string[] defaultUnlockSongIds = [TutorialId, "puddle-frog"];

    private static readonly string[] AudioEndings = [".mp3", ".wav", ".ogg"];

    /// <summary>Title of the song in authoring tools.</summary>
    public string name = "";

    /// <summary>Id of the mod that the song belongs to; empty for songs of the story.</summary>
    public string modId = "";
    public string modName = "";
    public string songName = "";
    public string singer = "";

    /// <summary>Id of the song. All its preference keys and file names contain it.</summary>
    public string id = "";

    /// <summary>Name of the sound and chart files, if it differs from <see cref="id"/>.</summary>
    public string? fileId = "";
    public float speedMultipleEasy = 1;
    public float speedMultiple = 1;
    public float speedMultipleHard = 1;
    public float speedMultipleHell = 1;
    public bool hasVocal = true;

    /// <summary>Number of the week. It is set whenever the catalogue is prepared.</summary>
    public int week = 1;
    public string weekId = "";
    public Picture? myCharacterIcon;
    public Picture? opCharacterIcon;
    public Picture? modIcon;
    public bool isDataSwap;

    /// <summary>Whether players can choose the song's stage for other songs.</summary>
    public bool isSelectBackground = true;

    /// <summary>Whether the song's chart and stage are packed with the game.</summary>
    public bool isIncludeInBuild = true;
    public bool isFastFollow;
    public bool isInstallTime;
    public bool isMappingNote;
    public bool hasNoteUpMode = true;
    public bool isFreePlayOnly;

    /// <summary>In seconds.</summary>
    public float startTime;

    /// <summary>In seconds; 0 stands for the end of the music.</summary>
    public float endTime;
    public bool isConvertData;

    // Coins for clearing the song; -1 stands for the configured amount.
    public int numCoinBonusEasy = -1;
    public int numCoinBonusNormal = -1;
    public int numCoinBonusHard = -1;
    public int numCoinBonusHell = -1;

    /// <summary>How the song is unlocked. The coin rule sets it whenever the catalogue is prepared.</summary>
    public SongUnlockType unlockType = SongUnlockType.BY_ADS;
    public int numCoinUnlock = -1;
    public SongType songType;
    public string songAdsUrl = "";
    public bool unlock;
    public bool IsOnline;
    public bool hasSongData = true;
    public int costAds;
    public string songNameUnicode = "";
    public string singerUnicode = "";
    public string playerIconAssetUrl = "";
    public string opIconAssetUrl = "";
    public string musicPreviewAssetUrl = "";
    public string musicPreviewAssetBackupUrl = "";
    public SongUrlCollection songUrlCollection = new();

    /// <summary>Template of an animation that plays before the song.</summary>
    public string StartAnimationPrefabId = "";

    /// <summary>In megabytes.</summary>
    public float bundleFileSize;

    /// <summary>Date in the form 2026-07-30, or empty.</summary>
    public string createdDate = "";
    public int specialMaxPPBonus;
    public int maxPP;
    public int bpm;

    public Song()
    {
    }

    public Song(string id, string fileId, string songName, string singer, bool unlock, bool isOnline, bool hasSongData, bool hasVocal)
    {
        (this.id, this.fileId, this.songName, this.singer) = (id, fileId, songName, singer);
        (this.unlock, IsOnline, this.hasSongData, this.hasVocal) = (unlock, isOnline, hasSongData, hasVocal);
        BuildDisplayName();
    }

    /// <summary>Copies all fields. Both songs share the object with the download addresses.</summary>
    public Song(Song other)
    {
        foreach (var field in typeof(Song).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            field.SetValue(this, field.GetValue(other));
        BuildDisplayName();
    }

    /// <summary>Price in coins according to the coin rule; -1 stands for the configured price.</summary>
    [JsonIgnore]
    public int NumCoinUnlockRuntime { get; set; }

    [JsonIgnore]
    public SongUrlCollection SongUrlCollection => songUrlCollection;

    [JsonIgnore]
    public GameDifficultMode gameDifficultMode => PlaySetup.Current.Difficulty;

    [JsonIgnore]
    string ISongEntry.Id => id;

    SongUnlockType ISongEntry.UnlockType => unlockType;

    public string ModOrWeekId => modId.Length > 0 ? modId : weekId;

    /// <summary>Id of the tab in which the song is listed. Songs without a pack are grouped by the first part of their ids, or by week.</summary>
    [JsonIgnore]
    public string TabId => modId.Length > 0 ? modId : id.Split('_') is [var group, _, ..] ? group : weekId;

    /// <summary>Songs without a date count as the oldest.</summary>
    [JsonIgnore]
    public DateTime CreatedDate =>
        DateTime.TryParse(createdDate, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date) ? date : DateTime.MinValue;

    [JsonIgnore]
    public bool IsNew => SongCatalogue.Current.NewSongCreatedDate <= CreatedDate;

    /// <summary>Address of the preview, on the server that the player has chosen if possible. Packed files come first. Empty if the song has no preview.</summary>
    [JsonIgnore]
    public string MusicPreviewAssetUrl
    {
        get
        {
            var (first, second) = Settings.IsUseMainServer
                ? (musicPreviewAssetUrl, musicPreviewAssetBackupUrl)
                : (musicPreviewAssetBackupUrl, musicPreviewAssetUrl);
            string url = IsAudioUrl(first) ? first : IsAudioUrl(second) ? second : "";
            return ContentAddress.FindPacked(url) is { Length: > 0 } packed ? packed : ContentAddress.Find(url);
        }
    }

    /// <summary>Songs without a cover show the icon of their opponent instead.</summary>
    [JsonIgnore]
    public Picture? Cover => Resources.Load<Picture>("Covers/" + id) ?? Resources.Load<Picture>("Covers/" + GetFileIdOrId()) ?? opCharacterIcon;

    /// <summary>Difficulty in stars, up to 5. Each star stands for 100 points of <see cref="maxPP"/>.</summary>
    [JsonIgnore]
    public int Stars => maxPP / 100;

    public static bool IsAudioUrl(string? url) => url is not null && AudioEndings.Any(e => url.Contains(e, StringComparison.Ordinal));

    public void BuildDisplayName()
    {
        string size = bundleFileSize > 0 ? string.Create(CultureInfo.InvariantCulture, $"{bundleFileSize}MB - ") : "";
        name = string.Create(CultureInfo.InvariantCulture, $"{(isIncludeInBuild ? "☑" : "☐")}{week} - {size}{songName} - {singer} - {weekId} -  - {modName} - {modId}");
    }

    /// <summary>Returns the factor on the scroll speed. Invalid values in a catalogue count as 1, because with a speed of 0 no note would arrive.</summary>
    public float GetSpeedMultiple(GameDifficultMode difficulty)
    {
        float speed = difficulty switch
        {
            GameDifficultMode.easy => speedMultipleEasy,
            GameDifficultMode.hard => speedMultipleHard,
            GameDifficultMode.hell => speedMultipleHell,
            _ => speedMultiple,
        };
        return speed is >= 0.1f and <= 10 ? speed : 1;
    }

    /// <summary>Returns the coins for clearing the song; -1 stands for the configured amount.</summary>
    public int GetCoinBonus(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => numCoinBonusEasy,
        GameDifficultMode.hard => numCoinBonusHard,
        GameDifficultMode.hell => numCoinBonusHell,
        _ => numCoinBonusNormal,
    };

    public string GetFileIdOrId() => string.IsNullOrEmpty(fileId) ? id : fileId;

    public string? GetInstAudioName() => hasVocal ? GetFileIdOrId() + "_Inst" : null;

    public string? GetVoicesAudioName() => hasVocal ? GetFileIdOrId() + "_Voices" : null;

    /// <summary>Returns the id with the suffix for the current difficulty, as in the names of charts and stages.</summary>
    public string GetIdWithDifficulty() => id + GameUtils.GetDifficultyText(gameDifficultMode);

    // Address of the song's bundle for the current difficulty.
    [JsonIgnore]
    public string AssetUrl => ContentAddress.Find(songUrlCollection.GetAssetUrl(gameDifficultMode));

    /// <summary>Address of the song's bundle on the second server, or else among the packed files.</summary>
    [JsonIgnore]
    public string BackupAssetUrl =>
        ContentAddress.Find(songUrlCollection.GetBackupAssetUrl(gameDifficultMode)) is { Length: > 0 } second ? second
        : ContentAddress.FindPacked(songUrlCollection.GetAssetUrl(gameDifficultMode));

    [JsonIgnore]
    public bool NeedToDownloadAsset => !isIncludeInBuild && (AssetUrl.Length > 0 || BackupAssetUrl.Length > 0);

    /// <summary>Whether nobody could play the song, because it is neither packed with the game nor has an address.</summary>
    [JsonIgnore]
    public bool NeedToAddDownloadLink => !isIncludeInBuild && songUrlCollection.AllUrls.Count == 0;

    [JsonIgnore]
    public bool HasCachedAsset =>
        NeedToDownloadAsset && GetBundleFilePath(gameDifficultMode) is { } path && DataStores.Instance.FileStore.FileExists(path);

    /// <summary>Whether the song's bundle was downloaded so long ago that it has expired.</summary>
    [JsonIgnore]
    public bool IsAssetExpired => DataStores.Instance.ProfileStore.IsSongAssetExpired(id);

    /// <summary>Returns null if the id can't be used as a file name.</summary>
    public string? GetBundleFilePath(GameDifficultMode difficulty) => songUrlCollection.GetBundleFilePath(id, difficulty);

    /// <summary>Returns the address of the song's bundle among the files that are packed with the game.</summary>
    public string GetStreamingMapUrl(GameDifficultMode difficulty) =>
        AssetPathUtil.GetStreamingAssetUrl("maps/" + songUrlCollection.GetBundleName(id, difficulty));

    public void ClearCachedAsset()
    {
        songUrlCollection.ReleaseCachedBundles(id);
        DataStores.Instance.ProfileStore.ClearSongAssetTime(id);
    }

    public int GetNumCoinUnlock() => NumCoinUnlockRuntime == -1 ? GameConfig.NUM_COIN_UNLOCK_EACH_SONG : NumCoinUnlockRuntime;

    /// <summary>Whether the song can be played with rising notes.</summary>
    public bool IsNoteUpUnlocked(GameMode mode) => GameConfig.IS_LOCK_NOTE_UP < 1 || PlayerProgressStore.IsNoteUpUnlocked(mode, id);

    public void SetNoteUpUnlocked(GameMode mode) => PlayerProgressStore.SetNoteUpUnlock(mode, id);

    /// <summary>Whether the song can be played as the opponent.</summary>
    public bool IsSwapCharacterUnlocked() =>
        GameConfig.IS_LOCK_SWAP_CHARACTER < 1 || PlayerProgressStore.IsSwapCharacterUnlocked(id) || defaultUnlockSongIds.Contains(id);

    public void UnlockSwapCharacter() => PlayerProgressStore.SetSwapCharacterUnlock(id);

    public void LogInfo() => Log.Info(
        $"id :: {id} - fileID :: {fileId} - songName :: {songName} - singer :: {singer} - unlock :: {unlock} - isOnline :: {IsOnline} - hasSongData :: {hasSongData}");
}

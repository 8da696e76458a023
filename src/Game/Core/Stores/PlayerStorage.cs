using System.Security.Cryptography;
using System.Text;

namespace LanternBeat.Core;

/// <inheritdoc cref="IPlayerStorage"/>
public sealed class PlayerStorage : PrefsStorage, IPlayerStorage
{
    /// <summary>Stands for the song's own stage.</summary>
    public const string DefaultMap = "default-map";

    /// <summary>Name of players who haven't chosen one.</summary>
    public const string NoName = "Anonymous";

    /// <summary>Key of the id that leaderboards show. Backups contain it, so that a player is the same on the next computer.</summary>
    public const string PublicIdKey = "PublicIdKey";

    /// <summary>Key of the token that belongs to the public id. Backups contain both.</summary>
    public const string PlayerTokenKey = "PlayerTokenKey";

    /// <summary>Key of the id with which the player's backup is found.</summary>
    public const string BackupIdKey = "GetBackupDataIdKey";

    private const string NameKey = "PlayerNameKey";
    private const string AvatarKey = "PlayerAvatarKey";
    private const string AvatarIdKey = "PlayerAvatarIdKey";
    private const string SongDataKey = "CachedSongDataKey";
    private const string SongDataAdsKey = "CachedSongDataAdsKey";

    private static readonly InUse Map = new("MAP-", DefaultMap);
    private static readonly InUse Note = new("NOTE-", "default-note");
    private static readonly InUse Character = new("", "default-player");
    private static readonly InUse Opponent = new("OP-", "default-op");
    private static readonly InUse Companion = new("GF-", "default-companion");
    private static readonly InUse HealthBar = new("healthbar-", "default-health-bar");
    private static readonly InUse TouchEffect = new("toucheffect-", "default-touch-effect");
    private static readonly InUse ComboText = new("combotext-", "default-combo-text");
    private static readonly InUse Countdown = new("countdown-", "default-count-down-start-game");

    public string MapInUse => Get(Map);

    public string NoteInUse => Get(Note);

    public bool IsNoteChanged => IsChanged(Note);

    public string CharacterInUse => Get(Character);

    public bool IsCharacterChanged => IsChanged(Character);

    public string OpponentInUse => Get(Opponent);

    public bool IsOpponentChanged => IsChanged(Opponent);

    public string CompanionInUse => Get(Companion);

    public bool IsCompanionChanged => IsChanged(Companion);

    public string HealthBarInUse => Get(HealthBar);

    public bool IsHealthBarChanged => IsChanged(HealthBar);

    public string TouchEffectInUse => Get(TouchEffect);

    public bool IsTouchEffectChanged => IsChanged(TouchEffect);

    public string ComboTextInUse => Get(ComboText);

    public bool IsComboTextChanged => IsChanged(ComboText);

    public string CountdownInUse => Get(Countdown);

    public bool IsCountdownChanged => IsChanged(Countdown);

    public int CurrentWeekUnlock => GetValue(WeekKeyOf(FindEvent()), 0);

    public int CurrentWeekUnlockNoteUp => GetValue(NoteUpWeekKey, 0);

    private static string WeekKeyOf(string eventId) => eventId + "current-week-unlock";

    private static string NoteUpWeekKey => $"current-week-unlock_{FindEvent()}note-up";

    /// <summary>Returns the id of the current event, or an empty text. Each event has progress of its own.</summary>
    public static Func<string> FindEvent { get; set; } = static () => "";

    public int GetFinishedWeeks(string eventId) => GetValue(WeekKeyOf(eventId), 0);

    public void SetCurrentWeekUnlock(int week) => SetValue(WeekKeyOf(FindEvent()), week);

    public void SetCurrentWeekUnlockNoteUp(int week) => SetValue(NoteUpWeekKey, week);

    public void ClearMapInUse() => PlayerProgressStore.ClearItemInUse(Map.Kind);

    public void ClearCharactersInUse()
    {
        PlayerProgressStore.ClearItemInUse(Character.Kind);
        PlayerProgressStore.ClearItemInUse(Opponent.Kind);
        PlayerProgressStore.ClearItemInUse(Companion.Kind);
    }

    public string GetPlayerName() => GetValue(NameKey, NoName);

    public void SetPlayerName(string name) => SetValue(NameKey, name);

    public bool HasPlayerName() => GetPlayerName() != NoName;

    public int GetPlayerAvatar() => GetValue(AvatarKey, 0);

    public void SetPlayerAvatar(int index) => SetValue(AvatarKey, index);

    public string GetPlayerAvatarId() => GetValue(AvatarIdKey, "");

    public void SetPlayerAvatarId(string id) => SetValue(AvatarIdKey, id);

    public bool IsCachedSongDataExpired() => StoredDate.IsExpired(GetValue(SongDataKey, ""), GameConfig.NUM_HOUR_EXPIRE_SONGDATA);

    public void SetCachedSongDataTime(DateTime time) => SetValue(SongDataKey, StoredDate.WriteStamp(time));

    public bool IsCachedSongDataAdsExpired() => StoredDate.IsExpired(GetValue(SongDataAdsKey, ""), GameConfig.NUM_HOUR_EXPIRE_SONGDATA_ADS);

    public void SetCachedSongDataAdsTime(DateTime time) => SetValue(SongDataAdsKey, StoredDate.WriteStamp(time));

    /// <summary>Songs without a stored time came with the game and never expire.</summary>
    public bool IsSongAssetExpired(string songId)
    {
        string stamp = GetValue(AssetKey(songId), "");
        DebugLogger.Log($"IsSongAssetExpired  {songId} : {StoredDate.HoursSince(stamp)} - {GameConfig.NUM_HOUR_EXPIRE_DOWNLOAD_DATA}");
        return StoredDate.IsExpired(stamp, GameConfig.NUM_HOUR_EXPIRE_DOWNLOAD_DATA, missing: false);
    }

    public void SetSongAssetTime(string songId, DateTime time) => SetValue(AssetKey(songId), StoredDate.WriteStamp(time));

    public void ClearSongAssetTime(string songId) => DeleteKey(AssetKey(songId));

    public string GetBackupDataId() => GetRandomId(BackupIdKey);

    public string GetPublicId() => GetRandomId(PublicIdKey);

    public string GetPlayerToken()
    {
        if (GetValue(PlayerTokenKey, "").Length == 0 && GetValue(BackupIdKey, "") is { Length: > 0 } backup)
            SetValue(PlayerTokenKey, MakePlayerToken(backup));
        return GetRandomId(PlayerTokenKey);
    }

    public string GetDeviceId() => GetRandomId("DeviceIdKey");

    /// <summary>Returns the token for a player whose backup was made before there was one. It is the same on all computers that know the backup.</summary>
    public static string MakePlayerToken(string backupId) => new Guid(SHA256.HashData(Encoding.UTF8.GetBytes(backupId)).AsSpan(0, 16)).ToString();

    private string GetRandomId(string key)
    {
        // A backup of a stranger may have brought a text with which every request would fail.
        if (!Guid.TryParse(GetValue(key, ""), out var id))
            SetValue(key, (id = Guid.NewGuid()).ToString());
        return id.ToString();
    }

    private static string AssetKey(string songId) => $"SongAssetKey_{songId}";

    private static string Get(InUse what) => PlayerProgressStore.GetItemInUse(what.Kind, what.Default);

    private static bool IsChanged(InUse what) => Get(what) != what.Default;

    /// <summary>A kind of items, and the id that means nothing was chosen.</summary>
    private sealed record InUse(string Kind, string Default);
}

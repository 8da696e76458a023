namespace LanternBeat.Core;

/// <summary>The player's name and picture, what is in use, how far the story has got, and when songs were cached.</summary>
public interface IPlayerStorage : IApplicationStorage
{
    string MapInUse { get; }

    string NoteInUse { get; }

    bool IsNoteChanged { get; }

    string CharacterInUse { get; }

    bool IsCharacterChanged { get; }

    string OpponentInUse { get; }

    bool IsOpponentChanged { get; }

    string CompanionInUse { get; }

    bool IsCompanionChanged { get; }

    string HealthBarInUse { get; }

    bool IsHealthBarChanged { get; }

    string TouchEffectInUse { get; }

    bool IsTouchEffectChanged { get; }

    string ComboTextInUse { get; }

    bool IsComboTextChanged { get; }

    string CountdownInUse { get; }

    bool IsCountdownChanged { get; }

    /// <summary>The highest week open in the story, or in the event that is on.</summary>
    int CurrentWeekUnlock { get; }

    void SetCurrentWeekUnlock(int week);

    void ClearMapInUse();

    void ClearCharactersInUse();

    void SetCurrentWeekUnlockNoteUp(int week);

    int CurrentWeekUnlockNoteUp { get; }

    void SetPlayerName(string name);

    string GetPlayerName();

    bool HasPlayerName();

    bool IsCachedSongDataExpired();

    void SetCachedSongDataTime(DateTime time);

    bool IsCachedSongDataAdsExpired();

    void SetCachedSongDataAdsTime(DateTime time);

    bool IsSongAssetExpired(string songId);

    void SetSongAssetTime(string songId, DateTime time);

    void ClearSongAssetTime(string songId);

    int GetPlayerAvatar();

    string GetPlayerAvatarId();

    void SetPlayerAvatar(int index);

    void SetPlayerAvatarId(string id);

    /// <summary>Names the player's backups. It is made once and kept.</summary>
    string GetBackupDataId();

    /// <summary>Stands on boards for everybody to see, so it must open nothing.</summary>
    string GetPublicId();

    /// <summary>By this the makers know the installation. Nobody else may.</summary>
    string GetDeviceId();
}

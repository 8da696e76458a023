namespace LanternBeat.Core;

/// <summary>The player's name and picture, the items in use, the progress of the story, and when songs were cached.</summary>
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

    /// <summary>The highest unlocked week of the story, or of the current event.</summary>
    int CurrentWeekUnlock { get; }

    /// <summary>Returns how many weeks of an event are finished.</summary>
    int GetFinishedWeeks(string eventId);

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

    /// <summary>Identifies the player's backups. It is created once and then kept.</summary>
    string GetBackupDataId();

    /// <summary>Identifies the player on leaderboards. Everybody can see it, so it must not give access to anything.</summary>
    string GetPublicId();

    /// <summary>Proves to the server that a score under the public id comes from this player. Never log it.</summary>
    string GetPlayerToken();

    /// <summary>Identifies this installation to the makers of the game. Nobody else may know it.</summary>
    string GetDeviceId();
}

using Engine;

namespace LanternBeat.Core;

// Songs: unlocks, favourites, options and high scores. Keys of older versions are read too.
public static partial class PlayerProgressStore
{
    /// <summary>Score id for the total of a run, that is of all songs played in a row.</summary>
    public const string RunScoreId = "mode-story";

    private const string StarsKey = "Stars";   // after the id of the song

    private static readonly ModeKeys UnlockKeys = new((mode, id) => $"unlock_song_{mode}_{id}");
    private static readonly ModeKeys OldUnlockKeys = new((mode, id) => $"unlock_song_{MakeLegacyUnlockKey(mode, id)}");
    private static readonly ModeKeys AdsKeys = new((mode, id) => $"ads_song_{mode}_{id}");
    private static readonly ModeKeys OldAdsKeys = new((mode, id) => $"ads_song_{MakeLegacyUnlockKey(mode, id)}");
    private static readonly ModeKeys NoteUpKeys = new((mode, id) => $"{(mode == GameMode.FreePlay ? "" : $"{mode}-")}unlock-note_up-{id}");
    private static readonly ModeKeys ScoreKeys = new((mode, id) => $"high_score_{mode}_{id}");
    private static readonly ModeKeys OldScoreKeys = new((mode, id) => $"high_score_{MakeLegacyScoreKey(mode, id)}");
    private static readonly ModeKeys PostedKeys = new((mode, id) => $"post_high_score_{mode}_{id}");
    private static readonly ModeKeys FavouriteKeys = new((mode, id) => $"favorite_song_{mode}_{id}");
    private static readonly ModeKeys OptionKeys = new((mode, id) => $"SongOption-{mode}-{id}");

    public static void SetSongUnlock(GameMode mode, string songId, int value) => Preferences.SetInt(UnlockKeys[mode, songId], value);

    public static bool IsSongUnlocked(GameMode mode, string songId) => GameConfig.NUMBER_ADS_TO_UNLOCK_SONG <= 0 || HasUnlock(mode, songId);

    /// <summary>Songs that need coins or an event stay locked even if no ads are needed to unlock songs.</summary>
    public static bool IsSongUnlocked(GameMode mode, ISongEntry song) =>
        (GameConfig.NUMBER_ADS_TO_UNLOCK_SONG <= 0 && song.UnlockType is SongUnlockType.ALL or SongUnlockType.BY_ADS) || HasUnlock(mode, song.Id);

    /// <summary>Returns how many ads have been watched to unlock the song.</summary>
    public static int GetAdsSongCount(GameMode mode, string songId) =>
        Math.Max(Preferences.GetInt(AdsKeys[mode, songId]), Preferences.GetInt(OldAdsKeys[mode, songId]));

    public static void SetAdsSongCount(GameMode mode, string songId, int count) => Preferences.SetInt(AdsKeys[mode, songId], count);

    /// <summary>How many songs the player has unlocked one by one.</summary>
    public static int GetTotalNumberSongUnlock() => Preferences.GetInt("total_number_song_unlock");

    public static void IncreaseTotalNumberSongUnlock() => Preferences.SetInt("total_number_song_unlock", GetTotalNumberSongUnlock() + 1);

    /// <summary>Returns the ids of the songs that were unlocked last, the newest at the end.</summary>
    public static List<string> GetLastSongsUnlock() => [.. Preferences.GetString("last_songs_unlock").Split(',', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Adds a song that was just unlocked. If the list is full, the oldest one is removed.</summary>
    public static void AddLastSongUnlock(string songId)
    {
        var songs = GetLastSongsUnlock();
        if (songs.Count > 0 && songs.Count >= GameConfig.NUMBER_SONG_LAST_UNLOCK)
            songs.RemoveAt(0);
        Preferences.SetString("last_songs_unlock", string.Join(',', songs.Append(songId)));
    }

    /// <summary>Whether the song was unlocked for rising notes.</summary>
    public static bool IsNoteUpUnlocked(GameMode mode, string songId) => IsOn(NoteUpKeys[mode, songId]);

    public static void SetNoteUpUnlock(GameMode mode, string songId) => Set(NoteUpKeys[mode, songId], true);

    /// <summary>Whether the song was unlocked for playing as the opponent.</summary>
    public static bool IsSwapCharacterUnlocked(string songId) => IsOn($"IsUnlockChar2{songId}");

    public static void SetSwapCharacterUnlock(string songId) => Set($"IsUnlockChar2{songId}", true);

    public static void SetCharacterTestSongUnlock(string songId, string characterId, int value) =>
        Preferences.SetInt($"unlock_song_CharacterTest_{characterId}_{songId}", value);

    public static bool IsCharacterTestSongUnlocked(string songId, string characterId) =>
        GameConfig.NUMBER_ADS_TO_UNLOCK_SONG <= 0
        || IsOn($"unlock_song_CharacterTest_{characterId}_{songId}")
        || IsOn($"unlock_song_{OldSongKeys.MakeKeyForCharacterTestMode(songId, characterId)}");

    public static int GetCharacterTestAdsSongCount(string songId, string characterId) => Math.Max(
        Preferences.GetInt($"ads_song_CharacterTest_{characterId}_{songId}"),
        Preferences.GetInt($"ads_song_{OldSongKeys.MakeKeyForCharacterTestMode(songId, characterId)}"));

    public static void SetCharacterTestAdsSongCount(string songId, string characterId, int count) =>
        Preferences.SetInt($"ads_song_CharacterTest_{characterId}_{songId}", count);

    /// <param name="scoreId">Id of a song, <c>week-</c> with the id of a week, or <see cref="RunScoreId"/>.</param>
    public static int GetHighScore(GameMode mode, string scoreId) =>
        Math.Max(Preferences.GetInt(ScoreKeys[mode, scoreId]), Preferences.GetInt(OldScoreKeys[mode, scoreId]));

    /// <summary>Stores the score if it is higher than any before, and returns whether it is.</summary>
    public static bool TrySetHighScore(GameMode mode, string scoreId, int score)
    {
        if (GetHighScore(mode, scoreId) >= score)
            return false;
        Preferences.SetInt(ScoreKeys[mode, scoreId], score);
        return true;
    }

    /// <summary>Returns the most stars that the player has won in the song, from 0 to 3.</summary>
    public static int GetStars(string songId) => Preferences.GetInt(songId + StarsKey);

    /// <summary>Stores the stars of a play if there are more than ever before.</summary>
    public static void TrySetStars(string songId, int stars)
    {
        if (stars > GetStars(songId))
            Preferences.SetInt(songId + StarsKey, stars);
    }

    /// <summary>Returns the best medal that the player has won in the song, from 1 to 5, or 0 for none.</summary>
    public static int GetHighScoreStar(string songId) => Preferences.GetInt($"high_score_star_{songId}");

    /// <summary>Stores the medal of a play if it is better than any before.</summary>
    public static void TrySetHighScoreStar(string songId, int star)
    {
        if (star > GetHighScoreStar(songId))
            Preferences.SetInt($"high_score_star_{songId}", star);
    }

    /// <summary>Remembers which score the leaderboard has.</summary>
    public static void SetPostedHighScore(GameMode mode, string scoreId, int score) => Preferences.SetInt(PostedKeys[mode, scoreId], score);

    public static bool IsHighScorePosted(GameMode mode, string scoreId, int score) => Preferences.GetInt(PostedKeys[mode, scoreId]) >= score;

    public static void SetFavoriteSong(GameMode mode, string songId, bool favourite) => Set(FavouriteKeys[mode, songId], favourite);

    public static bool IsFavoriteSong(GameMode mode, string songId) => IsOn(FavouriteKeys[mode, songId]);

    public static void SetSongOption(GameMode mode, string songId, bool enabled) => Set(OptionKeys[mode, songId], enabled);

    public static bool IsSongOptionEnabled(GameMode mode, string songId) =>
        IsOn(OptionKeys[mode, songId], GameConfig.UNLOCK_CUSTOM_SONG_OPTION_DEFAULT);

    public static string MakeLegacyUnlockKey(GameMode mode, string id) => mode switch
    {
        GameMode.PlinkrowFreePlay => OldSongKeys.MakeKeyForPlinkrowMode(id),
        GameMode.FreePlayShottingGame => OldSongKeys.MakeKeyForShottingGameMode(id),
        GameMode.CharacterTest => OldSongKeys.MakeKeyForCharacterTestMode(id, ""),
        GameMode.TwoDornel => OldSongKeys.MakeKeyForTwoDornelMode(id),
        _ => id,
    };

    public static string MakeLegacyScoreKey(GameMode mode, string id) => mode switch
    {
        GameMode.PlinkrowFreePlay or GameMode.TwoDornel => OldSongKeys.PREFIX_TWO_DORNEL + id,
        GameMode.FreePlayShottingGame => OldSongKeys.PREFIX_SHOTTING_GAME + id,
        GameMode.CharacterTest => OldSongKeys.PREFIX_CHARACTER_TEST + id,
        GameMode.StoryModeNoteUp => OldSongKeys.PREFIX_NOTE_UP + id,
        _ => id,
    };

    /// <summary>A song that is unlocked in Free Play is unlocked in every mode.</summary>
    private static bool HasUnlock(GameMode mode, string songId) =>
        IsOn(UnlockKeys[mode, songId]) || IsOn(OldUnlockKeys[mode, songId]) || mode != GameMode.FreePlay && HasUnlock(GameMode.FreePlay, songId);
}

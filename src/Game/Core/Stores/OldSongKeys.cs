namespace LanternBeat.Core;

/// <summary>How songs were named in preferences before keys had the mode in them. They are still read.</summary>
public static class OldSongKeys
{
    public const string PREFIX_TWO_DORNEL = "-2dornel";
    public const string PREFIX_SHOTTING_GAME = "shotting-";
    public const string PREFIX_CHARACTER_TEST = "ctest-";
    public const string PREFIX_NOTE_UP = "note-up";

    // Tile hopping was given the duel's text by mistake, before the id. Scores are stored under it.
    public static string MakeKeyForPlinkrowMode(string id) => PREFIX_TWO_DORNEL + id;

    public static string MakeKeyForTwoDornelMode(string id) => id + PREFIX_TWO_DORNEL;

    public static string MakeKeyForShottingGameMode(string id) => PREFIX_SHOTTING_GAME + id;

    public static string MakeKeyForCharacterTestMode(string songId, string characterId) => $"{PREFIX_CHARACTER_TEST}{characterId}-{songId}";
}

namespace LanternBeat.Core;

/// <summary>Parts of the preference keys of older versions, which didn't contain the mode. They are still read.</summary>
public static class OldSongKeys
{
    public const string PREFIX_TWO_DORNEL = "-2dornel";
    public const string PREFIX_SHOTTING_GAME = "shotting-";
    public const string PREFIX_CHARACTER_TEST = "ctest-";
    public const string PREFIX_NOTE_UP = "note-up";

    // Lantern Hop got the duel's prefix by mistake. Scores are stored under it, so it stays.
    public static string MakeKeyForPlinkrowMode(string id) => PREFIX_TWO_DORNEL + id;

    public static string MakeKeyForTwoDornelMode(string id) => id + PREFIX_TWO_DORNEL;

    public static string MakeKeyForShottingGameMode(string id) => PREFIX_SHOTTING_GAME + id;

    public static string MakeKeyForCharacterTestMode(string songId, string characterId) => $"{PREFIX_CHARACTER_TEST}{characterId}-{songId}";
}

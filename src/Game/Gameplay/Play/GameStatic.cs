using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Stands in a play scene and names its controller. Its store operations need no scene.</summary>
public sealed partial class GameStatic : Component
{
    public const string PREFIX_TWO_DORNEL = "-2dornel";
    public const string PREFIX_SHOTTING_GAME = "shotting-";
    public const string PREFIX_CHARACTER_TEST = "ctest-";
    public const string PREFIX_NOTE_UP = "note-up";

    private static GameStatic? current;

    public GameController gameController;

    /// <summary>Null outside a play.</summary>
    public static GameStatic? ins => Services.Current(current);

    /// <summary>One button blinks at a time.</summary>
    public static bool IsButtonBlinking { get; set; }

    protected override void OnCreate() => current = this;

    // Tile hopping was given the duel's text by mistake, before the id. Scores are stored under it.
    public static string MakeKeyForPlinkrowMode(string id) => PREFIX_TWO_DORNEL + id;

    public static string MakeKeyForTwoDornelMode(string id) => id + PREFIX_TWO_DORNEL;

    public static string MakeKeyForShottingGameMode(string id) => PREFIX_SHOTTING_GAME + id;

    public static string MakeKeyForCharacterTestMode(string songId, string characterId) => $"{PREFIX_CHARACTER_TEST}{characterId}-{songId}";
}

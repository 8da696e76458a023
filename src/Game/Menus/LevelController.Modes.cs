/*
 * Derives from the current mode which scene is loaded and which features a play has. A challenge
 * wraps another mode: gameMode is then Challenge, and gameModeChallenge holds the mode played
 * inside it. Rules that use PlayedMode look inside the wrapper, while those that test gameMode
 * treat challenges alike, so check which one a rule reads before changing it. The static scene
 * lookups read the modes from ins, which must exist with its modes set before they are called.
 */
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

// What depends on the mode alone.
public sealed partial class LevelController
{
    /// <summary>
    /// Outside a challenge, gameModeChallenge is ignored, whatever it still holds.
    /// </summary>
    private GameMode PlayedMode => gameMode is GameMode.Challenge ? gameModeChallenge : gameMode;

    public string gameDifficultyText => GetDifficultyText(gameDifficultMode);

    /// <summary>Part of the names of charts and stages; hell uses those of hard.</summary>
    public static string GetDifficultyText(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => "-easy",
        GameDifficultMode.hard or GameDifficultMode.hell => "-hard",
        _ => "",
    };

    /// <summary>
    /// A mode without a case gets the base name plus its enum name, so Food gives SCENE_GAME
    /// followed by "Food". Renaming such a member changes the scene that is asked for.
    /// </summary>
    public static string GetSceneGameName() => ins.gameMode switch
    {
        GameMode.FreePlay or GameMode.StoryMode or GameMode.EventMode or GameMode.PracticeFreePlay => SceneController.SCENE_GAME,
        GameMode.Challenge => GetSceneGameChallengeName(),
        GameMode.PlinkrowFreePlay => SceneController.SCENE_GAME_PLINKROW,
        GameMode.FreePlayShottingGame => SceneController.SCENE_GAME_SHOTTING_GAME,
        GameMode.CharacterTest => SceneController.SCENE_GAME_CHARACTER_TEST,
        GameMode.FreePlayNoteUp or GameMode.StoryModeNoteUp => SceneController.SCENE_GAME_NOTE_UP,
        GameMode.TwoDornel => SceneController.SCENE_GAME_TWO_DORNEL,
        GameMode.CharacterTestV2 => SceneController.SCENE_GAME_CHARACTER_TEST_V2,
        GameMode.FreePlayLandscape => SceneController.SCENE_GAME_LANDSCAPE,
        GameMode.FreePlayNoteUpLandscape => SceneController.SCENE_GAME_NOTE_UP_LANDSCAPE,
        var other => SceneController.SCENE_GAME + other,
    };

    /// <summary>
    /// Reads gameModeChallenge alone, so the result only matters while gameMode is Challenge. Other
    /// modes build their name from the enum, as above.
    /// </summary>
    public static string GetSceneGameChallengeName() => ins.gameModeChallenge switch
    {
        GameMode.FreePlay or GameMode.StoryMode => SceneController.SCENE_GAME_CHALLENGE,
        GameMode.PlinkrowFreePlay => SceneController.SCENE_GAME_CHALLENGE_PLINKROW,
        GameMode.FreePlayShottingGame => SceneController.SCENE_GAME_CHALLENGE_SHOOTING_GAME,
        GameMode.FreePlayNoteUp => SceneController.SCENE_GAME_CHALLENGE_NOTE_UP,
        var other => SceneController.SCENE_GAME_CHALLENGE + other,
    };

    public bool IsStoryMode() => gameMode is GameMode.StoryMode or GameMode.StoryModeNoteUp;

    public bool IsPracticeMode() => gameMode is GameMode.PracticeFreePlay;

    public bool IsPCMode() => gameMode is GameMode.FreePlayLandscape or GameMode.FreePlayNoteUpLandscape;

    /// <summary>
    /// False in every challenge, even if the mode inside it is FreePlay.
    /// </summary>
    public bool CanCustomMusicSong() => gameMode is not (GameMode.StoryMode or GameMode.Challenge or GameMode.StoryModeNoteUp);

    public bool GameModeHasSongOption(GameMode mode) => mode is GameMode.FreePlay or GameMode.FreePlayNoteUp;

    public bool CanShowListSongRecommend() =>
        gameMode is GameMode.FreePlay or GameMode.FreePlayShottingGame or GameMode.FreePlayNoteUp or GameMode.FreePlayLandscape;

    public bool CanShowRecommendAdjustLatencyAudioDialog() =>
        gameMode is not (GameMode.Food or GameMode.FreePlayLandscape or GameMode.FreePlayNoteUpLandscape);

    /// <summary>Scripted events of a song leave the health alone.</summary>
    public bool IsIgnoreHealthChangeFromTool() =>
        gameMode is GameMode.CharacterTestV2
        || PlayedMode is GameMode.PlinkrowFreePlay or GameMode.FreePlayShottingGame or GameMode.CharacterTest or GameMode.TwoDornel or GameMode.Food;

    /// <summary>
    /// Looks inside a challenge, so one that plays PlinkrowFreePlay has no such item either.
    /// </summary>
    public bool HasGhostTappingItem() => PlayedMode is not (GameMode.PlinkrowFreePlay or GameMode.FreePlayShottingGame);

    /// <summary>
    /// A remote value below 1 turns the item off in all modes; in PlinkrowFreePlay the value isn't
    /// even read.
    /// </summary>
    public bool HasLuckyStarBoostItem() => gameMode is not GameMode.PlinkrowFreePlay && RemoteConfig.GetRemoteInt(GameUtils.GetEnumDescription(FeatureToggle.LUCKY_STAR_BOOST_ITEM), 1) >= 1;

    public bool IsIgnnoreSubCharacterInMap() => gameMode is GameMode.Food;
}

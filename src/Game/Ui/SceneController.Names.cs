using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>The names of all scenes, for this run.</summary>
public partial class SceneController
{
    public static string SCENE_HOME;
    public static string SCENE_MODE_SELECT;
    public static string SCENE_LEVEL_SELECT;
    public static string SCENE_LEVEL_SELECT_LANDSCAPE;
    public static string SCENE_LEVEL_SELECT_TWO_DORNEL;
    public static string SCENE_GAME;
    public static string SCENE_GAME_LANDSCAPE;
    public static string SCENE_GAME_NOTE_UP;
    public static string SCENE_GAME_NOTE_UP_LANDSCAPE;
    public static string SCENE_GAME_TWO_DORNEL;
    public static string SCENE_GAME_CHALLENGE;
    public static string SCENE_GAME_PLINKROW;
    public static string SCENE_LEVEL_SELECT_PLINKROW;
    public static string SCENE_LEVEL_SELECT_SHOTTING_GAME;
    public static string SCENE_GAME_SHOTTING_GAME;
    public static string SCENE_CHALLENGE;
    public static string SCENE_LEVEL_SELECT_CHARACTER_TEST;
    public static string SCENE_GAME_CHARACTER_TEST;
    public static string SCENE_GAME_RESULT;
    public static string SCENE_CHALLENGE_GAME_RESULT;
    public static string SCENE_LEADERBOARD;
    public static string SCENE_TWO_DORNEL_GAME_RESULT;
    public static string SCENE_GAME_CHALLENGE_NOTE_UP;
    public static string SCENE_GAME_CHALLENGE_PLINKROW;
    public static string SCENE_GAME_CHALLENGE_SHOOTING_GAME;
    public static string SCENE_FOOD_GAME_RESULT;
    public static string SCENE_LEVEL_SELECT_CHARACTER_TEST_V2;
    public static string SCENE_GAME_CHARACTER_TEST_V2;
    public static string SCENE_EVENT_REGULAR;

    private const int DefaultModeSelect = 3;

    static SceneController() => NameScenes(GameConfig.MODE_SELECT_3, GameConfig.GAME_RESULT);

    public static void SetScreenOrientation(string scene) =>
        Screen.Orientation = scene == SCENE_GAME_LANDSCAPE || scene == SCENE_GAME_NOTE_UP_LANDSCAPE ? ScreenOrientation.LandscapeLeft : ScreenOrientation.Portrait;

    /// <summary>While one plays alone, a touched banner may bring something.</summary>
    public static bool IsSceneCanGetRewardFromBannerAd(string scene) =>
        scene == SCENE_GAME || scene == SCENE_GAME_LANDSCAPE || scene == SCENE_GAME_NOTE_UP || scene == SCENE_GAME_NOTE_UP_LANDSCAPE
        || scene == SCENE_GAME_CHALLENGE || scene == SCENE_GAME_PLINKROW || scene == SCENE_GAME_SHOTTING_GAME || scene == SCENE_GAME_CHARACTER_TEST
        || scene == SCENE_GAME_CHALLENGE_NOTE_UP || scene == SCENE_GAME_CHALLENGE_PLINKROW || scene == SCENE_GAME_CHALLENGE_SHOOTING_GAME
        || scene == SCENE_GAME_CHARACTER_TEST_V2;

    /// <param name="modeSelect">Below 1 every mode has a screen of its own to choose songs on.</param>
    /// <param name="gameResult">Which of the result screens.</param>
    internal static void NameScenes(int modeSelect, int gameResult)
    {
        if (modeSelect >= 1 && !Scenes.Exists($"ModeSelect{modeSelect + 2}"))
            modeSelect = DefaultModeSelect;   // somebody has asked for a screen of another version
        bool hasOwnScreens = modeSelect < 1;
        SCENE_HOME = "Home";
        SCENE_MODE_SELECT = hasOwnScreens ? "ModeSelect2" : $"ModeSelect{modeSelect + 2}";
        SCENE_LEVEL_SELECT = hasOwnScreens ? "LevelSelect2" : SCENE_MODE_SELECT;
        SCENE_LEVEL_SELECT_LANDSCAPE = hasOwnScreens ? "LevelSelectLandscape" : SCENE_MODE_SELECT;
        SCENE_LEVEL_SELECT_TWO_DORNEL = hasOwnScreens ? "LevelSelectTwoDornel" : SCENE_MODE_SELECT;
        SCENE_GAME = "Game";
        SCENE_GAME_LANDSCAPE = "GameLandscape";
        SCENE_GAME_NOTE_UP = "GameDownToUp";
        SCENE_GAME_NOTE_UP_LANDSCAPE = "GameDownToUpLandscape";
        SCENE_GAME_TWO_DORNEL = "GameTwoDornel";
        SCENE_GAME_CHALLENGE = "GameChallenge";
        SCENE_GAME_PLINKROW = "PlinkrowGame";
        SCENE_LEVEL_SELECT_PLINKROW = "LevelSelectPlinkrow";
        SCENE_LEVEL_SELECT_SHOTTING_GAME = "LevelSelectShottingGame";
        SCENE_GAME_SHOTTING_GAME = "ShottingGame";
        SCENE_CHALLENGE = hasOwnScreens ? "Challenge" : SCENE_MODE_SELECT;
        SCENE_LEVEL_SELECT_CHARACTER_TEST = hasOwnScreens ? "CharacterSelect" : SCENE_MODE_SELECT;
        SCENE_GAME_CHARACTER_TEST = "GameCharTestSimulator";
        SCENE_GAME_RESULT = gameResult < 1 ? "GameResult" : $"GameResult{gameResult}";
        SCENE_CHALLENGE_GAME_RESULT = "ChallengeGameResult";
        SCENE_LEADERBOARD = "Leaderboard";
        SCENE_TWO_DORNEL_GAME_RESULT = "TwoDornelGameResult";
        SCENE_GAME_CHALLENGE_NOTE_UP = "GameChallengeDownToUp";
        SCENE_GAME_CHALLENGE_PLINKROW = "GameChallengePlinkrow";
        SCENE_GAME_CHALLENGE_SHOOTING_GAME = "GameChallengeShooting";
        SCENE_FOOD_GAME_RESULT = "GameResultFood";
        SCENE_LEVEL_SELECT_CHARACTER_TEST_V2 = "LevelSelectCharTestSimulatorV2";
        SCENE_GAME_CHARACTER_TEST_V2 = "GameCharTestSimulatorV2";
        SCENE_EVENT_REGULAR = "EventRegular";
    }
}

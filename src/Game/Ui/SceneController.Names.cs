using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Ui;

/// <summary>The names of scenes. Those of modes stand in <see cref="ModeInfo"/>.</summary>
public partial class SceneController
{
    public static string SCENE_HOME => SceneNames.Home;
    public static string SCENE_MODE_SELECT => SceneNames.ModeSelect;
    public static string SCENE_LEADERBOARD => SceneNames.Leaderboard;
    public static string SCENE_EVENT_REGULAR => SceneNames.EventRegular;
    public static string SCENE_GAME_RESULT => SceneNames.Result;

    public static string SCENE_GAME => ModeInfo.Of(GameMode.FreePlay).Scene;
    public static string SCENE_GAME_LANDSCAPE => ModeInfo.Of(GameMode.FreePlayLandscape).Scene;
    public static string SCENE_GAME_NOTE_UP => ModeInfo.Of(GameMode.FreePlayNoteUp).Scene;
    public static string SCENE_GAME_NOTE_UP_LANDSCAPE => ModeInfo.Of(GameMode.FreePlayNoteUpLandscape).Scene;
    public static string SCENE_GAME_TWO_DORNEL => ModeInfo.Of(GameMode.TwoDornel).Scene;
    public static string SCENE_GAME_PLINKROW => ModeInfo.Of(GameMode.PlinkrowFreePlay).Scene;
    public static string SCENE_GAME_SHOTTING_GAME => ModeInfo.Of(GameMode.FreePlayShottingGame).Scene;
    public static string SCENE_GAME_CHARACTER_TEST => ModeInfo.Of(GameMode.CharacterTest).Scene;
    public static string SCENE_GAME_CHARACTER_TEST_V2 => ModeInfo.Of(GameMode.CharacterTestV2).Scene;

    public static string SCENE_GAME_CHALLENGE => ModeInfo.Of(GameMode.FreePlay).ChallengeScene;
    public static string SCENE_GAME_CHALLENGE_NOTE_UP => ModeInfo.Of(GameMode.FreePlayNoteUp).ChallengeScene;
    public static string SCENE_GAME_CHALLENGE_PLINKROW => ModeInfo.Of(GameMode.PlinkrowFreePlay).ChallengeScene;
    public static string SCENE_GAME_CHALLENGE_SHOOTING_GAME => ModeInfo.Of(GameMode.FreePlayShottingGame).ChallengeScene;

    public static string SCENE_LEVEL_SELECT => ModeInfo.Of(GameMode.FreePlay).SelectScene;
    public static string SCENE_LEVEL_SELECT_LANDSCAPE => ModeInfo.Of(GameMode.FreePlayLandscape).SelectScene;
    public static string SCENE_LEVEL_SELECT_TWO_DORNEL => ModeInfo.Of(GameMode.TwoDornel).SelectScene;
    public static string SCENE_LEVEL_SELECT_PLINKROW => ModeInfo.Of(GameMode.PlinkrowFreePlay).SelectScene;
    public static string SCENE_LEVEL_SELECT_SHOTTING_GAME => ModeInfo.Of(GameMode.FreePlayShottingGame).SelectScene;
    public static string SCENE_LEVEL_SELECT_CHARACTER_TEST => ModeInfo.Of(GameMode.CharacterTest).SelectScene;
    public static string SCENE_LEVEL_SELECT_CHARACTER_TEST_V2 => ModeInfo.Of(GameMode.CharacterTestV2).SelectScene;
    public static string SCENE_CHALLENGE => ModeInfo.Of(GameMode.Challenge).SelectScene;

    public static string SCENE_CHALLENGE_GAME_RESULT => ModeInfo.Of(GameMode.Challenge).ResultScene!;
    public static string SCENE_TWO_DORNEL_GAME_RESULT => ModeInfo.Of(GameMode.TwoDornel).ResultScene!;
    public static string SCENE_FOOD_GAME_RESULT => ModeInfo.Of(GameMode.Food).ResultScene!;

    public static void SetScreenOrientation(string scene) =>
        Screen.Orientation = ModeInfo.All.Any(mode => mode.IsWide && mode.Scene == scene) || LevelController.ins is { setup.IsWide: true, mode: var played } && played.WideScene == scene ? ScreenOrientation.LandscapeLeft : ScreenOrientation.Portrait;

    /// <summary>While one plays alone, a touched banner may bring something.</summary>
    public static bool IsSceneCanGetRewardFromBannerAd(string scene) => ModeInfo.All.Any(mode => mode.HasBannerReward && mode.IsPlayedIn(scene));
}

using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Names of scenes. <see cref="ModeInfo"/> has the names of those in which modes are played.</summary>
public partial class SceneController
{
    public const string SCENE_HOME = SceneNames.Home;
    public const string SCENE_MODE_SELECT = SceneNames.ModeSelect;
    public const string SCENE_LEADERBOARD = SceneNames.Leaderboard;
    public const string SCENE_EVENT_REGULAR = SceneNames.EventRegular;

    public static string SCENE_GAME_RESULT => SceneNames.Result;

    public static void SetScreenOrientation(string scene) =>
        Screen.Orientation = ModeInfo.All.Any(mode => mode.IsWideIn(scene)) ? ScreenOrientation.LandscapeLeft : ScreenOrientation.Portrait;

    /// <summary>Whether touching a banner can earn a reward in this scene.</summary>
    public static bool IsSceneCanGetRewardFromBannerAd(string scene) => ModeInfo.All.Any(mode => mode.HasBannerReward && mode.IsPlayedIn(scene));
}

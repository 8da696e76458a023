using Engine;

namespace LanternBeat.Core;

/// <summary>Names of scenes that don't belong to a single mode.</summary>
public static class SceneNames
{
    public const string Home = "Home", ModeSelect = "ModeSelect5", Leaderboard = "Leaderboard", EventRegular = "EventRegular";

    /// <summary>The scene with the result of a play. The configuration can choose a variant by its number, such as GameResult2.</summary>
    public static string Result
    {
        get
        {
            string variant = $"GameResult{GameConfig.GAME_RESULT}";
            return GameConfig.GAME_RESULT > 0 && Scenes.Exists(variant) ? variant : "GameResult";
        }
    }

    /// <summary>Whether the scene is a menu between plays, where the menu music is heard.</summary>
    public static bool IsSongMenu(string scene) => scene == Leaderboard || ModeInfo.All.Any(mode => mode.SelectScene == scene);
}

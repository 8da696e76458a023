namespace LanternBeat.Core;

/// <summary>Names of scenes that don't belong to a single mode.</summary>
public static class SceneNames
{
    public const string Home = "Home", ModeSelect = "ModeSelect5", Result = "GameResult", Leaderboard = "Leaderboard", EventRegular = "EventRegular";

    /// <summary>Whether the scene is a menu between plays, where the menu music is heard.</summary>
    public static bool IsSongMenu(string scene) => scene == Leaderboard || ModeInfo.All.Any(mode => mode.SelectScene == scene);
}

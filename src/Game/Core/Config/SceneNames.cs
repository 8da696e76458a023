namespace LanternBeat.Core;

/// <summary>The screens that no mode has for itself.</summary>
public static class SceneNames
{
    public const string Home = "Home", ModeSelect = "ModeSelect5", Result = "GameResult", Leaderboard = "Leaderboard", EventRegular = "EventRegular";

    /// <summary>Songs are chosen there, or looked at: between plays the menu's music is heard.</summary>
    public static bool IsSongMenu(string scene) => scene == Leaderboard || ModeInfo.All.Any(mode => mode.SelectScene == scene);
}

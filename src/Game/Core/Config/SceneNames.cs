using Engine;

namespace LanternBeat.Core;

/// <summary>The screens that no mode has for itself, as the configuration chose them for this run.</summary>
public static class SceneNames
{
    public const string Home = "Home", Leaderboard = "Leaderboard", EventRegular = "EventRegular";

    private const int DefaultModeSelect = 3;

    private static bool hasOwnScreens;

    static SceneNames() => Choose(GameConfig.MODE_SELECT_3, GameConfig.GAME_RESULT);

    public static string ModeSelect { get; private set; } = "";

    public static string Result { get; private set; } = "";

    /// <summary>Songs are chosen there, or looked at: between plays the menu's music is heard.</summary>
    public static bool IsSongMenu(string scene) => scene == ModeSelect || scene == Leaderboard || ModeInfo.All.Any(mode => mode.SelectScene == scene);

    internal static string OwnOrModeSelect(string own) => hasOwnScreens ? own : ModeSelect;

    /// <param name="modeSelect">Below 1 every mode has a screen of its own to choose songs on.</param>
    /// <param name="gameResult">Which of the result screens.</param>
    internal static void Choose(int modeSelect, int gameResult)
    {
        if (modeSelect >= 1 && !Scenes.Exists($"ModeSelect{modeSelect + 2}"))
            modeSelect = DefaultModeSelect;   // somebody has asked for a screen of another version
        hasOwnScreens = modeSelect < 1;
        ModeSelect = hasOwnScreens ? "ModeSelect2" : $"ModeSelect{modeSelect + 2}";
        Result = gameResult < 1 ? "GameResult" : $"GameResult{gameResult}";
    }
}

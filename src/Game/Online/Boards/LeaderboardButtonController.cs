using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>Opens the leaderboard of a mode. Hidden if the mode has none.</summary>
public sealed class LeaderboardButtonController : Component
{
    public GameMode gameMode = GameMode.StoryMode;

    public void OnClicked()
    {
        LeaderboardController.gameMode = gameMode;
        if (ModeSelectController.ins is { } menu)
            menu.OpenSubScreen("ranking");   // so that the player comes back to the same list
        else
            Scenes.Root.Find<SceneController>()!.LoadScene(SceneController.SCENE_LEADERBOARD);
        EventReporterHub.Instance.Navigation.ReportClick($"Leaderboard_{gameMode}");
    }

    protected override void OnStart() => SetActive(
        GameConfig.IS_CALL_API_REQUEST > 0 && ApplicationClient.Instance.Leaderboards.ForMode(gameMode) is not EmptyGameModeLeaderboard);
}

using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>Leads to the board of a mode, if that has one.</summary>
public sealed class LeaderboardButtonController : Component
{
    public GameMode gameMode = GameMode.StoryMode;

    public void OnClicked()
    {
        LeaderboardController.gameMode = gameMode;
        if (ModeSelectController.ins is { } menu)
            menu.OpenSubScreen("ranking");   // the way back leads to the same list
        else
            Scenes.Root.Find<SceneController>()!.LoadScene(SceneController.SCENE_LEADERBOARD);
        EventReporterHub.Instance.Navigation.ReportClick($"Leaderboard_{gameMode}");
    }

    protected override void OnStart() => SetActive(
        GameConfig.IS_CALL_API_REQUEST > 0 && ApplicationClient.Instance.Leaderboards.ForMode(gameMode) is not EmptyGameModeLeaderboard);
}

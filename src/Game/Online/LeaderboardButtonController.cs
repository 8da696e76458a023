/*
 * Takes the player to the leaderboard of one mode: a click puts the mode in a static field before
 * the scene loads, and the button stays hidden while online requests are off.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>Leads to the board of a mode.</summary>
public sealed class LeaderboardButtonController : Component
{
    public GameMode gameMode = GameMode.StoryMode;
    public SceneController screen;

    public void OnClicked()
    {
        LeaderboardController.gameMode = gameMode;
        screen.LoadScene(SceneController.SCENE_LEADERBOARD);
        EventReporterHub.Instance.Navigation.ReportClick($"Leaderboard_{gameMode}");
    }

    protected override void OnStart() => SetActive(GameConfig.IS_CALL_API_REQUEST > 0);
}

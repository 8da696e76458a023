using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Restarts the song from the pause panel, or leaves a challenge.</summary>
public sealed class PauseGameUI : Component
{
    /// <summary>Leads to all modes. Shown only in challenges, which otherwise lead back to their road.</summary>
    public SceneObject btnModes;

    private bool isLeaving;

    private static GameController Play => GameStatic.ins!.gameController;

    public void OnBtnReplayClick()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        GameUI.EndPause();
        StartRoutine(ReplayRoutine());
    }

    public void OnBtnModesClick()
    {
        GameUI.EndPause();
        Play.GoToModeSelect();
    }

    protected override void OnEnable() => btnModes.SetActive(Play.challenge is not null);

    private static IEnumerator ReplayRoutine()
    {
        AudioManager2.Instance.StopBGM();
        Play.StartLoadNextLevel();
        yield return Wait.Seconds(GameConfig.ANIM_TIME);
        Play.ReplayLevel();
    }
}

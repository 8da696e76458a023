using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Restarts the song from the pause panel.</summary>
public sealed class PauseGameUI : Component
{
    private bool isLeaving;

    public void OnBtnReplayClick()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        GameUI.EndPause();
        StartRoutine(ReplayRoutine());
    }

    private static IEnumerator ReplayRoutine()
    {
        var play = GameStatic.ins!.gameController;
        AudioManager2.Instance.StopBGM();
        play.StartLoadNextLevel();
        yield return Wait.Seconds(GameConfig.ANIM_TIME);
        play.ReplayLevel();
    }
}

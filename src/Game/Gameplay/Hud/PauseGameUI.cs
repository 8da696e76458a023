using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Begins the song again from the sheet of the pause.</summary>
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

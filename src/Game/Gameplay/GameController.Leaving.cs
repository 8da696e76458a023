/*
 * Gathers the ways out of a play: to the result screen, home, to another level or into the same
 * one again. The virtual methods let a mode lead elsewhere, while replaying and going back a level
 * are not open to overriding.
 */
using System.Collections;

namespace LanternBeat.Gameplay;

// Ways out of a play.
public partial class GameController
{


    public virtual void GoToResultScreen(PlayOutcome outcome) { }

    public virtual void WinResult() { }

    public virtual void GoToHome() { }

    /// <summary>
    /// Finishes without yielding, so a routine that waits for it goes straight on unless a mode
    /// overrides it.
    /// </summary>
    public virtual IEnumerator GoToHomeRoutine()
    {
        yield break;
    }

    public virtual void NextLevel() { }

    public virtual void StartLoadNextLevel() { }

    public virtual void DebugNextGame(int songIndex) { }

    public void LoseResult() { }

    public void ReplayLevel() { }

    public void PreviousLevel() { }

    public void OnBtnNextClick() { }

    public void OnBtnClearWeekClick() { }

    public void NextLevelCorFinish() { }

    public IEnumerator ReloadLevelRoutine()
    {
        yield break;
    }

    public void DebugChangeCharacter() { }

    public void DebugSwapCharacter() { }

    public void DebugShootingGame() { }

    public void DebugFreePlayGame() { }

    public void DebugTwoDornelGame() { }

    public void DebugLandscapeGame() { }
}

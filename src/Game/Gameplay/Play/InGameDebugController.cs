/*
 * Passes button presses on to the controller in GameController.THIS. It is looked up again for
 * each command, so a press outside a play, when it is null, does nothing.
 */
using System.Globalization;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Buttons for testers. Each sends one command to the play.</summary>
public sealed class InGameDebugController : Component
{
    /// <summary>Index of the song to play next.</summary>
    public InputField inputFieldNextGameIndex;

    private static GameController? Play => GameController.THIS;

    public void DebugTwoDornelGame() => Play?.DebugTwoDornelGame();

    public void DebugEndGame() => Play?.EndSong();

    public void DebugLandscapeGame() => Play?.DebugLandscapeGame();

    public void DebugChangeCharacter() => Play?.DebugChangeCharacter();

    public void DebugSkipTime(float seconds) => Play?.DebugSkipTime(seconds);

    public void DebugShootingGame() => Play?.DebugShootingGame();

    public void DebugGameOver() => Play?.DebugGameOver();

    public void DebugNextGame()
    {
        // Empty text, letters or a negative number such as -1 are dropped here without a message;
        // the upper end of the range isn't checked before the call.
        if (int.TryParse(inputFieldNextGameIndex.Content, CultureInfo.InvariantCulture, out int song) && song >= 0)
            Play?.DebugNextGame(song);
    }

    public void DebugPreviousLevel() => Play?.PreviousLevel();

    public void DebugNextLevel() => Play?.NextLevel();

    public void DebugSwapCharacter()
    {
        Play?.DebugSwapCharacter();
        // Follows the swap, so that the bar is updated from the state the swap leaves behind.
        Play?.healthBar.UpdateBar(true);
    }

    public void DebugFreePlayGame() => Play?.DebugFreePlayGame();

    public void DebugSkipToNextEvent() => Play?.DebugSkipToNextEvent();

    public void DebugNoteUpGame() => Play?.DebugNoteUpGame();
}

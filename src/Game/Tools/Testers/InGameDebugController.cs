/*
 * Gives test buttons direct control of the running play: ending it, skipping, changing singers,
 * song, level or mode. Most methods pass straight to GameController.THIS and do nothing without a
 * play. The mode buttons share ChangeMode, which restarts the current song in another mode.
 */
using System.Globalization;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Tools;

/// <summary>Buttons for testers. Each changes the running play, without the menus.</summary>
public sealed class InGameDebugController : Component
{
    /// <summary>
    /// Both fields are static so that they outlast the scene reload at the end of
    /// DebugChangeCharacter.
    /// </summary>
    private static bool areSingersChanged;
    private static int singerIndex;

    /// <summary>Index of the song to play next.</summary>
    public InputField inputFieldNextGameIndex;

    /// <summary>
    /// Looked up at each use, because the play can be absent or replaced.
    /// </summary>
    private static GameController? Play => GameController.THIS;

    public void DebugEndGame() => Play?.EndSong();

    public void DebugGameOver() => Play?.healthBar.Decrease(999);

    public void DebugSkipTime(float seconds) => Play?.DebugSkipTime(seconds);

    public void DebugSkipToNextEvent() => Play?.DebugSkipToNextEvent();

    public void DebugSwapCharacter()
    {
        DebugList.SwapCharacter();
        // The bar is refreshed after the swap, so that it can show the new sides.
        Play?.healthBar.UpdateBar(true);
    }

    /// <summary>Starts the song with other singers, or with the usual ones if that was done last.</summary>
    public void DebugChangeCharacter()
    {
        // Presses alternate: the first selects with index 1, the second returns to the usual
        // singers, the third selects with index 2.
        if (areSingersChanged)
        {
            DataStores.Instance.ProfileStore.ClearCharactersInUse();
            SelectedCharacterResource.Instance.ResetSelectedCharacter();
        }
        else
        {
            DebugLogger.Log($"Random character index {singerIndex}");
            singerIndex++;
            SelectedCharacterResource.Instance.RandomPlayerSelect(singerIndex);
            SelectedCharacterResource.Instance.RandomCompanionSelect(singerIndex);
            SelectedCharacterResource.Instance.RandomOPSelect(singerIndex);
        }

        areSingersChanged = !areSingersChanged;
        // Without a play the selection still changes, but nothing is reloaded.
        Play?.ReloadScene();
    }

    public void DebugFreePlayGame() => ChangeMode(GameMode.FreePlay);

    public void DebugLandscapeGame() => ChangeMode(GameMode.FreePlayLandscape);

    public void DebugNoteUpGame() => ChangeMode(GameMode.FreePlayNoteUp);

    public void DebugShootingGame() => ChangeMode(GameMode.FreePlayShottingGame);

    public void DebugTwoDornelGame() => ChangeMode(GameMode.TwoDornel);

    public void DebugNextGame()
    {
        // Empty text, text that is no whole number, a number too large for an int and a negative
        // index are all ignored.
        if (int.TryParse(inputFieldNextGameIndex.Content, CultureInfo.InvariantCulture, out int song) && song >= 0)
            Play?.DebugNextGame(song);
    }

    public void DebugPreviousLevel() => Play?.PreviousLevel();

    public void DebugNextLevel() => Play?.NextLevel();

    private static void ChangeMode(GameMode mode)
    {
        // Keeps the play in a local, so the calls after StartGame reach the same object even if
        // GameController.THIS changes meanwhile.
        if (Play is not { } play)
            return;
        // The new mode is set with the current song before the level is loaded and replayed; keep
        // this order.
        LevelController.ins.StartGame(mode, play.songID, isTryWeek: false);
        play.StartLoadNextLevel();
        play.ReplayLevel();
    }
}

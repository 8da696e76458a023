/*
 * Lets a tester alter a play from inside it. Character changes go through the selection that the
 * singer loaders read, so they need a scene reload, while swapping sides acts on the current stage
 * at once. The mode shortcuts share one path that restarts the current song. The toggle state is
 * static, so it doesn't depend on one controller instance.
 */
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// For testers: changes characters and modes without the menus.
public partial class GameController
{
    public static bool debugCharacterSwapped { get; set; }

    /// <summary>
    /// Raised before use and not set back by the toggle: from 0, the first call selects with 1, the
    /// second resets, the third selects with 2.
    /// </summary>
    public static int debugCharacterIndex { get; set; }

    public void DebugChangeCharacter()
    {
        if (debugCharacterSwapped)
        {
            // Both are cleared because the loaders ask Choices whether a singer was changed and
            // SelectedCharacterResource which one to show.
            Choices.ClearCharactersInUse();
            SelectedCharacterResource.Instance.ResetSelectedCharacter();
        }
        else
        {
            DebugLogger.Log($"Random character index {debugCharacterIndex}");
            debugCharacterIndex++;
            SelectedCharacterResource.Instance.RandomPlayerSelect(debugCharacterIndex);
            SelectedCharacterResource.Instance.RandomCompanionSelect(debugCharacterIndex);
            SelectedCharacterResource.Instance.RandomOPSelect(debugCharacterIndex);
        }

        debugCharacterSwapped = !debugCharacterSwapped;
        ReloadScene();
    }

    public void DebugSwapCharacter()
    {
        // The setup is updated even without a stage; a second call restores the flag.
        PlaySetup.Current = PlaySetup.Current with { IsSwapped = !PlaySetup.Current.IsSwapped };
        mapData?.SwapCharacter();
    }

    public void DebugShootingGame() => DebugPlay(GameMode.FreePlayShottingGame);

    public void DebugFreePlayGame() => DebugPlay(GameMode.FreePlay);

    public void DebugTwoDornelGame() => DebugPlay(GameMode.TwoDornel);

    public void DebugLandscapeGame() => DebugPlay(GameMode.FreePlayLandscape);

    public void DebugNoteUpGame() => DebugPlay(GameMode.FreePlayNoteUp);

    private void DebugPlay(GameMode mode)
    {
        LevelController.ins.StartGame(mode, songID, isTryWeek: false);
        StartLoadNextLevel();
        ReplayLevel();
    }
}

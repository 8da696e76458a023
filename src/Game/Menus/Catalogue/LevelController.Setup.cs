/*
 * Gives the parts of the shared `PlaySetup.Current` short names; each setter stores a changed
 * copy, so a setup fetched earlier keeps its old values.
 */
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

// Short names for values of the current play. The game itself asks PlaySetup.Current.
public sealed partial class LevelController
{
    /// <summary>
    /// Setting this doesn't itself rebuild `listSong`; `EnterEventMode` and `QuitEventMode` call
    /// `UpdateListSong` afterwards.
    /// </summary>
    public GameMode gameMode { get => setup.Mode; set => setup = setup with { Mode = value }; }

    /// <summary>The difficulty of the current play. Setting it makes it the player's own choice.</summary>
    public GameDifficultMode gameDifficultMode
    {
        get => setup.Difficulty;
        // Once `chosenDifficulty` has a value, `OnRemoteConfigLoaded` no longer resets the
        // difficulty.
        set => (setup, chosenDifficulty.Value) = (setup with { Difficulty = value }, value);
    }

    /// <summary>
    /// Prefix of the high score keys in `AddScore`, which keeps event scores apart from story
    /// scores.
    /// </summary>
    public string eventId { get => setup.EventId; set => setup = setup with { EventId = value }; }

    public bool isSwapCharacter { get => setup.IsSwapped; set => setup = setup with { IsSwapped = value }; }

    public bool isTryWeek { get => setup.IsTryWeek; set => setup = setup with { IsTryWeek = value }; }

    public ModeInfo mode => setup.Rules;

    private static PlaySetup setup { get => PlaySetup.Current; set => PlaySetup.Current = value; }

    public static string GetSceneGameName() => setup.Scene;

    public bool IsStoryMode() => mode.IsStory;

    public bool HasLuckyStarBoostItem() => mode.HasLuckyStar && RemoteConfig.GetRemoteInt(FeatureToggle.LUCKY_STAR_BOOST_ITEM, 1) >= 1;

    /// <summary>
    /// Bypasses `gameDifficultMode`, so the default isn't recorded as the player's choice.
    /// </summary>
    public void ResetDifficultyToDefault() => setup = setup with { Difficulty = (GameDifficultMode)GameConfig.DEFAULT_GAME_DIFFICULT_MODE };

    /// <summary>
    /// `with` is applied after `ForSong`, so these arguments win.
    /// </summary>
    public void StartGame(GameMode mode, string levelId, bool isTryWeek) => Begin(setup.ForSong(levelId) with { Mode = mode, IsTryWeek = isTryWeek });
}

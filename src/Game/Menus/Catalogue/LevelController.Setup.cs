using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

// Shortcuts to single values of the current play.
public sealed partial class LevelController
{
    public GameMode gameMode { get => setup.Mode; set => setup = setup with { Mode = value }; }

    /// <summary>The mode in which the current challenge is played.</summary>
    public GameMode gameModeChallenge { get => setup.ChallengeMode; set => setup = setup with { ChallengeMode = value }; }

    public GameDifficultMode gameDifficultMode
    {
        get => setup.Difficulty;
        set => (setup, chosenDifficulty) = (setup with { Difficulty = value }, value);
    }

    /// <summary>Prefix of score and progress keys while an event runs.</summary>
    public string eventId { get => setup.EventId; set => setup = setup with { EventId = value }; }

    public bool isSwapCharacter { get => setup.IsSwapped; set => setup = setup with { IsSwapped = value }; }

    public bool isTryWeek { get => setup.IsTryWeek; set => setup = setup with { IsTryWeek = value }; }

    public bool isBotPlay { get => setup.IsBot; set => setup = setup with { IsBot = value }; }

    public int startTimeCustom { get => setup.Start; set => setup = setup with { Start = value }; }

    public int endTimeCustom { get => setup.End; set => setup = setup with { End = value }; }

    public Sound? customAudioClip => setup.Own?.Sound;

    public bool isCustomSong => setup.IsCustom;

    public void ResetDifficultyToDefault() => setup = setup with { Difficulty = (GameDifficultMode)GameConfig.DEFAULT_GAME_DIFFICULT_MODE };

    public void StartGame(GameMode mode, string levelId, bool isTryWeek) => Begin(setup.ForSong(levelId) with { Mode = mode, IsTryWeek = isTryWeek });
}

using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

// Short names for values of the current play. The game itself asks PlaySetup.Current.
public sealed partial class LevelController
{
    public GameMode gameMode { get => setup.Mode; set => setup = setup with { Mode = value }; }

    public GameMode gameModeChallenge { get => setup.ChallengeMode; set => setup = setup with { ChallengeMode = value }; }

    /// <summary>The difficulty of the current play. Setting it makes it the player's own choice.</summary>
    public GameDifficultMode gameDifficultMode
    {
        get => setup.Difficulty;
        set => (setup, chosenDifficulty) = (setup with { Difficulty = value }, value);
    }

    public string eventId { get => setup.EventId; set => setup = setup with { EventId = value }; }

    public bool isSwapCharacter { get => setup.IsSwapped; set => setup = setup with { IsSwapped = value }; }

    public bool isTryWeek { get => setup.IsTryWeek; set => setup = setup with { IsTryWeek = value }; }

    public bool isBotPlay { get => setup.IsBot; set => setup = setup with { IsBot = value }; }

    public int startTimeCustom { get => setup.Start; set => setup = setup with { Start = value }; }

    public int endTimeCustom { get => setup.End; set => setup = setup with { End = value }; }

    public Sound? customAudioClip => setup.Own?.Sound;

    public bool isCustomSong => setup.IsCustom;

    public ModeInfo mode => setup.Rules;

    public string gameDifficultyText => GetDifficultyText(gameDifficultMode);

    private static PlaySetup setup { get => PlaySetup.Current; set => PlaySetup.Current = value; }

    public static string GetDifficultyText(GameDifficultMode difficulty) => GameUtils.GetDifficultyText(difficulty);

    public static string GetSceneGameName() => setup.Scene;

    public bool IsStoryMode() => mode.IsStory;

    public bool IsPracticeMode() => !mode.KeepsScores;

    public bool CanCustomMusicSong() => mode.TakesOtherMusic;

    public bool CanShowListSongRecommend() => mode.RecommendsSongs;

    public bool CanShowRecommendAdjustLatencyAudioDialog() => mode.AdvisesOnLatency;

    public bool IsIgnoreHealthChangeFromTool() => setup.PlayedRules.HasOwnHealth;

    public bool HasGhostTappingItem() => setup.PlayedRules.HasGhostTap;

    public bool HasLuckyStarBoostItem() => mode.HasLuckyStar && RemoteConfig.GetRemoteInt("OLSBT", 1) >= 1;

    public bool IsIgnnoreSubCharacterInMap() => !mode.HasCompanions;

    public void ResetDifficultyToDefault() => setup = setup with { Difficulty = (GameDifficultMode)GameConfig.DEFAULT_GAME_DIFFICULT_MODE };

    public void StartGame(GameMode mode, string levelId, bool isTryWeek) => Begin(setup.ForSong(levelId) with { Mode = mode, IsTryWeek = isTryWeek });
}

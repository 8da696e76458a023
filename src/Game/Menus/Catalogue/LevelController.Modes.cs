/*
 * Answers questions about the current play from its setup and stores nothing itself, so the
 * answers change as soon as setup is replaced. Most read the rules through mode, while health and
 * ghost tapping ask PlayedRules.
 */
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

// What depends only on the mode and the difficulty.
public sealed partial class LevelController
{
    public ModeInfo mode => setup.Rules;

    public string gameDifficultyText => GetDifficultyText(gameDifficultMode);

    public static string GetDifficultyText(GameDifficultMode difficulty) => GameUtils.GetDifficultyText(difficulty);

    /// <summary>
    /// Begin returns this name, so it has to assign the new setup before it calls this.
    /// </summary>
    public static string GetSceneGameName() => PlaySetup.Current.Scene;

    public bool IsStoryMode() => mode.IsStory;

    public bool IsPracticeMode() => !mode.KeepsScores;

    public bool CanCustomMusicSong() => mode.TakesOtherMusic;

    public bool CanShowListSongRecommend() => mode.RecommendsSongs;

    public bool CanShowRecommendAdjustLatencyAudioDialog() => mode.AdvisesOnLatency;

    public bool IsIgnoreHealthChangeFromTool() => setup.PlayedRules.HasOwnHealth;

    public bool HasGhostTappingItem() => setup.PlayedRules.HasGhostTap;

    /// <summary>
    /// The mode must have the item, and the remote value must be at least 1.
    /// </summary>
    public bool HasLuckyStarBoostItem() => mode.HasLuckyStar && RemoteConfig.GetRemoteInt("OLSBT", 1) >= 1;

    public bool IsIgnnoreSubCharacterInMap() => !mode.HasCompanions;
}

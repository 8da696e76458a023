using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Tools;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

// What depends only on the mode and the difficulty.
public sealed partial class LevelController
{
    public ModeInfo mode => ModeInfo.Of(gameMode);

    public string gameDifficultyText => GetDifficultyText(gameDifficultMode);

    // A challenge follows the rules of the mode it is played in.
    private ModeInfo PlayedMode => gameMode is GameMode.Challenge ? ModeInfo.Of(gameModeChallenge) : mode;

    /// <summary>Suffix of chart and stage names for a difficulty. Hell uses the charts of hard.</summary>
    public static string GetDifficultyText(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => "-easy",
        GameDifficultMode.hard or GameDifficultMode.hell => "-hard",
        _ => "",
    };

    public static string GetSceneGameName() =>
        ins.gameMode is GameMode.Challenge ? GetSceneGameChallengeName() : Turned(ins.gameMode).SceneIn(ins.setup.IsWide || CanvasHelper.isLandscape);

    public static string GetSceneGameChallengeName() => Turned(ins.gameModeChallenge).ChallengeSceneIn(CanvasHelper.isLandscape);

    public bool IsStoryMode() => mode.IsStory;

    public bool IsPracticeMode() => !mode.KeepsScores;

    public bool CanCustomMusicSong() => !mode.IsStory && gameMode is not GameMode.Challenge;

    public bool CanShowListSongRecommend() => mode.RecommendsSongs;

    public bool CanShowRecommendAdjustLatencyAudioDialog() => mode.AdvisesOnLatency;

    public bool IsIgnoreHealthChangeFromTool() => PlayedMode.HasOwnHealth;

    public bool HasGhostTappingItem() => PlayedMode.HasGhostTap;

    public bool HasLuckyStarBoostItem() => mode.HasLuckyStar && RemoteConfig.GetRemoteInt("OLSBT", 1) >= 1;

    public bool IsIgnnoreSubCharacterInMap() => !mode.HasCompanions;

    /// <summary>Returns the variant with rising notes if the settings ask for it, otherwise the mode itself. Scores count the same in both.</summary>
    public static GameMode InWantedDirection(GameMode mode) =>
        SettingController.CurrentNoteDirection == NoteDirection.DOWN_TO_UP ? ModeInfo.Of(mode).RisingMode : mode;

    /// <summary>The tutorial always has falling notes, because its texts describe them.</summary>
    private static ModeInfo Turned(GameMode mode) => ModeInfo.Of(ins.setup.SongId == Song.TutorialId ? mode : InWantedDirection(mode));
}

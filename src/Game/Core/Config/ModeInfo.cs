using Engine;

namespace LanternBeat.Core;

/// <summary>The properties of a game mode. For a new mode, add a row to <see cref="All"/>, a controller and a scene.</summary>
public sealed record ModeInfo(GameMode Mode, string Title)
{
    /// <summary>One row for each <see cref="GameMode"/>, in the same order.</summary>
    public static readonly IReadOnlyList<ModeInfo> All =
    [
        new(GameMode.FreePlay, "Free Play")
        {
            Scene = "Game", ChallengeScene = "GameChallenge", RisingMode = GameMode.FreePlayNoteUp,
            IsFreePlay = true, IsRanked = true, HasWords = true, RecommendsSongs = true,
        },
        new(GameMode.StoryMode, "Story")
        {
            Scene = "Game", ChallengeScene = "GameChallenge", RisingMode = GameMode.StoryModeNoteUp, Songs = SongSet.Story, CountsFor = GameMode.FreePlay,
            IsStory = true, IsRanked = true, HasWords = true,
        },
        new(GameMode.EventMode, "Events") { Scene = "Game", RisingMode = GameMode.FreePlayNoteUp, SelectScene = SceneNames.EventRegular, Songs = SongSet.Event, HasOwnDifficulty = true },
        new(GameMode.Challenge, "Challenge Road") { Switch = FeatureToggle.CHALLENGE_MODE, ResultScene = "ChallengeGameResult", HasOwnDifficulty = true },
        new(GameMode.PlinkrowFreePlay, "Lantern Hop")
        {
            Switch = FeatureToggle.PLINKROW_MODE, FilmLabel = "PlinkrowFreePlay", Scene = "PlinkrowGame", ChallengeScene = "GameChallengePlinkrow",
            IsFreePlay = true, TakesOtherStage = false, HasLesson = false, HasOwnHealth = true, HasGhostTap = false, HasLuckyStar = false, HasStars = true,
        },
        new(GameMode.FreePlayShottingGame, "Sparkler Range")
        {
            Switch = FeatureToggle.SHOOTING_GAME_MODE, PlayLabel = "ShootingGameFreePlay", FilmLabel = "ShottingGameFreePlay",
            Scene = "ShottingGame", ChallengeScene = "GameChallengeShooting",
            IsFreePlay = true, HasLesson = false, HasOwnHealth = true, HasGhostTap = false, RecommendsSongs = true,
        },
        new(GameMode.CharacterTest, "Sound Check")
        {
            Switch = FeatureToggle.CHARACTER_TEST_MODE, PlayLabel = "CharacterTestFreePlay", FilmLabel = "CharacterTest",
            Scene = "GameCharTestSimulator", Songs = SongSet.CharacterTest, CanFail = false, TakesOtherStage = false, HasOwnHealth = true, HasBoosts = false,
        },
        new(GameMode.FreePlayNoteUp, "Rising Notes")
        {
            Switch = FeatureToggle.NOTE_UP_MODE, PlayLabel = "FreePlay", Scene = "GameDownToUp", ChallengeScene = "GameChallengeDownToUp", Songs = SongSet.Rising,
            IsFreePlay = true, HasWords = true, RecommendsSongs = true,
        },
        new(GameMode.StoryModeNoteUp, "Story")
        {
            Switch = FeatureToggle.NOTE_UP_MODE, PlayLabel = "StoryMode", Scene = "GameDownToUp", ChallengeScene = "GameChallengeDownToUp",
            Songs = SongSet.RisingStory, CountsFor = GameMode.FreePlayNoteUp, IsStory = true, HasWords = true,
        },
        new(GameMode.TwoDornel, "Duel")
        {
            Switch = FeatureToggle.TWO_DORNEL_MODE, PlayLabel = "TwoDornelFreePlay", FilmLabel = "TwoDornelFreePlay", ResultScene = "TwoDornelGameResult",
            HasLesson = false, HasOwnHealth = true, HasBoosts = false, HasCompanions = false, HasBannerReward = false,
        },
        new(GameMode.Food, "Snack Stall")
        {
            Switch = FeatureToggle.FOOD_MODE, ResultScene = "GameResultFood",
            HasOwnDifficulty = true, TakesOtherStage = false, HasOwnHealth = true, HasBannerReward = false, HasCompanions = false, AdvisesOnLatency = false,
        },
        new(GameMode.CharacterTestV2, "Sound Check")
        {
            Switch = FeatureToggle.CHARACTER_TEST_MODE2, PlayLabel = "CharacterTestFreePlay", FilmLabel = "CharacterTest",
            Scene = "GameCharTestSimulatorV2", CanFail = false, TakesOtherStage = false, HasOwnHealth = true, HasBoosts = false,
        },
        new(GameMode.FreePlayLandscape, "Wide Stage")
        {
            Switch = FeatureToggle.FREE_PLAY_LANDSCAPE_MODE, Scene = "GameLandscape", RisingMode = GameMode.FreePlayNoteUpLandscape,
            IsFreePlay = true, IsWide = true, HasWords = true, RecommendsSongs = true, AdvisesOnLatency = false,
        },
        new(GameMode.FreePlayNoteUpLandscape, "Rising Notes")
        {
            Switch = FeatureToggle.NOTE_UP_MODE, PlayLabel = "FreePlayLandscape", Scene = "GameDownToUpLandscape",
            IsFreePlay = true, IsWide = true, HasWords = true, AdvisesOnLatency = false,
        },
        new(GameMode.PracticeFreePlay, "Practice") { Switch = FeatureToggle.PRACTICE_MODE_ENABLE, Scene = "Game", RisingMode = GameMode.FreePlayNoteUp, IsFreePlay = true, KeepsScores = false },
    ];

    private const string Wide = "Landscape";

    /// <summary>The scene in which the mode is played. Wide windows use the one with "Landscape" after this name, if it exists.</summary>
    public string Scene { get; init; } = $"Game{Mode}";

    /// <summary>The scene for challenges in this mode. Here too, wide windows use the one with "Landscape" after this name.</summary>
    public string ChallengeScene { get; init; } = $"GameChallenge{Mode}";

    /// <summary>The scene that shows the result; null for the usual one.</summary>
    public string? ResultScene { get; init; }

    /// <summary>The scene in which its songs are chosen.</summary>
    public string SelectScene { get; init; } = SceneNames.ModeSelect;

    /// <summary>While this is switched off, the mode isn't offered.</summary>
    public FeatureToggle? Switch { get; init; }

    public bool IsOffered => Switch is not { } feature || RemoteConfig.GetRemoteInt(feature, 1) > 0;

    /// <summary>Name under which analytics count plays of its songs. Modes that share a list have the same.</summary>
    public string PlayLabel { get; init; } = $"{Mode}";

    /// <summary>Name under which analytics count the films that unlock its songs.</summary>
    public string FilmLabel { get; init; } = "FreePlay";

    /// <summary>Whether the mode is always played in landscape.</summary>
    public bool IsWide { get; init; }

    /// <summary>The variant with rising notes, or the mode itself if there is none. If the settings ask for rising notes, its scenes are used.</summary>
    public GameMode RisingMode { get; init; } = Mode;

    /// <summary>Whether it is such a variant.</summary>
    public bool IsRising => All.Any(mode => mode.RisingMode == Mode && mode.Mode != Mode);

    /// <summary>Whether songs follow each other and unlock the next week.</summary>
    public bool IsStory { get; init; }

    /// <summary>Whether every song is unlocked and played on its own.</summary>
    public bool IsFreePlay { get; init; }

    public SongSet Songs { get; init; }

    /// <summary>Whether its songs have leaderboards and performance points, and can be practised.</summary>
    public bool IsRanked { get; init; }

    /// <summary>Whether the tutorial is among its songs.</summary>
    public bool HasLesson { get; init; } = true;

    /// <summary>Whether the difficulty comes with what is played, such as an event, and isn't the player's choice.</summary>
    public bool HasOwnDifficulty { get; init; }

    /// <summary>False for practice.</summary>
    public bool KeepsScores { get; init; } = true;

    /// <summary>False for the character tests: notes wait for the player, there are no cosmetics, and no other song follows.</summary>
    public bool CanFail { get; init; } = true;

    /// <summary>The mode under which high scores of its songs are stored.</summary>
    public GameMode CountsFor { get; init; } = Mode;

    /// <summary>Whether scripted events of a song don't change the health.</summary>
    public bool HasOwnHealth { get; init; }

    public bool HasBoosts { get; init; } = true;

    /// <summary>Whether wrong taps cost health, so that a boost against it is offered.</summary>
    public bool HasGhostTap { get; init; } = true;

    public bool HasLuckyStar { get; init; } = true;

    /// <summary>Whether up to three stars can be won in each of its songs.</summary>
    public bool HasStars { get; init; }

    /// <summary>Whether companions, who only watch, are on the stage.</summary>
    public bool HasCompanions { get; init; } = true;

    /// <summary>Whether the word game can appear. The player puts letters in order there, and needs moments without notes for it.</summary>
    public bool HasWords { get; init; }

    /// <summary>Whether the player can choose another stage for a song. In other modes, the chosen stage waits for the next play.</summary>
    public bool TakesOtherStage { get; init; } = true;

    /// <summary>Whether the player can choose other music for a song.</summary>
    public bool TakesOtherMusic => !IsStory && Mode is not (GameMode.Challenge or GameMode.CharacterTest or GameMode.Food);

    /// <summary>Whether the result suggests songs to play next.</summary>
    public bool RecommendsSongs { get; init; }

    /// <summary>Whether players whose sound is late are told what helps.</summary>
    public bool AdvisesOnLatency { get; init; } = true;

    /// <summary>Whether touching a banner can earn a reward.</summary>
    public bool HasBannerReward { get; init; } = true;

    public static ModeInfo Of(GameMode mode) => All[(int)mode];

    /// <summary>Whether a mode is played in this scene, or its result is shown there.</summary>
    public static bool IsPlayOrResult(string scene) =>
        scene == SceneNames.Result || All.Any(mode => mode.IsPlayedIn(scene) || mode.ResultScene == scene);

    /// <summary>Returns the scene that fits the window. The mode stays the same.</summary>
    public string SceneIn(bool isWideWindow) => Fit(Scene, isWideWindow);

    public string ChallengeSceneIn(bool isWideWindow) => Fit(ChallengeScene, isWideWindow);

    /// <summary>Whether the mode is played in this scene, in any window.</summary>
    public bool IsPlayedIn(string scene) => scene == Scene || scene == Scene + Wide || scene == ChallengeScene || scene == ChallengeScene + Wide;

    /// <summary>Whether the mode needs a wide window in this scene. A duel does if the players sit side by side.</summary>
    public bool IsWideIn(string scene) => IsWide ? scene == Scene : Mode == GameMode.TwoDornel && scene == Scene + Wide;

    private static string Fit(string scene, bool isWideWindow) => isWideWindow && Scenes.Exists(scene + Wide) ? scene + Wide : scene;
}

namespace LanternBeat.Core;

/// <summary>What a way to play is like. A new mode is a row of <see cref="All"/>, a controller and a scene.</summary>
public sealed record ModeInfo(GameMode Mode, string Title)
{
    /// <summary>By <see cref="GameMode"/>.</summary>
    public static readonly IReadOnlyList<ModeInfo> All =
    [
        new(GameMode.FreePlay, "Free Play") { HasWords = true, Scene = "Game", WideScene = "GameLandscape", ChallengeScene = "GameChallenge", WideChallengeScene = "GameChallengeLandscape", HasSongOptions = true, RecommendsSongs = true, IsFreePlay = true },
        new(GameMode.StoryMode, "Story") { HasWords = true, Scene = "Game", WideScene = "GameLandscape", ChallengeScene = "GameChallenge", WideChallengeScene = "GameChallengeLandscape", IsStory = true, Songs = SongSet.Story, CountsFor = GameMode.FreePlay },
        new(GameMode.EventMode, "Events") { Scene = "Game", WideScene = "GameLandscape", SelectScene = SceneNames.EventRegular, Songs = SongSet.Event, HasOwnDifficulty = true },
        new(GameMode.Challenge, "Challenge Road") { ResultScene = "ChallengeGameResult", OwnSelectScene = "Challenge", HasOwnDifficulty = true },
        new(GameMode.PlinkrowFreePlay, "Lantern Hop")
        {
            Scene = "PlinkrowGame", ChallengeScene = "GameChallengePlinkrow", OwnSelectScene = "LevelSelectPlinkrow",
            HasOwnHealth = true, HasGhostTap = false, HasLuckyStar = false, IsFreePlay = true,
        },
        new(GameMode.FreePlayShottingGame, "Sparkler Range")
        {
            Scene = "ShottingGame", WideScene = "ShottingGameLandscape", ChallengeScene = "GameChallengeShooting", WideChallengeScene = "GameChallengeShootingLandscape", OwnSelectScene = "LevelSelectShottingGame",
            HasOwnHealth = true, HasGhostTap = false, RecommendsSongs = true, IsFreePlay = true,
        },
        new(GameMode.CharacterTest, "Sound Check") { Scene = "GameCharTestSimulator", WideScene = "GameCharTestSimulatorLandscape", OwnSelectScene = "CharacterSelect", Songs = SongSet.CharacterTest, HasOwnHealth = true, CanFail = false },
        new(GameMode.FreePlayNoteUp, "Rising Notes")
        {
            HasWords = true, Scene = "GameDownToUp", WideScene = "GameDownToUpLandscape", ChallengeScene = "GameChallengeDownToUp", WideChallengeScene = "GameChallengeDownToUpLandscape",
            NotesRise = true, Songs = SongSet.Rising, HasSongOptions = true, RecommendsSongs = true, IsFreePlay = true,
        },
        new(GameMode.StoryModeNoteUp, "Story")
        {
            HasWords = true, Scene = "GameDownToUp", WideScene = "GameDownToUpLandscape",
            NotesRise = true, IsStory = true, Songs = SongSet.RisingStory, CountsFor = GameMode.FreePlayNoteUp,
        },
        new(GameMode.TwoDornel, "Duel")
        {
            Scene = "GameTwoDornel", WideScene = "GameTwoDornelLandscape", ResultScene = "TwoDornelGameResult", OwnSelectScene = "LevelSelectTwoDornel",
            HasOwnHealth = true, HasBoosts = false, HasCompanions = false, HasBannerReward = false,
        },
        new(GameMode.Food, "Snack Stall") { WideScene = "GameFoodLandscape", ResultScene = "GameResultFood", HasOwnDifficulty = true, HasOwnHealth = true, HasBannerReward = false, HasCompanions = false, AdvisesOnLatency = false },
        new(GameMode.CharacterTestV2, "Sound Check") { Scene = "GameCharTestSimulatorV2", WideScene = "GameCharTestSimulatorV2Landscape", SelectScene = "LevelSelectCharTestSimulatorV2", HasOwnHealth = true, CanFail = false },
        new(GameMode.FreePlayLandscape, "Wide Stage")
        {
            HasWords = true, Scene = "GameLandscape", IsWide = true, OwnSelectScene = "LevelSelectLandscape", RecommendsSongs = true, AdvisesOnLatency = false, IsFreePlay = true,
        },
        new(GameMode.FreePlayNoteUpLandscape, "Rising Notes") { HasWords = true, Scene = "GameDownToUpLandscape", IsWide = true, NotesRise = true, AdvisesOnLatency = false, IsFreePlay = true },
        new(GameMode.PracticeFreePlay, "Practice") { Scene = "Game", WideScene = "GameLandscape", KeepsScores = false, IsFreePlay = true },
    ];

    private readonly string? selectScene;

    /// <summary>Where it is played.</summary>
    public string Scene { get; init; } = $"Game{Mode}";

    /// <summary>Where it is played while the window is wide, if that is another scene.</summary>
    public string? WideScene { get; init; }

    /// <summary>Where a challenge in this mode is played.</summary>
    public string ChallengeScene { get; init; } = $"GameChallenge{Mode}";

    /// <summary>The same while the window is wide, if that is another scene.</summary>
    public string? WideChallengeScene { get; init; }

    /// <summary>Null is the result of an ordinary play.</summary>
    public string? ResultScene { get; init; }

    /// <summary>Where its songs are chosen.</summary>
    public string SelectScene
    {
        get => selectScene ?? SceneNames.OwnOrModeSelect(OwnSelectScene);
        init => selectScene = value;
    }

    /// <summary>The same, but only if this run's configuration gives every mode a screen of its own.</summary>
    public string OwnSelectScene { get; init; } = "LevelSelect2";

    /// <summary>Turns the window, whatever its shape.</summary>
    public bool IsWide { get; init; }

    public bool NotesRise { get; init; }

    /// <summary>Songs follow each other and open the next week.</summary>
    public bool IsStory { get; init; }

    /// <summary>Every song is opened and played for itself.</summary>
    public bool IsFreePlay { get; init; }

    public SongSet Songs { get; init; }

    /// <summary>What is played there says how hard it is, not the player.</summary>
    public bool HasOwnDifficulty { get; init; }

    /// <summary>False where one only practises.</summary>
    public bool KeepsScores { get; init; } = true;

    /// <summary>False where notes wait for the player.</summary>
    public bool CanFail { get; init; } = true;

    /// <summary>The mode whose bests the songs of this one count for.</summary>
    public GameMode CountsFor { get; init; } = Mode;

    /// <summary>Scripted events of a song leave the health alone.</summary>
    public bool HasOwnHealth { get; init; }

    public bool HasBoosts { get; init; } = true;

    /// <summary>Wrong taps cost health, so that a boost against it is offered.</summary>
    public bool HasGhostTap { get; init; } = true;

    public bool HasLuckyStar { get; init; } = true;

    /// <summary>Whoever only watches is on the stage, too.</summary>
    public bool HasCompanions { get; init; } = true;

    /// <summary>The player's hands are free now and then, so that letters can be put in order.</summary>
    public bool HasWords { get; init; }

    public bool HasSongOptions { get; init; }

    /// <summary>The result names songs to play next.</summary>
    public bool RecommendsSongs { get; init; }

    /// <summary>Who plays with a late output is told what helps.</summary>
    public bool AdvisesOnLatency { get; init; } = true;

    /// <summary>A touched banner may bring something.</summary>
    public bool HasBannerReward { get; init; } = true;

    public static ModeInfo Of(GameMode mode) => All[(int)mode];

    /// <summary>The window's shape chooses the scene; the mode stays what it is.</summary>
    public string SceneIn(bool isWideWindow) => isWideWindow ? WideScene ?? Scene : Scene;

    public string ChallengeSceneIn(bool isWideWindow) => isWideWindow ? WideChallengeScene ?? ChallengeScene : ChallengeScene;

    /// <summary>It is played there, whatever the window's shape.</summary>
    public bool IsPlayedIn(string scene) => scene == Scene || scene == WideScene || scene == ChallengeScene || scene == WideChallengeScene;
}

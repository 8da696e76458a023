using Engine;

namespace LanternBeat.Core;

/// <summary>What a way to play is like. A new mode is a row of <see cref="All"/>, a controller and a scene.</summary>
public sealed record ModeInfo(GameMode Mode, string Title)
{
    /// <summary>By <see cref="GameMode"/>.</summary>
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
        new(GameMode.Challenge, "Challenge Road") { Switch = "OCHALLEGE", ResultScene = "ChallengeGameResult", HasOwnDifficulty = true },
        new(GameMode.PlinkrowFreePlay, "Lantern Hop")
        {
            Switch = "OPLINKROW", Scene = "PlinkrowGame", ChallengeScene = "GameChallengePlinkrow",
            IsFreePlay = true, HasLesson = false, HasOwnHealth = true, HasGhostTap = false, HasLuckyStar = false,
        },
        new(GameMode.FreePlayShottingGame, "Sparkler Range")
        {
            Switch = "OSHOOTINGG", Scene = "ShottingGame", ChallengeScene = "GameChallengeShooting",
            IsFreePlay = true, HasLesson = false, HasOwnHealth = true, HasGhostTap = false, RecommendsSongs = true,
        },
        new(GameMode.CharacterTest, "Sound Check") { Switch = "OCHARTEST", Scene = "GameCharTestSimulator", Songs = SongSet.CharacterTest, CanFail = false, HasOwnHealth = true },
        new(GameMode.FreePlayNoteUp, "Rising Notes")
        {
            Switch = "ONOTEUP", Scene = "GameDownToUp", ChallengeScene = "GameChallengeDownToUp", Songs = SongSet.Rising,
            IsFreePlay = true, HasWords = true, RecommendsSongs = true,
        },
        new(GameMode.StoryModeNoteUp, "Story")
        {
            Switch = "ONOTEUP", Scene = "GameDownToUp", ChallengeScene = "GameChallengeDownToUp", Songs = SongSet.RisingStory, CountsFor = GameMode.FreePlayNoteUp,
            IsStory = true, HasWords = true,
        },
        new(GameMode.TwoDornel, "Duel")
        {
            Switch = "OTWODN", ResultScene = "TwoDornelGameResult",
            HasLesson = false, HasOwnHealth = true, HasBoosts = false, HasCompanions = false, HasBannerReward = false,
        },
        new(GameMode.Food, "Snack Stall")
        {
            Switch = "FOOD_MODE", ResultScene = "GameResultFood",
            HasOwnDifficulty = true, HasOwnHealth = true, HasBannerReward = false, HasCompanions = false, AdvisesOnLatency = false,
        },
        new(GameMode.CharacterTestV2, "Sound Check") { Switch = "OCHARTEST2", Scene = "GameCharTestSimulatorV2", CanFail = false, HasOwnHealth = true },
        new(GameMode.FreePlayLandscape, "Wide Stage")
        {
            Switch = "OFPLMODE", Scene = "GameLandscape", RisingMode = GameMode.FreePlayNoteUpLandscape,
            IsFreePlay = true, IsWide = true, HasWords = true, RecommendsSongs = true, AdvisesOnLatency = false,
        },
        new(GameMode.FreePlayNoteUpLandscape, "Rising Notes") { Switch = "ONOTEUP", Scene = "GameDownToUpLandscape", IsFreePlay = true, IsWide = true, HasWords = true, AdvisesOnLatency = false },
        new(GameMode.PracticeFreePlay, "Practice") { Switch = "PRACMODEE", Scene = "Game", RisingMode = GameMode.FreePlayNoteUp, IsFreePlay = true, KeepsScores = false },
    ];

    private const string Wide = "Landscape";

    /// <summary>Where it is played. While the window is wide, that is the scene of this name with "Landscape" behind it, if there is one.</summary>
    public string Scene { get; init; } = $"Game{Mode}";

    /// <summary>Where a challenge in this mode is played, with the same rule.</summary>
    public string ChallengeScene { get; init; } = $"GameChallenge{Mode}";

    /// <summary>Null is the result of an ordinary play.</summary>
    public string? ResultScene { get; init; }

    /// <summary>Where its songs are chosen.</summary>
    public string SelectScene { get; init; } = SceneNames.ModeSelect;

    /// <summary>The remote value that takes it off the menu when it is 0.</summary>
    public string? Switch { get; init; }

    public bool IsOffered => Switch is null || RemoteConfig.GetRemoteInt(Switch, 1) > 0;

    /// <summary>Turns the window, whatever its shape.</summary>
    public bool IsWide { get; init; }

    /// <summary>The same with notes from below, or the mode itself. Who wants all notes to rise plays in its scenes.</summary>
    public GameMode RisingMode { get; init; } = Mode;

    /// <summary>Songs follow each other and open the next week.</summary>
    public bool IsStory { get; init; }

    /// <summary>Every song is opened and played for itself.</summary>
    public bool IsFreePlay { get; init; }

    public SongSet Songs { get; init; }

    /// <summary>Its songs have boards and points, and can be practised.</summary>
    public bool IsRanked { get; init; }

    /// <summary>The lesson at the drums is among its songs.</summary>
    public bool HasLesson { get; init; } = true;

    /// <summary>What is played there says how hard it is, not the player.</summary>
    public bool HasOwnDifficulty { get; init; }

    /// <summary>False where one only practises.</summary>
    public bool KeepsScores { get; init; } = true;

    /// <summary>False where notes wait for the player, who only tries a singer: nothing decorates the play, and no other song follows.</summary>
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

    /// <summary>The result names songs to play next.</summary>
    public bool RecommendsSongs { get; init; }

    /// <summary>Who plays with a late output is told what helps.</summary>
    public bool AdvisesOnLatency { get; init; } = true;

    /// <summary>A touched banner may bring something.</summary>
    public bool HasBannerReward { get; init; } = true;

    public static ModeInfo Of(GameMode mode) => All[(int)mode];

    /// <summary>The window's shape chooses the scene; the mode stays what it is.</summary>
    public string SceneIn(bool isWideWindow) => Fit(Scene, isWideWindow);

    public string ChallengeSceneIn(bool isWideWindow) => Fit(ChallengeScene, isWideWindow);

    /// <summary>It is played there, whatever the window's shape.</summary>
    public bool IsPlayedIn(string scene) => scene == Scene || scene == Scene + Wide || scene == ChallengeScene || scene == ChallengeScene + Wide;

    private static string Fit(string scene, bool isWideWindow) => isWideWindow && Scenes.Exists(scene + Wide) ? scene + Wide : scene;
}

using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>
/// Everything that a play is started with: mode, difficulty, song and options. <see cref="Current"/> is always replaced as a whole,
/// so that nothing of the last play remains.
/// </summary>
/// <param name="SongId">In stories and events, empty for the first song of the week.</param>
public sealed record PlaySetup(string SongId)
{
    private static readonly RunValue<PlaySetup> current = new(new(""));

    /// <summary>The running play, or the one whose result is shown. In menus: the next play, as far as it has been chosen.</summary>
    public static PlaySetup Current { get => current.Value; set => current.Value = value; }

    public GameMode Mode { get; init; }

    public GameDifficultMode Difficulty { get; init; } = GameDifficultMode.normal;

    /// <summary>The mode that a challenge is played in.</summary>
    public GameMode ChallengeMode { get; init; }

    /// <summary>Event that the play belongs to; empty for none.</summary>
    public string EventId { get; init; } = "";

    /// <summary>Whether a single week is tried out. It unlocks nothing, and no other week follows.</summary>
    public bool IsTryWeek { get; init; }

    /// <summary>Whether it continues a run of songs with its score.</summary>
    public bool IsContinued { get; init; }

    /// <summary>Whether the song plays itself. There is no score then.</summary>
    public bool IsBot { get; init; }

    /// <summary>Whether the player plays the opponent's part.</summary>
    public bool IsSwapped { get; init; }

    /// <summary>Song position at which it starts, in seconds.</summary>
    public int Start { get; init; }

    /// <summary>Song position at which it ends, in seconds; 0 for the end of the song.</summary>
    public int End { get; init; }

    public Boosts Boosts { get; init; }

    /// <summary>Whether the landscape layout is used, whatever the window.</summary>
    public bool IsWide { get; init; }

    /// <summary>Whether notes rise, whatever the settings.</summary>
    public bool IsRising { get; init; }

    /// <summary>Song whose stage is shown; empty for the song's own stage.</summary>
    public string StageId { get; init; } = "";

    /// <summary>Song that is played on the stage instead; empty for none.</summary>
    public string MusicId { get; init; } = "";

    /// <summary>Music of the player's own, which is played on the song's stage; null for none.</summary>
    public OwnMusic? Own { get; init; }

    /// <summary>Whether the song plays itself, is shortened, or is the player's own music. It is then no new best, and no song follows it.</summary>
    public bool IsCustom => IsBot || Start > 0 || End > 0 || Own is not null;

    /// <summary>What its mode is like.</summary>
    public ModeInfo Rules => ModeInfo.Of(Mode);

    /// <summary>The rules of the notes. In a challenge these are the ones of the mode it is played in.</summary>
    public ModeInfo PlayedRules => ModeInfo.Of(Mode is GameMode.Challenge ? ChallengeMode : Mode);

    /// <summary>The scene in which it is played. It depends on the window, and on the direction of notes that the settings ask for.</summary>
    public string Scene => Mode is GameMode.Challenge
        ? Turned(ChallengeMode).ChallengeSceneIn(CanvasHelper.isLandscape)
        : Turned(Mode).SceneIn(IsWide || CanvasHelper.isLandscape);

    /// <summary>Whether notes rise, be it because of the mode, the options of the song or the settings.</summary>
    public bool HasRisingNotes => Turned(PlayedRules.Mode).IsRising;

    public bool KeepsScore => !IsBot && Rules.KeepsScores;

    /// <summary>Whether the player plays the whole song and can fail. Only such plays count for best scores, grades and goals.</summary>
    public bool IsInEarnest => KeepsScore && !IsCustom && Rules.CanFail;

    /// <summary>Returns the setup for another song in the same mode, difficulty and event. Choices for a single play are left out.</summary>
    public PlaySetup ForSong(string songId) => new(songId)
    {
        Mode = Mode, Difficulty = Difficulty, ChallengeMode = ChallengeMode, EventId = EventId, IsTryWeek = IsTryWeek, Boosts = Boosts, IsWide = IsWide,
    };

    /// <summary>Returns the variant with rising notes if the settings ask for it, otherwise the mode itself. Scores count the same in both.</summary>
    public static GameMode InWantedDirection(GameMode mode) =>
        Settings.CurrentNoteDirection == NoteDirection.DOWN_TO_UP ? ModeInfo.Of(mode).RisingMode : mode;

    /// <summary>The tutorial always has falling notes, because its texts describe them.</summary>
    private ModeInfo Turned(GameMode mode) =>
        ModeInfo.Of(SongId == Song.TutorialId ? mode : IsRising ? ModeInfo.Of(mode).RisingMode : InWantedDirection(mode));
}

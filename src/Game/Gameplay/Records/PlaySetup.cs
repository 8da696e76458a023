using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>
/// What a play is started with. <c>Play</c> of any screen takes one; it is replaced as a whole, so that nothing of the last play stays.
/// While a play runs, and on its result, it is <c>LevelController.ins.setup</c>.
/// </summary>
/// <param name="SongId">In stories and events nothing means the first song of the week.</param>
public sealed record PlaySetup(string SongId)
{
    public GameMode Mode { get; init; }

    public GameDifficultMode Difficulty { get; init; } = GameDifficultMode.normal;

    /// <summary>The mode that a challenge is played in.</summary>
    public GameMode ChallengeMode { get; init; }

    /// <summary>Of the event that the play belongs to, or nothing.</summary>
    public string EventId { get; init; } = "";

    /// <summary>One week is tried out: it unlocks nothing, and the run ends with it.</summary>
    public bool IsTryWeek { get; init; }

    /// <summary>Goes on with a run of songs, and with its score.</summary>
    public bool IsContinued { get; init; }

    /// <summary>The song plays itself and keeps no score.</summary>
    public bool IsBot { get; init; }

    /// <summary>The player sings the opponent's part.</summary>
    public bool IsSwapped { get; init; }

    /// <summary>Seconds.</summary>
    public int Start { get; init; }

    /// <summary>Seconds; 0 is the end of the song.</summary>
    public int End { get; init; }

    public Boosts Boosts { get; init; }

    /// <summary>It is seen as in a wide window, whatever the window.</summary>
    public bool IsWide { get; init; }

    /// <summary>The song whose stage is seen, or nothing for its own.</summary>
    public string StageId { get; init; } = "";

    /// <summary>The song that is heard and played on the stage, or nothing for its own.</summary>
    public string MusicId { get; init; } = "";

    /// <summary>Music of the player's own, for which the song lends its stage.</summary>
    public OwnMusic? Own { get; init; }

    /// <summary>Only a part of the song, or another one, or nobody plays: it is no new best, and nothing comes next.</summary>
    public bool IsCustom => IsBot || Start > 0 || End > 0 || Own is not null;

    public bool KeepsScore => !IsBot && ModeInfo.Of(Mode).KeepsScores;

    /// <summary>The player plays the whole song and can fail, so it may become a best, a grade or a goal.</summary>
    public bool IsInEarnest => KeepsScore && !IsCustom && ModeInfo.Of(Mode).CanFail;

    /// <summary>Another song in the same mode, difficulty and event. What was chosen for one play only has ended.</summary>
    public PlaySetup ForSong(string songId) => new(songId)
    {
        Mode = Mode, Difficulty = Difficulty, ChallengeMode = ChallengeMode, EventId = EventId, IsTryWeek = IsTryWeek, Boosts = Boosts, IsWide = IsWide,
    };
}

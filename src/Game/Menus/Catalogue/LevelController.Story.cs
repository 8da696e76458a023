using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

// A run through the songs of a story or an event, and what it earns.
public sealed partial class LevelController
{
    // Of the song that is played, once it has ended.
    private int scoreOfTry;

    /// <summary>Over all songs of the run.</summary>
    public int currentScore { get; set; }

    /// <summary>Over the songs of one week.</summary>
    public int weekScore { get; set; }

    /// <summary>The week that <see cref="weekScore"/> belongs to, or -1.</summary>
    public int weekScoreWeek { get; set; }

    /// <summary>What <see cref="currentScore"/> had to beat in the play that ended last; 0 if there was nothing.</summary>
    public int bestBefore { get; private set; }

    /// <summary>The same for <see cref="weekScore"/>.</summary>
    public int weekBestBefore { get; private set; }

    /// <summary>A finished song, the mode that its best counts for, and that best. Boards of the world listen here.</summary>
    public event Action<Song, GameMode, int>? onSongBest;

    public Song? GetNextSong() => currentSongId + 1 < listSong.Count ? listSong[currentSongId + 1] : null;

    /// <summary>Moves on. Null when the run has ended, or no song is left.</summary>
    public Song? NextSong()
    {
        int played = currentSongId;
        numRevival = 0;
        var next = GetNextSong();
        if (next is not null)
            currentSongId++;

        if (IsStoryMode())
        {
            if (isTryWeek && (next is null || next.week > currentWeek))
                return null;
            if (!isTryWeek && next?.week != currentWeek)
                CheckAndUnlockNextWeek(currentWeek);
        }
        else if (gameMode == GameMode.EventMode && (next is null || next.week > currentWeek))
        {
            currentWeek++;
            SetCurrentWeekUnlock(currentWeek);
            return null;
        }

        if (currentSongId == played || next?.week > GameConfig.MAX_WEEK_SHOW_IN_GAME)
            return null;
        var song = GetCurrentSong();
        currentWeek = song.week;
        return song;
    }

    /// <summary>The same play again. What the last try has counted is taken back.</summary>
    public Song ReplaySong()
    {
        (currentScore, weekScore) = IsStoryMode() ? (currentScore - scoreOfTry, weekScore - scoreOfTry) : (0, 0);
        Begin(setup with { IsContinued = true });
        return GetCurrentSong();
    }

    /// <summary>The song that was played was the last of its week.</summary>
    public bool IsClearWeek() => !isBotPlay && IsStoryMode() && GetNextSong()?.week != GetCurrentSong().week;

    /// <summary>What comes after a song of this run. Whoever meets a song in a story may then play it alone.</summary>
    public PlaySetup GoOnWith(Song song)
    {
        if (gameMode == GameMode.FreePlayNoteUp && !song.IsNoteUpUnlocked(GameMode.FreePlay))
            SetGameMode(GameMode.FreePlay);
        if (CanUnlockSong())
            PlayerProgressStore.SetSongUnlock(GameMode.FreePlay, song.id, 1);
        return setup.ForSong(song.id) with { IsTryWeek = IsStoryMode() && isTryWeek, IsContinued = IsStoryMode() };
    }

    public bool CanUnlockSong() => !isTryWeek && IsStoryMode() && GameConfig.CAN_UNLOCK_SONG_WHEN_PLAY_STORY_MODE > 0;

    /// <summary>
    /// Stores all that the end of a week brings, as soon as its last song is won: that it is over, the weeks that it opens, and its coins.
    /// Null if the week goes on, or if it is one of an event, which has rewards of its own.
    /// </summary>
    public WeekEnd? EndWeek()
    {
        if (!setup.KeepsScore || setup.IsCustom)
            return null;
        if (gameMode == GameMode.EventMode && (GetNextSong() is not { } next || next.week > currentWeek))
            SetCurrentWeekUnlock(currentWeek + 1);
        return IsClearWeek() ? ClearWeek() : null;
    }

    public WeekEnd ClearWeek()
    {
        var opened = isTryWeek ? [] : GetNextWeeksCanUnlock(currentWeek).FindAll(w => !IsWeekUnlocked(gameMode, w) && index.OfWeek(w).Any());
        var end = new WeekEnd(currentWeek, weekScore, weekBestBefore, GetCoinBonusWhenClearWeek(), opened);
        if (!isTryWeek)
        {
            SetWeekCompleteStatus(gameMode, currentWeek, 1);
            UnlockNextWeeks(currentWeek);
        }

        PlayerProgressStore.AddCoin(end.Coins);
        (weekScore, weekScoreWeek) = (0, -1);
        return end;
    }

    public int GetCoinBonusWhenClearWeek() => GameConfig.IS_COIN_SYSTEM_ENABLED == 0 ? 0
        : index.OfWeek(currentWeek).Sum(s => s.GetCoinBonus(gameDifficultMode) is not -1 and var coins ? coins : ConfiguredCoinBonus(gameDifficultMode));

    public void EnterEventMode()
    {
        gameMode = GameMode.EventMode;
        UpdateListSong();

        // Whoever plays past midnight finishes the event that was begun; menus forget it.
        if (eventService.SelectedEvent is { } chosen && !eventId.StartsWith(chosen.eventId, StringComparison.Ordinal))
            eventId = chosen.RunId;
        currentWeek = GetCurrentWeekUnlock();
    }

    public void QuitEventMode()
    {
        eventId = "";
        gameMode = GameMode.StoryMode;
        UpdateListSong();
        chosenStoryWeek = null;
    }

    /// <summary>Counts a finished song into the run and, unless told otherwise, keeps what is a new best.</summary>
    public void AddScore(int score, bool skipStore)
    {
        if (!setup.KeepsScore)
            return;

        var song = GetCurrentSong();
        bestBefore = GetHighScore(0, song.id);
        weekBestBefore = PlayerProgressStore.GetHighScore(gameMode, eventId + "week-" + song.weekId);
        scoreOfTry = score;
        currentScore += score;
        weekScore = song.week == weekScoreWeek ? weekScore + score : score;
        weekScoreWeek = song.week;
        if (skipStore || setup.IsCustom)
            return;

        PlayerProgressStore.TrySetHighScore(gameMode, eventId + PlayerProgressStore.RunScoreId, currentScore);
        PlayerProgressStore.TrySetHighScore(gameMode, eventId + "week-" + song.weekId, weekScore);
        PlayerProgressStore.TrySetHighScore(mode.CountsFor, eventId + song.id, score);
        onSongBest?.Invoke(song, mode.CountsFor, PlayerProgressStore.GetHighScore(mode.CountsFor, eventId + song.id));
    }

    /// <summary>The better of a score and the stored one. Stories have one for the whole run.</summary>
    public int GetHighScore(int score, string key) =>
        Math.Max(score, PlayerProgressStore.GetHighScore(gameMode, eventId + (IsStoryMode() ? PlayerProgressStore.RunScoreId : key)));

    /// <summary>Weeks were once remembered by number.</summary>
    public void ConvertHighScoreOldToNew()
    {
        if (PlayerProgressStore.IsConvertHighScoreOldToNew())
            return;
        foreach (var week in weeksInfo)
            foreach (var mode in (GameMode[])[GameMode.StoryMode, GameMode.StoryModeNoteUp])
                PlayerProgressStore.TrySetHighScore(mode, "week-" + week.weekId, PlayerProgressStore.GetHighScore(mode, "week-" + week.week));
        PlayerProgressStore.SetConvertHighScoreOldToNew(true);
    }

    private static int ConfiguredCoinBonus(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => GameConfig.NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR_EASY,
        GameDifficultMode.hard => GameConfig.NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR_HARD,
        GameDifficultMode.hell => GameConfig.NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR_HELL,
        _ => GameConfig.NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR,
    };
}

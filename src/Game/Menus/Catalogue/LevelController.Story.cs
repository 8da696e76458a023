using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Online;

namespace LanternBeat.Menus;

// A run through the songs of a story or event, and what it earns.
public sealed partial class LevelController
{
    // What the last finished song has added to the run, so that a replay can take it back.
    private int scoreOfTry;

    /// <summary>Total of all songs in this run.</summary>
    public int currentScore { get; set; }

    /// <summary>Total of the songs played in one week.</summary>
    public int weekScore { get; set; }

    /// <summary>Number of the week that <see cref="weekScore"/> belongs to, or -1.</summary>
    public int weekScoreWeek { get; set; }

    /// <summary>The high score that the last finished song had to beat, or 0. In a story that is the one of the whole run.</summary>
    public int bestBefore { get; private set; }

    /// <summary>The high score that <see cref="weekScore"/> had to beat when the last song ended, or 0.</summary>
    public int weekBestBefore { get; private set; }

    public Song? GetNextSong() => currentSongId + 1 < listSong.Count ? listSong[currentSongId + 1] : null;

    /// <summary>Moves on to the next song. Returns null if the run has ended or no song is left.</summary>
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
        return Arrive();
    }

    /// <summary>Moves back to the previous song. Returns null at the first one.</summary>
    public Song? PreviousSong()
    {
        numRevival = 0;
        if (currentSongId == 0)
            return null;
        currentSongId--;
        return Arrive();
    }

    /// <summary>Starts the same play again. The score of the last try is taken off the run.</summary>
    public Song ReplaySong()
    {
        (currentScore, weekScore) = IsStoryMode() ? (currentScore - scoreOfTry, weekScore - scoreOfTry) : (0, 0);
        Begin(setup with { IsContinued = true });
        return GetCurrentSong();
    }

    /// <summary>Whether the current song is the last of its story week. Never true when the game plays by itself.</summary>
    public bool IsClearWeek() => !setup.IsBot && IsStoryMode() && GetNextSong()?.week != GetCurrentSong().week;

    /// <summary>Returns the setup for the next song of this run. Songs reached in the story may also be unlocked for Free Play.</summary>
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
    /// Stores everything that ending a week brings, as soon as its last song is won: the week is completed, the next weeks are unlocked, coins are paid.
    /// Returns null if the week goes on, or if it belongs to an event, which has its own rewards.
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
        if (!isTryWeek)
        {
            SetWeekCompleteStatus(gameMode, currentWeek, 1);
            UnlockNextWeeks(currentWeek);
        }

        bool isStoryOver = !isTryWeek && GetNextSong() is null && listSong.TrueForAll(s => IsWeekCompleted(gameMode, s.week));
        var end = new WeekEnd(currentWeek, weekScore, weekBestBefore, GetCoinBonusWhenClearWeek(), opened, isStoryOver);
        PlayerProgressStore.AddCoin(end.Coins);
        (weekScore, weekScoreWeek) = (0, -1);
        return end;
    }

    public int GetCoinBonusWhenClearWeek() => GameConfig.IS_COIN_SYSTEM_ENABLED < 1 ? 0
        : index.OfWeek(currentWeek).Sum(s => s.GetCoinBonus(gameDifficultMode) is not -1 and var coins ? coins : ConfiguredCoinBonus(gameDifficultMode));

    public void EnterEventMode()
    {
        gameMode = GameMode.EventMode;
        UpdateListSong();

        // An event that was begun before midnight keeps its id until the player returns to the menus.
        if (eventService.SelectedEvent is { } chosen && !eventId.StartsWith(chosen.eventId, StringComparison.Ordinal))
            eventId = chosen.RunId;
        currentWeek = GetCurrentWeekUnlock();
    }

    public void QuitEventMode()
    {
        eventId = "";
        gameMode = GameMode.StoryMode;
        UpdateListSong();
    }

    /// <summary>Adds the score of a finished song to the run and, unless <paramref name="skipStore"/> is set, stores new high scores.</summary>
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
        ScorePost.Wake();
    }

    /// <summary>Returns the score or the stored high score, whichever is higher. A story has one high score for the whole run.</summary>
    public int GetHighScore(int score, string key) =>
        Math.Max(score, PlayerProgressStore.GetHighScore(gameMode, eventId + (IsStoryMode() ? PlayerProgressStore.RunScoreId : key)));

    /// <summary>Older versions stored the high scores of weeks by number; this copies them to the ids of the weeks.</summary>
    public void ConvertHighScoreOldToNew()
    {
        if (PlayerProgressStore.IsConvertHighScoreOldToNew())
            return;
        foreach (var week in weeksInfo)
            foreach (var mode in (GameMode[])[GameMode.StoryMode, GameMode.StoryModeNoteUp])
                PlayerProgressStore.TrySetHighScore(mode, "week-" + week.weekId, PlayerProgressStore.GetHighScore(mode, "week-" + week.week));
        PlayerProgressStore.SetConvertHighScoreOldToNew(true);
    }

    /// <summary>Returns the song that has become the current one. Only a story moves on to its week; other modes leave the story where it is.</summary>
    private Song Arrive()
    {
        var song = GetCurrentSong();
        if (IsStoryMode())
            currentWeek = song.week;
        return song;
    }

    private static int ConfiguredCoinBonus(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => GameConfig.NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR_EASY,
        GameDifficultMode.hard => GameConfig.NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR_HARD,
        GameDifficultMode.hell => GameConfig.NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR_HELL,
        _ => GameConfig.NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR,
    };
}

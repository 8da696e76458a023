/*
 * Keeps the record of a play and turns its outcome into rewards. StartRecord makes a new record,
 * and FillResultRecord writes the figures into it when the play ends. From there FinishResult only
 * reports it, while FillDataTransaction also grants coins, points and medals. Both hand over
 * through the shared DataTransaction, which also remembers the last record passed on, so that a
 * repeated call pays nothing more.
 */
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Progression;

namespace LanternBeat.Gameplay;

// Record of a play, and what the player gets for it.
public partial class GameController
{
    public PlayResultRecord resultRecord { get; set; } = new();

    public virtual PlayResultRecord CreateResultRecord(string songId, int week, string weekId, GameDifficultMode difficulty) =>
        new() { SongId = songId, Week = week, WeekId = weekId, Difficulty = difficulty };

    /// <summary>Begins a new record with the current setup.</summary>
    protected void StartRecord(Song song)
    {
        resultRecord = CreateResultRecord(song.id, song.week, song.weekId, PlaySetup.Current.Difficulty);
        resultRecord.Setup = PlaySetup.Current;
    }

    public void FillResultRecord()
    {
        resultRecord.SetGameMode(PlaySetup.Current.Mode);
        (resultRecord.IsClearWeek, resultRecord.IsTryWeek) = (LevelController.ins.IsClearWeek(), PlaySetup.Current.IsTryWeek);
        (resultRecord.Accuracy, resultRecord.TopPercent, resultRecord.Date) = (GetAccuracy(), GetTopPercent(), TimeUtil.GetNow());
        // Without a song both times keep their values. The clock includes the part before
        // startTime: at 95 with a start of 20, 75 seconds were sung, and at 18 the result is 0
        // instead of -2.
        if (musicController is { currentSong: { } song } music)   // at the snack stall there may have been none
            (resultRecord.SungSeconds, resultRecord.SongSeconds) = (Math.Max(0, music.GetCurrentTimePlay() - song.startTime), music.PartLength);
    }

    /// <summary>Reports the record to goals, for modes that give no other rewards.</summary>
    public void FinishResult()
    {
        FillResultRecord();
        DataTransaction.Instance.PushActivity(resultRecord);
    }

    /// <summary>Passes the outcome to the result screen and gives the player the rewards, which are given only once.</summary>
    public virtual void FillDataTransaction(PlayOutcome outcome)
    {
        FillResultRecord();
        resultRecord.IsWin = outcome == PlayOutcome.WIN;
        var result = DataTransaction.Instance;
        // Must be read before the next statement, which stores this record as the last one. A
        // second call for the same play still updates outcome and rating, but stops before the
        // rewards.
        bool isRewarded = result.matchRecorder == resultRecord;
        (result.matchRecorder, result.gameResult, result.ratingFC, result.hasCustomSong) = (resultRecord, outcome, GetRatingFC(), isCustomSong);
        if (isRewarded)
            return;
        (result.singer, result.companion, result.rival) = (WhoIs(mapData?.CurrentMyPlayer), WhoIs(mapData?.CurrentCompanionPlayer), WhoIs(mapData?.CurrentOpPlayer));
        // The challenge ends before GrantCoins asks it for its bonus.
        challenge?.End();
        GrantCoins(outcome);
        if (outcome == PlayOutcome.WIN)
        {
            // Points have the strictest conditions, a medal only needs a play in earnest of a song
            // that isn't custom, and the week moves on with every win.
            if (CountsForPoints)
                result.playerPP = PlayRewards.RecordPoints(this);
            if (PlaySetup.Current.IsInEarnest && !isCustomSong)
                PlayRewards.RecordMedal(this);
            result.weekEnd = LevelController.ins.EndWeek();
        }

        // Comes last, when coins, points and medal have been dealt with.
        result.PushActivity();
    }

    /// <summary>
    /// A smaller percentage is better: with a limit of 50, a player in the top 10 counts and one at
    /// 60 doesn't.
    /// </summary>
    private bool CountsForPoints => PPRankingService.IsEnabled && PlaySetup.Current.Rules.IsRanked && PlaySetup.Current.IsInEarnest
        && songID != Song.TutorialId && !isCustomSong && GetTopPercent() <= GameConfig.TOP_PERCENT_PLAYER_CAN_SUBMIT_PP;

    /// <summary>
    /// Coins are also added after a loss, when a challenge may still pay some; items need a win
    /// outside the tutorial.
    /// </summary>
    public virtual void GrantCoins(PlayOutcome outcome)
    {
        if (GameConfig.IS_COIN_SYSTEM_ENABLED < 1 || KeepsNoScore || PlaySetup.Current.IsCustom)
            return;   // otherwise a few seconds of a song would earn as much as all of it
        var result = DataTransaction.Instance;
        result.coinBonus = GetCoinBonus(outcome);
        PlayerProgressStore.AddCoin(result.coinBonus);
        if (outcome == PlayOutcome.WIN && songID != Song.TutorialId)
            PlayRewards.GiveItems(result.listGachaItemRewards);
    }

    public virtual int GetCoinBonus(PlayOutcome outcome)
    {
        // A challenge sets its own amount, which the singer's skill doesn't multiply.
        if (challenge is not null)
            return challenge.GetCoinBonus(outcome);
        var difficulty = PlaySetup.Current.Difficulty;
        int bonus = outcome == PlayOutcome.WIN ? LevelController.ins.GetCurrentSong().GetCoinBonus(difficulty) : 0;
        // -1 means that the song names no amount, so the difficulty decides; 0 stays 0.
        if (bonus == -1)
            bonus = GetDefaultCoinBonus(difficulty);
        // HasCoinSkill is a factor despite its name, and 1 without a singer. A bonus of 50 with
        // factor 2 gives 100, and a loss stays at 0.
        int times = mapData?.myPlayer?.characterResource?.HasCoinSkill ?? 1;
        DataTransaction.Instance.xCoinTimes = times;
        return bonus * times;
    }

    public virtual int GetDefaultCoinBonus(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => GameConfig.NUM_COIN_BONUS_EACH_SONG_EASY,
        GameDifficultMode.hard => GameConfig.NUM_COIN_BONUS_EACH_SONG_HARD,
        GameDifficultMode.hell => GameConfig.NUM_COIN_BONUS_EACH_SONG_HELL,
        _ => GameConfig.NUM_COIN_BONUS_EACH_SONG,
    };

    public void ReportSongStart() => Reporter.ReportProgressionStart(ProgressionId);

    /// <summary>Must be called before the next song is chosen.</summary>
    public static void ReportSongComplete(int score) => Reporter.ReportProgressionComplete(ProgressionId, score);

    public void ReportSongFail() => Reporter.ReportProgressionFail(ProgressionId, score);

    private static GameEventReporter Reporter => EventReporterHub.Instance.Game;

    /// <summary>
    /// Put together anew at each call from the current mode and song, so start and end of a play
    /// only match if neither changes in between.
    /// </summary>
    private static string ProgressionId => $"{PlaySetup.Current.Mode}_song_index_{LevelController.ins.currentSongId}";

    /// <summary>
    /// Prefers the singer's own resource, then looks for one by icon. The result is null without a
    /// singer, or if there is neither resource nor icon.
    /// </summary>
    private static InUseCharacterResource? WhoIs(Character? singer) =>
        singer?.characterResource ?? (singer?.icon is { } face ? SelectedCharacterResource.Instance.FindOnStages(face) : null);
}

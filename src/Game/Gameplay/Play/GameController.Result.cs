using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Progression;

namespace LanternBeat.Gameplay;

// Record of a play, and what the player gets for it.
public partial class GameController
{
    private bool isRewarded;

    public PlayResultRecord resultRecord { get; set; } = new();

    public virtual PlayResultRecord CreateResultRecord(string songId, int week, string weekId, GameDifficultMode difficulty) =>
        new() { SongId = songId, Week = week, WeekId = weekId, Difficulty = difficulty };

    public void SetResultRecord(PlayResultRecord record) => resultRecord = record;

    public PlayResultRecord GetResultRecord() => resultRecord;

    public void FillResultRecord()
    {
        resultRecord.SetGameMode(PlaySetup.Current.Mode);
        (resultRecord.IsClearWeek, resultRecord.IsTryWeek) = (LevelController.ins.IsClearWeek(), PlaySetup.Current.IsTryWeek);
        (resultRecord.Accuracy, resultRecord.TopPercent, resultRecord.Date) = (GetAccuracy(), GetTopPercent(), TimeUtil.GetNow());
        (resultRecord.SungSeconds, resultRecord.SongSeconds) = (musicController.GetCurrentTimePlay(), musicController.GetTotalTimePlay());
    }

    public void FinishResult()
    {
        FillResultRecord();
        PushFinishedSongActivity();
    }

    public virtual void PushFinishedSongActivity()
    {
        DebugLogger.Log($"PushFinishedGameActivity: {resultRecord}");
        DataTransaction.Instance.PushActivity(resultRecord);
    }

    public virtual void PushResultActivity()
    {
        FillResultRecord();
        resultRecord.IsWin = false;
        DataTransaction.Instance.PushActivity(resultRecord);
    }

    /// <summary>Passes the outcome to the result screen and gives the player the rewards, which are given only once.</summary>
    public virtual void FillDataTransaction(PlayOutcome outcome)
    {
        FillResultRecord();
        resultRecord.IsWin = outcome == PlayOutcome.WIN;
        var result = DataTransaction.Instance;
        (result.gameAccuracy, result.topPercent, result.ratingFC) = (GetAccuracy(), GetTopPercent(), GetRatingFC());
        (result.matchRecorder, result.gameResult) = (resultRecord, outcome);
        if (isRewarded)
            return;
        isRewarded = true;
        (result.singer, result.companion, result.rival) = (WhoIs(mapData?.CurrentMyPlayer), WhoIs(mapData?.CurrentCompanionPlayer), WhoIs(mapData?.CurrentOpPlayer));
        challenge?.End();
        GrantCoins(outcome);
        SubmitPerformancePoints(outcome);
        if (outcome == PlayOutcome.WIN && PlaySetup.Current.IsInEarnest && !isCustomSong)
            GameStatic.setHighScoreStar(songID, Math.Max(Medal.GradeOf(GetAccuracy()), GameStatic.getHighScoreStar(songID)));
        result.weekEnd = outcome == PlayOutcome.WIN ? LevelController.ins.EndWeek() : null;
        result.PushActivity();
    }

    public virtual void GrantCoins(PlayOutcome outcome)
    {
        if (GameConfig.IS_COIN_SYSTEM_ENABLED < 1)
            return;
        var result = DataTransaction.Instance;
        result.coinBonus = 0;
        result.listGachaItemRewards.Clear();
        if (KeepsNoScore || PlaySetup.Current.IsCustom)
            return;   // otherwise a few seconds of a song would earn as much as all of it
        result.coinBonus = GetCoinBonus(outcome);
        PlayerProgressStore.AddCoin(result.coinBonus);
        GrantGachaItems(outcome);
    }

    public virtual int GetCoinBonus(PlayOutcome outcome)
    {
        if (challenge is not null)
            return challenge.GetCoinBonus(outcome);
        var difficulty = PlaySetup.Current.Difficulty;
        int bonus = outcome == PlayOutcome.WIN ? LevelController.ins.GetCurrentSong().GetCoinBonus(difficulty) : 0;
        if (bonus == -1)
            bonus = GetDefaultCoinBonus(difficulty);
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

    /// <summary>Gives some of every item that draws cost, for a won song other than the tutorial.</summary>
    public void GrantGachaItems(PlayOutcome outcome)
    {
        var items = DataTransaction.Instance.listGachaItemRewards;
        if (outcome != PlayOutcome.WIN || GameConfig.GACHA_SYSTEM_ENABLE < 1 || songID == Tutorial)
            return;
        foreach (var draw in GachaMasterCollection.Current.OpenGachas)
        {
            if (draw.itemRequire is not { } item)
                continue;
            int count = Dice.Range(1, GameConfig.MAX_NUM_ITEM_BONUS_EACH_SONG);
            PlayerProgressStore.AddGachaItem(item.id, count);
            items.Add(new(item, count));
        }
    }

    /// <summary>Records the performance points of a won song. Those of players without a name go to the boards once they have one.</summary>
    public void SubmitPerformancePoints(PlayOutcome outcome)
    {
        var played = PlaySetup.Current;
        bool counts = outcome == PlayOutcome.WIN
            && PPRankingService.IsEnabled && played.Rules.IsRanked && !KeepsNoScore
            && songID != Tutorial && !isCustomSong
            && GetTopPercent() <= GameConfig.TOP_PERCENT_PLAYER_CAN_SUBMIT_PP;
        DataTransaction.Instance.playerPP = counts ? RecordPoints(played.Difficulty) : 0;
    }

    /// <summary>Resets everything that is counted during a play.</summary>
    public void ResetPlayState()
    {
        resetSpeed();
        RegenerateNotes();
        PlayerProgressStore.IncreaseNumberTimePlaySong();
        UnlockFocusCharacter();
        var last = resultRecord;
        SetResultRecord(CreateResultRecord(last.SongId, last.Week, last.WeekId, last.Difficulty));
        resultRecord.Setup = last.Setup;
        passedOwnNoteCount = combo = 0;
        (isRewarded, playerPPSystem) = (false, new());
    }

    public void replay()
    {
        ResetPlayState();
        musicController.SetCanStartGame(true);
    }

    public void ReportSongStart() => Reporter.ReportProgressionStart(ProgressionId);

    public void ReportSongComplete() => Reporter.ReportProgressionComplete(ProgressionId, score);

    public void ReportSongFail() => Reporter.ReportProgressionFail(ProgressionId, score);

    private static GameEventReporter Reporter => EventReporterHub.Instance.Game;

    private static string ProgressionId => $"{PlaySetup.Current.Mode}_song_index_{LevelController.ins.currentSongId}";

    private static InUseCharacterResource? WhoIs(Character? singer) =>
        singer?.characterResource ?? (singer?.icon is { } face ? SelectedCharacterResource.Instance.FindOnStages(face) : null);

    private int RecordPoints(GameDifficultMode difficulty)
    {
        var song = musicController.currentSong;
        int most = song.maxPP != 0 ? song.maxPP : PPRankingService.ComputeMaxPP(
            musicController.GetTotalTimePlay(), HellSpeedRate(), musicController.levelData.CalculateAvarageTimeBetweenTwoNote(), song.specialMaxPPBonus);
        int mostNow = (int)(PPRankingService.DifficultyRatio(difficulty) * most);
        int pp = playerPPSystem.ComputePlayPP(GetAccuracy(), mostNow);
        PPRankingService.RecordSongPP(songID, pp, mostNow, difficulty, GetSpeedRate());
        return pp;
    }

    /// <summary>Returns the song's speed on the hardest difficulty, as a multiple of the base speed.</summary>
    private float HellSpeedRate()
    {
        float speed = (GameConfig.DEFAULT_BOX_SPEED + musicController.levelData.offsetSpeed)
            * musicController.currentSong.GetSpeedMultiple(GameDifficultMode.hell) * GameConfig.BOOST_SPEED_UP_RATE;
        return MathF.Floor(Math.Max(speed / GameConfig.DEFAULT_BOX_SPEED, GameConfig.HELL_MODE_MIN_SPEED) * 10) / 10;
    }
}

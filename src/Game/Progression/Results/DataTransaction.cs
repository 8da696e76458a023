using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Modes;

namespace LanternBeat.Progression;

/// <summary>Carries the outcome of the last play to the screens that follow.</summary>
public sealed class DataTransaction : Singleton<DataTransaction>
{
    private PlayResultRecord? judged;

    /// <summary>In percent.</summary>
    public float gameAccuracy { get; set; }

    /// <summary>1 is the best, 99 the last.</summary>
    public int topPercent { get; set; }

    public int perfectCount => matchRecorder?.PerfectCount ?? 0;
    public int goodCount => matchRecorder?.GoodCount ?? 0;
    public int coolCount => matchRecorder?.CoolCount ?? 0;
    public int badCount => matchRecorder?.BadCount ?? 0;
    public int missCount => matchRecorder?.MissCount ?? 0;
    public string ratingFC { get; set; } = "";
    public PlayOutcome gameResult { get; set; } = PlayOutcome.LOSE;
    public PlayResultRecord? matchRecorder { get; set; }

    /// <summary>The player has them already.</summary>
    public int coinBonus { get; set; }

    /// <summary>What a skill multiplied the coins with.</summary>
    public int xCoinTimes { get; set; } = 1;

    /// <summary>The player brought the music.</summary>
    public bool hasCustomSong { get; set; }

    /// <summary>0 if the play doesn't count for rankings.</summary>
    public int playerPP { get; set; }

    public List<GachaItemData> listGachaItemRewards { get; } = [];

    /// <summary>Who sang for the player, and against him.</summary>
    public InUseCharacterResource? singer { get; set; }
    public InUseCharacterResource? rival { get; set; }

    /// <summary>The song was the last of its week.</summary>
    public WeekEnd? weekEnd { get; set; }

    /// <summary>The end of a challenge run.</summary>
    public FinishedSongActivity? onFinishedSongActivity { get; set; }

    /// <summary>Of a duel.</summary>
    public IDuelGamePlay? twoDornelGamePlay { get; set; }

    /// <summary>Plates that were served.</summary>
    public int totalDisk { get; set; }

    /// <summary>What lay on them.</summary>
    public List<Food> eatenFoods { get; } = [];

    public bool IsWin => gameResult == PlayOutcome.WIN;

    public int TotalNote => perfectCount + goodCount + coolCount + badCount + missCount;

    /// <summary>There was no play yet: whoever wants to show a result has nothing to show.</summary>
    public bool IsDefault =>
        twoDornelGamePlay is null && gameAccuracy == 0 && topPercent == 0 && TotalNote == 0 && ratingFC.Length == 0
        && gameResult == PlayOutcome.LOSE && coinBonus == 0 && xCoinTimes == 1;

    /// <summary>Lets goals judge the play. However often it is called, each play counts once; one that broke its challenge was neither won nor lost.</summary>
    public void PushActivity()
    {
        if (matchRecorder is { } record && gameResult != PlayOutcome.CHALLENGE_BROKEN)
            PushActivity(record);
    }

    /// <summary>The same for a play whose result isn't kept here.</summary>
    public void PushActivity(PlayResultRecord record)
    {
        if (record == judged)
            return;
        judged = record;
        GameActivityCenter.Instance.PushActivity(record.IsWin ? new FinishedSongActivity(record) : new GameResultActivity(record));
    }

    /// <summary>Pretends a play, so that testers can open a result screen.</summary>
    public void InitDataForTestCase()
    {
        (gameAccuracy, topPercent, ratingFC) = (100, 1, "FC");
        (gameResult, coinBonus, xCoinTimes) = (PlayOutcome.WIN, 100, 1);
        matchRecorder = new()
        {
            Accuracy = 90,
            PerfectCount = 100,
            GoodCount = 212,
            CoolCount = 123,
            BadCount = 121,
            Score = 123,
            MissCount = 121,
            Difficulty = GameDifficultMode.normal,
            Date = TimeUtil.GetNow(),
            Week = 1,
            WeekId = "1",
            SongId = "1",
            IsClearWeek = true,
        };
        matchRecorder.SetGameMode(GameMode.FreePlay);
        LevelController.ins.currentScore = 123;
        onFinishedSongActivity = new(matchRecorder);
    }
}

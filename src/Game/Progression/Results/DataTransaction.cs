using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>The outcome of a play, for the screens that follow it. Each play begins with a new one, so that no result shows what another play has left.</summary>
public sealed class DataTransaction
{
    private static readonly RunValue<DataTransaction?> current = new(null);

    private PlayResultRecord? judged;

    /// <summary>That of the running play, or of the last one.</summary>
    public static DataTransaction Instance => current.Value ??= new();

    /// <summary>In percent.</summary>
    public float gameAccuracy => matchRecorder?.Accuracy ?? 0;

    /// <summary>Place among all players in percent, from 1 for the best to 99 for the last.</summary>
    public int topPercent => matchRecorder?.TopPercent ?? 0;

    public int perfectCount => matchRecorder?.PerfectCount ?? 0;
    public int goodCount => matchRecorder?.GoodCount ?? 0;
    public int coolCount => matchRecorder?.CoolCount ?? 0;
    public int badCount => matchRecorder?.BadCount ?? 0;
    public int missCount => matchRecorder?.MissCount ?? 0;
    public string ratingFC { get; set; } = "";
    public PlayOutcome gameResult { get; set; } = PlayOutcome.LOSE;
    public PlayResultRecord? matchRecorder { get; set; }

    /// <summary>Earned coins, which the player owns already.</summary>
    public int coinBonus { get; set; }

    /// <summary>How much a singer's skill has multiplied the coins.</summary>
    public int xCoinTimes { get; set; } = 1;

    /// <summary>Whether the player brought the music.</summary>
    public bool hasCustomSong { get; set; }

    /// <summary>Ranking points of the play, or 0 if it doesn't count for rankings.</summary>
    public int playerPP { get; set; }

    public List<GachaItemData> listGachaItemRewards { get; } = [];

    /// <summary>The singers of the player's side and of the other side.</summary>
    public InUseCharacterResource? singer { get; set; }
    public InUseCharacterResource? rival { get; set; }

    /// <summary>Who stood between them; null if nobody did.</summary>
    public InUseCharacterResource? companion { get; set; }

    /// <summary>What the week has brought, if this was its last song; else null.</summary>
    public WeekEnd? weekEnd { get; set; }

    /// <summary>The finished challenge play, or null.</summary>
    public FinishedSongActivity? onFinishedSongActivity { get; set; }

    /// <summary>The outcome of a duel, or null.</summary>
    public IDuelGamePlay? twoDornelGamePlay { get; set; }

    /// <summary>Plates that were eaten from at the snack stall.</summary>
    public int totalDisk { get; set; }

    /// <summary>The snacks that were eaten.</summary>
    public List<Food> eatenFoods { get; } = [];

    public bool IsWin => gameResult == PlayOutcome.WIN;

    public int TotalNote => perfectCount + goodCount + coolCount + badCount + missCount;

    /// <summary>Whether there was no play yet, so that there is no result to show.</summary>
    public bool IsDefault => twoDornelGamePlay is null && matchRecorder is null;

    public static void Begin() => current.Value = new();

    /// <summary>
    /// Reports the play to the goals. Each play counts once, however often this is called. A play that broke its challenge is not
    /// reported, as it was neither won nor lost.
    /// </summary>
    public void PushActivity()
    {
        if (matchRecorder is { } record && gameResult != PlayOutcome.CHALLENGE_BROKEN)
            PushActivity(record);
    }

    /// <summary>Reports a play whose result isn't kept here. Each play counts once.</summary>
    public void PushActivity(PlayResultRecord record)
    {
        if (record == judged)
            return;
        judged = record;
        DebugLogger.Log($"PushFinishedGameActivity: {record}");
        GameActivityCenter.Instance.PushActivity(record.IsWin ? new FinishedSongActivity(record) : new GameResultActivity(record));
    }

    /// <summary>Fills in a sample play, so that testers can open a result screen.</summary>
    public void InitDataForTestCase()
    {
        (gameResult, ratingFC, coinBonus) = (PlayOutcome.WIN, "FC", 100);
        matchRecorder = new()
        {
            Accuracy = 90,
            TopPercent = 1,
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

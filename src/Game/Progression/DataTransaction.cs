using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Carries the outcome of the last play to the screens that follow.</summary>
public sealed class DataTransaction : Singleton<DataTransaction>
{
    /// <summary>In percent.</summary>
    public float gameAccuracy { get; set; }

    /// <summary>1 is the best, 99 the last.</summary>
    public int topPercent { get; set; }

    public int perfectCount { get; set; }
    public int goodCount { get; set; }
    public int coolCount { get; set; }
    public int badCount { get; set; }
    public int missCount { get; set; }
    public string ratingFC { get; set; } = "";
    public PlayOutcome gameResult { get; set; } = PlayOutcome.LOSE;
    public PlayResultRecord? matchRecorder { get; set; }

    /// <summary>The player has them already.</summary>
    public int coinBonus { get; set; }

    /// <summary>What a skill multiplied the coins with.</summary>
    public int xCoinTimes { get; set; } = 1;

    /// <summary>Of a lost play; a replay takes it back.</summary>
    public int songScore { get; set; }

    /// <summary>The player brought the music.</summary>
    public bool hasCustomSong { get; set; }

    /// <summary>0 if the play doesn't count for rankings.</summary>
    public int playerPP { get; set; }

    public List<GachaItemData> listGachaItemRewards { get; } = [];

    public bool IsWin => gameResult == PlayOutcome.WIN;

    public int TotalNote => perfectCount + goodCount + coolCount + badCount + missCount;
}
